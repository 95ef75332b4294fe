#pragma once

#include "crosspromo/gate/ExitGate.h"
#include "crosspromo/hub/VexlyNetworkHubMoreVexlyAdService.h"
#include "network/distribution/AppDistributor.h"

namespace Vexly::VexlyNetwork::Hub::Services {

/// The maker's own advertisements. The hub comes by itself between two screens, with one app, or when a child
/// taps its button, with many. Whoever taps an app is led to its page, behind a gate for grown-ups.
class VexlyNetworkHubAdService {
public:
    using AdEntry = Advertising::AdConfig::AdEntry;
    using Status = Advertising::Services::AdvertisementServiceStatus;
    using CampaignConfiguration = Configurations::VexlyNetworkHubCampaignConfiguration;

    /// Part of the name of every place at which the hub's button opens the hub.
    static constexpr std::string_view HUB_BUTTON_LOCATION_NAME = "HubButton";
    /// The location without HUB_BUTTON_LOCATION_NAME.
    static std::string GetScreenName(std::string location);

    /// The pictures that every popup needs have come. Again after every new document.
    static inline Engine::Event<> OnInitialized;
    static inline Engine::Event<Status> HubAdStatusUpdated;
    /// The popup that the hub's button opened was closed.
    static inline Engine::Event<> HubButtonAdDismissed;
    /// A grown-up has passed the hub's gate, or the gate was closed without that.
    static inline Engine::Event<> OnAgeGateSuccess;
    static inline Engine::Event<> OnAgeGateClosed;

    /// Loads the campaigns and then their pictures.
    static void Initialize();
    static CampaignConfiguration* GetConfiguration() { return s_configuration.Get(); }

    /// One at a time: what was prepared before is dropped. A place that no campaign serves gets no answer.
    static void CacheAd(const AdEntry& entry);
    static bool IsAdCached(const AdEntry& entry);
    /// False when nothing is prepared.
    static bool PlayAd();
    /// Drops what was prepared for the entry.
    static void ClearAdCache(const AdEntry& entry);

    /// Of the app that was tapped last. Only the store's own page can be loaded before it is opened.
    static void OpenProductStorePage(
        const Engine::ExitPass& pass,
        Distribution::eStoreLoading loadType = Distribution::eStoreLoading::OPEN_STORE);

    static bool MoreVexlyHubIsShowing() { return s_host && s_host->IsShowing(); }
    static void EnableHubTouches() { SetTouchable(true); }
    static void DisableTouches() { SetTouchable(false); }
    /// The game's questions are made for a screen that lies. An upright hub is out of sight while one is
    /// open, and in landscape this does nothing.
    static void SetHubCameraEnabled(bool isEnabled);

private:
    static void SetTouchable(bool isTouchable);
    static void InitiateCreativesDownload();
    static void OnAppTapped(const IconMetadata& metadata);
    static bool CanAskGrownUp();
    static void AskGrownUp();
    /// An advertisement, the hub among them, goes with its gate if the server says so.
    static void CloseRefusedAd();
    static void LeaveGate(std::optional<Engine::ExitPass> pass);
    static void OnAdDismissed();

    static inline Engine::Ref<CampaignConfiguration> s_configuration;
    static inline std::unique_ptr<VexlyNetworkHubMoreVexlyAdService> s_host;
    /// Prepared or showing.
    static inline CachedAdPtr s_ad;
    /// Until its closing was reported.
    static inline std::unique_ptr<ExitGate> s_ageGate;
    /// Of a grown-up who is asked only once in this popup.
    static inline std::optional<Engine::ExitPass> s_pass;
};

}  // namespace Vexly::VexlyNetwork::Hub::Services
