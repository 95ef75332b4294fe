/*
 * Declares the component that serves bundles from the store's packs. Its configuration says which
 * packs there are, and its map holds the requests through which they are read. The using lines
 * keep the base class's one-name overloads visible, which the overrides would otherwise hide.
 */
#pragma once

#include <map>

#include "engine/device/AssetPacks.h"
#include "engine/objects/Component.h"
#include "online/packs/AssetDeliveryConfiguration.h"
#include "online/packs/IAssetDeliveryService.h"

namespace Vexly::AssetDelivery::Services {

/// Lives for the whole run.
class AssetDeliveryService : public Engine::Component, public IAssetDeliveryService {
public:
    using IAssetDeliveryService::GetAssetBundle;
    using IAssetDeliveryService::GetAssetBundleAsync;

    // The configuration must be read before DownloadAssetPacks runs, which would otherwise find no
    // packs to fetch.
    void OnCreated() override { _config.Load(); }

    Engine::Routine DownloadAssetPacks() override;
    Engine::AssetBundle GetAssetBundle(const std::string& packName,
                                       const std::string& bundleName) const override;
    void GetAssetBundleAsync(const std::string& packName, const std::string& bundleName,
                             Loaded onLoaded) override;
    bool IsNamedAssetPack(const std::string& path) const override;
    bool IsCataloguedAssetPack(const std::string& path) const override;

private:
    Engine::Routine Retrieve(std::string packName, std::string bundleName, Loaded onLoaded);

    Configuration::AssetDeliveryConfiguration _config;
    // By pack name. An entry appears once its retrieval has ended, with or without an error.
    std::map<std::string, std::shared_ptr<Engine::AssetPacks::Request>> _assetLocations;
};

}  // namespace Vexly::AssetDelivery::Services
