#pragma once

#include <functional>
#include <map>

#include "engine/content/AssetPacks.h"
#include "engine/objects/Component.h"
#include "online/packs/AssetDeliveryConfiguration.h"

namespace Vexly::AssetDelivery::Services {

/// Serves bundles of assets out of the store's packs, for the whole run. What can't be served is a bundle
/// that doesn't exist.
class AssetDeliveryService : public Engine::Component {
public:
    using Loaded = std::function<void(const Engine::AssetBundle&)>;
    /// Holds the bundles of the catalogue's groups.
    static constexpr const char* CataloguedPackName = "CatalogAssets";

    void OnCreated() override { _config.Load(); }

    /// All packs that belong to an installed program, and those that were asked for earlier.
    Engine::Routine DownloadAssetPacks();

    /// Only out of packs that have been downloaded.
    Engine::AssetBundle GetAssetBundle(const std::string& packName, const std::string& bundleName) const;
    /// Downloads the pack if need be.
    void GetAssetBundleAsync(const std::string& packName, const std::string& bundleName, Loaded onLoaded);

    // By the path of a bundle, of which only the file's name counts.

    bool IsAssetPack(const std::string& path) const {
        return IsNamedAssetPack(path) || IsCataloguedAssetPack(path);
    }
    bool IsNamedAssetPack(const std::string& path) const;
    bool IsCataloguedAssetPack(const std::string& path) const;

private:
    Engine::Routine Retrieve(std::string packName, std::string bundleName, Loaded onLoaded);

    Configuration::AssetDeliveryConfiguration _config;
    std::map<std::string, std::shared_ptr<Engine::AssetPacks::Request>> _assetLocations;
};

}  // namespace Vexly::AssetDelivery::Services
