/*
 * Serves a catalogue request from the first of its bundles, either everything under the internal
 * id or a single asset.
 */
#include "localisation_audio/catalog_assets/SyncBundledAssetProvider.h"

#include "engine/base/Errors.h"

namespace Vexly::CatalogAssets {

Engine::LoadedAssets SyncBundledAssetProvider::Provide(const Engine::AssetRequest& request) {
    const std::string& id = request.Location.InternalId;
    if (request.Bundles.empty() || !request.Bundles.front().Exists())
        throw Engine::IoError("Unable to load dependent bundle from location " + id);
    const Engine::AssetBundle& bundle = request.Bundles.front();
    if (request.WantsAll) return bundle.LoadAll(request.Type, id);
    auto asset = bundle.Load(request.Type, id);
    // An asset that isn't found gives an empty list rather than a list holding null, so callers
    // can test for emptiness.
    return asset ? Engine::LoadedAssets{asset} : Engine::LoadedAssets{};
}

}  // namespace Vexly::CatalogAssets
