/*
 * Resolves a path to a bundle, at once or through a callback, and lets go of the bundle in
 * Release. FindService decides the source for both ways: a service means a store pack, none means
 * a plain file.
 */
#include "online/packs/VexlyAssetBundleProvider.h"

#include "core/debugging/Devevid.h"
#include "core/services/CoreServices.h"
#include "engine/culture/Format.h"

namespace Vexly::AssetDelivery::CatalogAssets {

using Services::IAssetDeliveryService;

namespace {

/// None when the bundle lies beside the program's files.
std::shared_ptr<IAssetDeliveryService> FindService(const std::string& path) {
    auto service = Core::CoreServices::Get<IAssetDeliveryService>();
    // Without a registered service, too, bundles are sought as plain files.
    return service && service->IsAssetPack(path) ? service : nullptr;
}

}  // namespace

Engine::AssetBundle VexlyAssetBundleProvider::Provide(const std::string& path) {
    const Engine::Path file(path);
    auto service = FindService(path);
    if (!service) return Engine::AssetCatalogue::FindPlainBundle(path);
    // A catalogued bundle is sought by its full file name in the shared pack, such as
    // "animals_assets_all.bundle". Otherwise the stem names both pack and bundle, so
    // "x/lions.bundle" is the bundle "lions" of the pack "lions". A name that is both counts as
    // catalogued.
    return service->IsCataloguedAssetPack(path) ? service->GetCataloguedBundle(file.filename())
                                                : service->GetAssetBundle(file.stem());
}

void VexlyAssetBundleProvider::ProvideAsync(const std::string& path, IAssetDeliveryService::Loaded onLoaded) {
    const Engine::Path file(path);
    auto service = FindService(path);
    // A plain bundle reaches onLoaded before this call returns, so callers must be ready for it by
    // then.
    if (!service) return onLoaded(Engine::AssetCatalogue::FindPlainBundle(path));
    service->IsCataloguedAssetPack(path) ? service->GetCataloguedBundleAsync(file.filename(), onLoaded)
                                         : service->GetAssetBundleAsync(file.stem(), onLoaded);
}

void VexlyAssetBundleProvider::Release(const std::string& path, Engine::AssetBundle& bundle) {
    if (path.empty()) throw Engine::ArgumentNullError("location");
    if (!bundle.Exists())
        Debugging::Devevid::LogWarning(
            "VexlyAssetBundleProvider",
            Engine::Format("Releasing null asset bundle from location {0}.  This is an "
                           "indication that the bundle failed to load.",
                           {path}));
    // Done after the warning as well, so the caller's variable ends up empty either way.
    bundle = Engine::AssetBundle({});
}

}  // namespace Vexly::AssetDelivery::CatalogAssets
