/*
 * Keeps the device's identity in a file and its network state in memory. LoadUniqueId returns the
 * stored identity, or makes and stores a new one when no copy is usable. SetNetwork stores the
 * state before it raises NetworkChanged, so handlers that call GetNetwork see the new one.
 */
#include "engine/device/DeviceInfo.h"

#include <fmt/format.h>

#include <algorithm>
#include <random>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/device/CheckedFile.h"

namespace Engine::DeviceInfo {

namespace {

NetworkState Network = NetworkState::Lan;

std::string MakeUniqueId() {
    std::random_device random;
    // Four numbers of eight digits give the 32 that CheckUniqueId demands; 255 becomes 000000ff.
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
}

void CheckUniqueId(const std::string& id) {
    auto isDigit = [](char c) { return (c >= '0' && c <= '9') || (c >= 'a' && c <= 'f'); };
    if (id.size() != 32 || !std::ranges::all_of(id, isDigit)) throw FormatError("not an identity: " + id);
}

}  // namespace

std::string LoadUniqueId(const Path& file) {
    std::string id;
    auto take = [&](const std::string& text) {
        // Throwing here makes CheckedFile try the backup.
        CheckUniqueId(text);
        id = text;
    };
    if (CheckedFile::Read(file, take)) return id;
    id = MakeUniqueId();
    try {
        CheckedFile::Write(file, id);
    } catch (const IoError& error) {
        Log::Exception("The device's identity holds for this run only", error);
    }
    return id;
}

NetworkState GetNetwork() {
    return Network;
}

void SetNetwork(NetworkState state) {
    if (state == Network) return;
    Network = state;
    NetworkChanged(state);
}

}  // namespace Engine::DeviceInfo
