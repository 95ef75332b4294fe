#pragma once

#include <functional>
#include <string>

#include "engine/content/AssetCatalogue.h"
#include "engine/objects/Routine.h"

namespace Vexly::AssetDelivery::Services {

/// Serves bundles of assets out of the store's packs. What can't be served is a bundle that doesn't exist.
class IAssetDeliveryService {
public:
    using Loaded = std::function<void(const Engine::AssetBundle&)>;

    virtual ~IAssetDeliveryService() = default;

    /// All packs that belong to an installed program, and those that were asked for earlier.
    virtual Engine::Routine DownloadAssetPacks() = 0;

    /// Only out of packs that have been downloaded.
    virtual Engine::AssetBundle GetAssetBundle(const std::string& packName,
                                               const std::string& bundleName) const = 0;
    /// Downloads the pack if need be.
    virtual void GetAssetBundleAsync(const std::string& packName, const std::string& bundleName,
                                     Loaded onLoaded) = 0;

    // By the path of a bundle, of which only the file's name counts.

    virtual bool IsNamedAssetPack(const std::string& path) const = 0;
    /// A bundle of the catalogue's groups.
    virtual bool IsCataloguedAssetPack(const std::string& path) const = 0;
    bool IsAssetPack(const std::string& path) const {
        return IsNamedAssetPack(path) || IsCataloguedAssetPack(path);
    }

    // A pack may hold one bundle that bears its name.

    Engine::AssetBundle GetAssetBundle(const std::string& name) const { return GetAssetBundle(name, name); }
    void GetAssetBundleAsync(const std::string& name, Loaded onLoaded) {
        GetAssetBundleAsync(name, name, std::move(onLoaded));
    }

    // The catalogue's groups share a pack.

    static constexpr const char* CataloguedPackName = "CatalogAssets";
    Engine::AssetBundle GetCataloguedBundle(const std::string& bundleName) const {
        return GetAssetBundle(CataloguedPackName, bundleName);
    }
    void GetCataloguedBundleAsync(const std::string& bundleName, Loaded onLoaded) {
        GetAssetBundleAsync(CataloguedPackName, bundleName, std::move(onLoaded));
    }
};

}  // namespace Vexly::AssetDelivery::Services
