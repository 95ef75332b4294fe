#pragma once

#include "engine/content/AssetCatalogue.h"

namespace Vexly::CatalogAssets {

/// Loads catalogued assets out of their bundles, within the call.
class SyncBundledAssetProvider {
public:
    /// Out of the first bundle; the others are those that it needs. Without it this is an Error.
    static Engine::LoadedAssets Provide(const Engine::AssetRequest& request);
};

}  // namespace Vexly::CatalogAssets
