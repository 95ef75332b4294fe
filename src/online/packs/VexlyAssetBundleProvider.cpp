#include "online/packs/VexlyAssetBundleProvider.h"

#include <optional>

#include "core/services/CoreServices.h"

namespace Vexly::AssetDelivery::CatalogAssets {

using Services::AssetDeliveryService;

namespace {

/// A named pack holds one bundle, which bears its name.
struct PlaceInPacks {
    std::string pack;
    std::string bundle;
};

std::optional<PlaceInPacks> FindInPacks(const std::string& path) {
    auto service = Core::CoreServices::Get<AssetDeliveryService>();
    if (!service || !service->IsAssetPack(path)) return {};
    Engine::Path file(path);
    if (service->IsCataloguedAssetPack(path))
        return PlaceInPacks{AssetDeliveryService::CataloguedPackName, file.filename()};
    return PlaceInPacks{file.stem(), file.stem()};
}

}  // namespace

Engine::AssetBundle VexlyAssetBundleProvider::Provide(const std::string& path) {
    auto place = FindInPacks(path);
    if (!place) return Engine::AssetCatalogue::FindPlainBundle(path);
    return Core::CoreServices::Get<AssetDeliveryService>()->GetAssetBundle(place->pack, place->bundle);
}

void VexlyAssetBundleProvider::ProvideAsync(const std::string& path, AssetDeliveryService::Loaded onLoaded) {
    auto place = FindInPacks(path);
    if (!place) return onLoaded(Engine::AssetCatalogue::FindPlainBundle(path));
    Core::CoreServices::Get<AssetDeliveryService>()->GetAssetBundleAsync(place->pack, place->bundle,
                                                                         std::move(onLoaded));
}

}  // namespace Vexly::AssetDelivery::CatalogAssets
