/*
 * Ties the online module to the rest of the program. RegisterOnlineTypes makes its classes known
 * to the engine and tells the asset catalogue where to find bundles; RegisterOnlineHooks attaches
 * handlers to requests that the analytics code raises. The handlers do their work only when such a
 * request comes, so they have to be attached before it.
 */
#include "online/Online.h"

#include "core/analytics/AnalyticsInitializer.h"
#include "core/analytics/VexlyTelemetry.h"
#include "engine/objects/Types.h"
#include "online/abtesting/ABTest.h"
#include "online/analytics/AmplitudeWrapper.h"
#include "online/analytics/GooglePlayInstallReferrerClient.h"
#include "online/analytics/SearchAdAttributionDetailsListener.h"
#include "online/asset_downloader/AssetDownloader.h"
#include "online/asset_downloader/AssetDownloaderConfiguration.h"
#include "online/cloud/CloudInitializer.h"
#include "online/cloud/CloudSaving.h"
#include "online/console/GuiTelemetryTest.h"
#include "online/console/TelemetryConsole.h"
#include "online/packs/PreloadView.h"
#include "online/packs/VexlyAssetBundleProvider.h"

namespace Vexly::Online {

void RegisterOnlineTypes() {
    Engine::Types::Register<Downloads::AssetDownloader, Downloads::Settings::AssetDownloaderConfiguration>();
    Engine::Types::Register<AssetDelivery::Services::AssetDeliveryService,
                            AssetDelivery::Configuration::PreloadSettings,
                            AssetDelivery::Views::PreloadView>();
    Engine::Types::Register<Analytics::Debugging::TelemetryConsole, Analytics::Debugging::GuiTelemetryTest>();
    // This is an assignment and not one handler among several: whoever sets it last decides how
    // bundles are found.
    Engine::AssetCatalogue::FindBundle = AssetDelivery::CatalogAssets::VexlyAssetBundleProvider::Provide;
    Engine::Types::Register<Saving::Cloud::CloudKeys, Saving::Cloud::CloudConfiguration,
                            Saving::Cloud::Initialization::CloudInitializer,
                            Saving::Cloud::Initialization::CloudSettings>();
    Engine::Types::Register<ABTesting::Configurations::ABTestConfiguration,
                            ABTesting::Initialization::ABTestingInitializer>();
    Engine::Types::Register<Analytics::Amplitude::AmplitudeConfiguration,
                            Analytics::Amplitude::Initialization::AmplitudeInitializer,
                            Analytics::iOS::SearchAdAttributionDetailsListener>();
}

void RegisterOnlineHooks() {
    Analytics::VexlyTelemetry::InstallReferrerRequested.Add([] {
        // Being static, the object is made at the first request, outlives the handler and serves
        // later requests as well.
        static Analytics::GooglePlay::GooglePlayTelemetry store;
        store.LogInstallReferrerDetails();
    });
    // The function itself is handed over, so nothing is prewarmed until the request comes.
    // VexlyNetworkUser subscribes to the listener only if it exists when InitializeUserTelemetry
    // runs.
    Analytics::Initialization::AnalyticsInitializer::SearchAdAttributionRequested.Add(
        Analytics::iOS::SearchAdAttributionDetailsListener::PrewarmInstance);
}

}  // namespace Vexly::Online
