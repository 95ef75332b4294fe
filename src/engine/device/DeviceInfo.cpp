#include "engine/device/DeviceInfo.h"

#include <fmt/format.h>

#include <random>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace Engine::DeviceInfo {

namespace {

NetworkState Network = NetworkState::Lan;

std::string MakeUniqueId() {
    std::random_device random;
    return fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
}

}  // namespace

std::string LoadUniqueId(const Path& file) {
    if (Files::Exists(file)) {
        std::string id = Files::ReadText(file);
        if (!id.empty()) return id;
        Log::Error("The device's identity in " + file.string() + " is empty; it gets a new one");
    }
    std::string id = MakeUniqueId();
    try {
        Files::Replace(file, id);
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
