#pragma once

#include "online/packs/IAssetDeliveryService.h"

namespace Vexly::AssetDelivery::CatalogAssets {

/// Finds the bundles that the catalogue names by their paths: in a pack of the store, or else beside the
/// program's files.
class VexlyAssetBundleProvider {
public:
    static Engine::AssetBundle Provide(const std::string& path);
    /// Downloads the pack if need be.
    static void ProvideAsync(const std::string& path, Services::IAssetDeliveryService::Loaded onLoaded);
    /// Lets go of it. Its assets live on where they are in use.
    static void Release(const std::string& path, Engine::AssetBundle& bundle);
};

}  // namespace Vexly::AssetDelivery::CatalogAssets
