/*
 * Finds asset packs as folders on the disk, so that retrieving one only builds a request around
 * its path.
 */
#include "engine/device/AssetPacks.h"

#include "engine/base/Time.h"
#include "engine/device/Application.h"

namespace Engine {

namespace {

Path FindPack(const std::string& name) {
    return Application::AssetsFolder / "AssetPacks" / Files::ToName(name) / "Android";
}

}  // namespace

AssetPacks::Request::Request(const std::string& name) : _folder(FindPack(name)), _frame(Time::Frame()) {}

bool AssetPacks::Request::IsDone() {
    // Done one frame after it was made at the earliest, whether or not the pack exists; GetError
    // tells that.
    return Time::Frame() > _frame;
}

std::string AssetPacks::Request::GetError() const {
    // Looks at the disk anew on each call.
    return std::filesystem::is_directory(_folder) ? "" : "PackUnavailable";
}

AssetBundle AssetPacks::Request::GetBundle(const std::string& name) const {
    return AssetBundle(_folder / Files::ToName(name));
}

std::shared_ptr<AssetPacks::Request> AssetPacks::Retrieve(const std::string& name) {
    return std::make_shared<Request>(name);
}

bool AssetPacks::IsDownloaded(const std::string& name) {
    return std::filesystem::is_directory(FindPack(name));
}

}  // namespace Engine
