#pragma once

#include "engine/device/AssetPacks.h"
#include "online/packs/IAssetDeliveryService.h"

namespace Vexly::AssetDelivery::Workers {

/// Reads the bundles of packs that lie beside the program's files, for programs that no store delivers.
struct DefaultWorker {
    static Engine::AssetBundle GetAssetBundle(const std::string& packName, const std::string& bundleName) {
        return Engine::AssetPacks::Retrieve(packName)->GetBundle(bundleName);
    }
    static Engine::AssetBundle GetCataloguedBundle(const std::string& bundleName) {
        return GetAssetBundle(Services::IAssetDeliveryService::CataloguedPackName, bundleName);
    }
    /// In the next frame.
    static Engine::Routine GetAssetBundleAsync(std::string packName, std::string bundleName,
                                               Services::IAssetDeliveryService::Loaded onLoaded) {
        co_await Engine::NextFrame{};
        onLoaded(GetAssetBundle(packName, bundleName));
    }
};

}  // namespace Vexly::AssetDelivery::Workers
