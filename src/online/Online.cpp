#include "online/Online.h"

#include "engine/objects/Types.h"
#include "online/asset_downloader/AssetDownloader.h"
#include "online/asset_downloader/AssetDownloaderConfiguration.h"
#include "online/packs/PreloadView.h"
#include "online/packs/VexlyAssetBundleProvider.h"

namespace Vexly::Online {

void RegisterOnlineTypes() {
    Engine::Types::Register<Downloads::AssetDownloader, Downloads::Settings::AssetDownloaderConfiguration>();
    Engine::Types::Register<AssetDelivery::Services::AssetDeliveryService,
                            AssetDelivery::Configuration::PreloadSettings,
                            AssetDelivery::Views::PreloadView>();
    Engine::AssetCatalogue::FindBundle = AssetDelivery::CatalogAssets::VexlyAssetBundleProvider::Provide;
}

}  // namespace Vexly::Online
