/*
 * Joins the general course of an ad in AdHandler to the hub's service. Interstitials, videos and
 * hub buttons are all loaded through the service's CacheAd, and CallService plays the result. The
 * service answers by a shared status event, which OnAdStatusReceived turns into cache and show
 * results. OnDisplayed and OnDismissed enclose the time on screen: they pause and resume the audio
 * and enter the telemetry of the visit.
 */
#include "crosspromo/hub/VexlyNetworkHubAdHandler.h"

#include "core/networking/VexlyInternetReachability.h"
#include "crosspromo/hub/HubAudio.h"
#include "crosspromo/hub/VexlyNetworkHubAdService.h"
#include "crosspromo/hub/VexlyNetworkHubWrapper.h"
#include "crosspromo/telemetry/UserActivity.h"
#include "engine/culture/Format.h"
#include "grownup/gate/AgeGateTelemetry.h"
#include "network/service/VexlyNetworkService.h"

namespace Vexly::VexlyNetwork::Hub {

using AgeGates::AgeGateTelemetry;
using Networking::VexlyInternetReachability;
using Services::VexlyNetworkHubAdService;
using Keys = UserActivity::Keys;

void VexlyNetworkHubAdHandler::OnEnabled() {
    VexlyNetworkHubAdService::HubAdStatusUpdated.AddOnce(this, &VexlyNetworkHubAdHandler::OnAdStatusReceived);
}

void VexlyNetworkHubAdHandler::OnDisabled() {
    // The event belongs to the service and not to this object, so a disabled handler would
    // otherwise still get the statuses of other ads.
    VexlyNetworkHubAdService::HubAdStatusUpdated.Remove(this, &VexlyNetworkHubAdHandler::OnAdStatusReceived);
}

void VexlyNetworkHubAdHandler::LoadInterstitialAd(const std::string&) {
    // The id isn't needed, because the entry being processed tells the service location and type.
    VexlyNetworkHubAdService::CacheAd(GetAdBeingProcessed());
}

void VexlyNetworkHubAdHandler::CallService() {
    AdHandler::CallService();
    UserActivity::AddToHubTelemetry(Keys::OpenReason, IsForButton() ? "Player" : "Automatic");
    if (!IsForButton()) {
        // Set before PlayAd, because OnDisplayed counts the ad as seen by the user only under this
        // trigger.
        VexlyNetworkHubWrapper::HubTrigger = eHubTrigger::AUTOMATIC;
        UserActivity::AddToHubTelemetry(Keys::IconButtonTapped, "Automatic");
    }
    // False means that no ad is cached or its popup isn't ready, and no status would follow to end
    // this request.
    if (!VexlyNetworkHubAdService::PlayAd()) AdShowFailed(RewardResult::None);
}

void VexlyNetworkHubAdHandler::OnCallbackReceived(Advertising::Services::AdStatusListener& adService) {
    AdHandler::OnCallbackReceived(adService);
    // The service drops its ad only if the entry is the same, so one cached for another entry
    // stays.
    if (adService.GetStatus() == Status::AdCacheTimedOut || adService.GetStatus() == Status::AdCacheFailed)
        VexlyNetworkHubAdService::ClearAdCache(GetAdBeingProcessed());
}

void VexlyNetworkHubAdHandler::OnAdStatusReceived(Status status) {
    switch (status) {
        // Closing the popup is what completes a show, and the hub gives no reward for it.
        case Status::AdDismissed:
            return AdShowSuccess(RewardResult::None);
        case Status::AdCacheSucess:
            return CacheSuccess("");
        case Status::AdCacheFailed:
            return CacheFailed("");
        case Status::AdDisplayed:
        case Status::AdClickedByUser:
            return GetListener().SendServiceStatus(status);
        default:
            return;
    }
}

void VexlyNetworkHubAdHandler::OnDisplayed() {
    const AdEntry& entry = GetAdBeingProcessed();
    std::string screen = VexlyNetworkHubAdService::GetScreenName(entry.Location);
    UserActivity::AddToHubTelemetry(Keys::EntryPoint, entry.EntryPoint);
    UserActivity::AddToHubTelemetry(Keys::EntryPointDetails, screen);
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::EntryPoint, entry.EntryPoint);
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::EntryPointDetails, screen);
    auto* user = VexlyNetwork::Services::VexlyNetworkService::GetUser();
    if (user && VexlyNetworkHubWrapper::HubTrigger == eHubTrigger::AUTOMATIC) user->OnAdSeenByUser();
    HubAudio::Pause(GetAdType());
    AdHandler::OnDisplayed();
    // For a button the parent position is the tapped app's, which the service enters at the tap.
    // An interstitial uses its count in the session instead.
    if (IsForButton()) return UserActivity::OpenHub();
    UserActivity::OpenInterstitial();
    // Read after OpenInterstitial, so that a change made there is included.
    AgeGateTelemetry::AddProperty(AgeGateTelemetry::Keys::ParentPositionNumber,
                                  UserActivity::GetCurrentSessionInterstitialCount());
}

void VexlyNetworkHubAdHandler::OnDismissed() {
    HubAudio::Resume();
    auto& internet = VexlyInternetReachability::GetInstance();
    bool isLan = internet.GetNetworkReachability() == Engine::NetworkState::Lan;
    UserActivity::AddToHubTelemetry(Keys::ConnectionStatus,
                                    internet.IsInternetReachable() ? "online" : "offline");
    // Whatever isn't Lan is entered as cellular, so a device without a connection reports
    // "offline" together with "cellular".
    UserActivity::AddToHubTelemetry(Keys::ConnectionType, isLan ? "wifi" : "cellular");
    UserActivity::AddToHubTelemetry(Keys::TotalDuration, Engine::TextOf(GetAdDuration()));
    // The values above belong to this visit and must be entered before it is closed.
    IsForButton() ? UserActivity::CloseHub() : UserActivity::CloseInterstitial();
    // Keeps this visit's gate properties out of the next one.
    AgeGateTelemetry::ClearAgeGateTelemetry();
    AdHandler::OnDismissed();
}

}  // namespace Vexly::VexlyNetwork::Hub
