/*
 * Keeps one hub popup at a time and carries it from prefab to dismissal. Cache closes the old
 * popup, copies a prefab picked for the screen, wires its events to this service and then hands it
 * the advertisement. From there on the popup reports back through those events, which are passed
 * on as StatusChanged, ButtonTapped and AdDismissed.
 */
#include "crosspromo/hub/VexlyNetworkHubMoreVexlyAdService.h"

#include "core/debugging/Devevid.h"
#include "network/utilities/VexlyNetworkHardwareSettings.h"

namespace Vexly::VexlyNetwork::Hub::Services {

using Utilities::VexlyNetworkHardwareSettings;

void VexlyNetworkHubMoreVexlyAdService::Cache(const CachedAdPtr& ad) {
    UnLoadPopup();
    const VexlyNetworkHubMoreVexly* original = LoadPopup(*ad);
    if (!original) {
        Debugging::Devevid::LogError("VexlyNetworkHubMoreVexlyAdService", "There is no popup for the hub");
        return StatusChanged(Status::AdCacheFailed);
    }
    _popup = Engine::Instantiate(*original);
    _popup->GetObject().SetActive(false);
    // The handlers go on before CacheAd, so that a result raised during that call still reaches
    // StatusChanged.
    _popup->OnAdCacheSucceeded.Add([this] { StatusChanged(Status::AdCacheSucess); }, this);
    _popup->OnAdCacheFailed.Add([this] { StatusChanged(Status::AdCacheFailed); }, this);
    _popup->OnAdDisplayed.Add([this] { StatusChanged(Status::AdDisplayed); }, this);
    _popup->OnAdDismissed.Add(this, &VexlyNetworkHubMoreVexlyAdService::OnAdDismissed);
    _popup->OnDownloadTapped.Add(this, &VexlyNetworkHubMoreVexlyAdService::OnDownloadTapped);
    _popup->CacheAd(ad);
}

/// Only what the player asks for may look different on every screen.
VexlyNetworkHubMoreVexly* VexlyNetworkHubMoreVexlyAdService::LoadPopup(const CachedAd& ad) {
    bool isPortrait = VexlyNetworkHardwareSettings::IsPortrait();
    auto load = [&](std::string_view aspect) {
        std::string folder = isPortrait ? "Prefabs/Hub/Portrait/" : "Prefabs/Hub/Landscape/";
        return Engine::Resources::Load<VexlyNetworkHubMoreVexly>(folder + std::string(aspect) +
                                                                 "/VexlyNetworkHubMoreVexly");
    };
    // A button's popup tries the player's own aspect first and falls through when no prefab is
    // found there. Any other advertisement in portrait loads
    // Prefabs/Hub/Portrait/_3x4/VexlyNetworkHubMoreVexly.
    if (ad.IsForButton()) {
        if (auto* popup = load(Engine::NameOf(VexlyNetworkHardwareSettings::GetPlayerAspect()))) return popup;
    }
    return load(isPortrait ? "_3x4" : "_4x3");
}

void VexlyNetworkHubMoreVexlyAdService::UnLoadPopup() {
    if (_popup) _popup->OnClosePressed();
    // Asked again, because closing may already have destroyed the popup by way of OnAdDismissed.
    if (_popup) Engine::DestroyNow(_popup->GetObject());
}

void VexlyNetworkHubMoreVexlyAdService::OnAdDismissed() {
    // Listeners hear of it first, while GetMoreVexlyHub can still give them the popup.
    AdDismissed();
    UnLoadPopup();
}

void VexlyNetworkHubMoreVexlyAdService::OnDownloadTapped(const IconMetadata& metadata) {
    // Touches stop before the listeners run, and stay off until somebody calls SetTouchable(true).
    SetTouchable(false);
    ButtonTapped(metadata);
}

void VexlyNetworkHubMoreVexlyAdService::SetTouchable(bool isTouchable) {
    if (_popup) _popup->SetTouchable(isTouchable);
}

}  // namespace Vexly::VexlyNetwork::Hub::Services
