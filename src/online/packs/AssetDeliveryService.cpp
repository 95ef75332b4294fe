/*
 * Fetches the store's packs and hands out bundles from them. DownloadAssetPacks retrieves the
 * configured packs and keeps each finished request in _assetLocations, where GetAssetBundle looks
 * it up by the pack's name. GetAssetBundleAsync goes its own way: it retrieves the pack for each
 * call and leaves that map alone.
 */
#include "online/packs/AssetDeliveryService.h"

#include "core/debugging/Devevid.h"
#include "engine/culture/Format.h"

namespace Vexly::AssetDelivery::Services {

using Debugging::Devevid;

namespace AssetPacks = Engine::AssetPacks;
using Configuration::BundleMode;

Engine::Routine AssetDeliveryService::DownloadAssetPacks() {
    Devevid::Log("AssetDeliveryService", "Checking and Downloading Required AssetPacks.");
    std::vector<std::string> required;
    for (BundleMode mode : {BundleMode::InstallTime, BundleMode::FastFollow, BundleMode::OnDemand}) {
        for (const std::string& pack : _config.GetPacksOfDeliveryMode(mode)) {
            // A pack on demand counts only if it is on the device already, so this doesn't fetch
            // one that was never asked for. Packs of the mode DoNotPackage are never looked up
            // here.
            if (mode != BundleMode::OnDemand || AssetPacks::IsDownloaded(pack)) required.push_back(pack);
        }
    }
    for (const std::string& pack : required) {
        Devevid::Log("AssetDeliveryService", "Retrieving Pack - " + pack);
        auto request = AssetPacks::Retrieve(pack);
        // One pack at a time: the next retrieval begins when this one has ended.
        co_await request;
        if (!request->GetError().empty())
            Devevid::LogError(
                "AssetDeliveryService",
                Engine::Format("Error Downloading Pack \"{0}\".\nError: {1}", {pack, request->GetError()}));
        Devevid::Log("AssetDeliveryService", "Caching AssetPack location for " + pack);
        // Kept after an error too, so GetAssetBundle then asks this request instead of reporting
        // an unknown pack. A repeated run replaces the entry.
        _assetLocations[pack] = request;
    }
}

Engine::AssetBundle AssetDeliveryService::GetAssetBundle(const std::string& packName,
                                                         const std::string& bundleName) const {
    auto pack = _assetLocations.find(packName);
    if (pack != _assetLocations.end()) return pack->second->GetBundle(bundleName);
    Devevid::LogError("AssetDeliveryService", "Error Getting Asset Location for Pack: " + packName);
    return Engine::AssetBundle({});
}

void AssetDeliveryService::GetAssetBundleAsync(const std::string& packName, const std::string& bundleName,
                                               Loaded onLoaded) {
    Start(Retrieve(packName, bundleName, std::move(onLoaded)));
}

// The names are taken by value because the routine can go on after GetAssetBundleAsync has
// returned, when references to the caller's strings could dangle.
Engine::Routine AssetDeliveryService::Retrieve(std::string packName, std::string bundleName,
                                               Loaded onLoaded) {
    auto request = AssetPacks::Retrieve(packName);
    co_await request;
    if (!request->GetError().empty())
        Devevid::LogError("AssetDeliveryService", Engine::Format("Error Retrieving Pack \"{0}\".\nError: {1}",
                                                                 {packName, request->GetError()}));
    // Runs after a logged error as well, so the caller gets an answer in either case.
    onLoaded(request->GetBundle(bundleName));
}

bool AssetDeliveryService::IsNamedAssetPack(const std::string& path) const {
    // The configuration knows names without folder and ending: "bundles/lions.bundle" is looked up
    // as "lions".
    return _config.IsNamedAssetPack(Engine::Path(path).stem());
}

bool AssetDeliveryService::IsCataloguedAssetPack(const std::string& path) const {
    return _config.IsCataloguedAssetPack(Engine::Path(path).stem());
}

}  // namespace Vexly::AssetDelivery::Services
