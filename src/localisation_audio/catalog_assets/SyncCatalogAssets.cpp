#include "localisation_audio/catalog_assets/SyncCatalogAssets.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/content/Resources.h"

namespace Vexly::CatalogAssets {

std::shared_ptr<void> SyncCatalogAssets::LoadAsset(std::type_index type, const std::string& key) {
    if (!s_isReady) throw Engine::InvalidOperationError("SyncCatalogAssets not Initialized!");
    auto place = s_handles.find(key);
    if (place == s_handles.end()) {
        // The catalogue's keys are the paths of what ships with the program.
        auto asset = Engine::Resources::LoadCounted(type, key);
        if (!asset) throw Engine::KeyNotFoundError("Sync LoadAsset has null result " + key);
        place = s_handles.emplace(key, Handle{std::move(asset), type}).first;
    }
    if (place->second.type != type)
        throw Engine::InvalidCastError("The catalogue holds " + key + " as another type");
    ++place->second.holders;
    return place->second.asset;
}

void SyncCatalogAssets::Release(const std::string& key) {
    auto place = s_handles.find(key);
    if (place == s_handles.end()) {
        Engine::Log::Error("No Handle found for key " + key + ", nothing will be released.");
    } else if (--place->second.holders == 0) {
        s_handles.erase(place);
    }
}

}  // namespace Vexly::CatalogAssets
