/*
 * Runs one advertisement request, driven by frames and by status events. ManageAd or
 * ManagePreloadAd stores the entries, OnFrame starts the next one when none is in progress, and
 * the service's answer comes back through OnCallbackReceived, which picks the reaction. A reaction
 * either frees the handler for the next entry or ends the request in CleanUpHandler, after which
 * OnDestroyed gives the result to the callback.
 */
#include "ads/services/AdHandler.h"

#include "ads/helper/AdvertisementHelper.h"
#include "ads/services/AdvertisementStatusHandler.h"
#include "ads/telemetry/AdvertisementTelemetry.h"
#include "ads/telemetry/RewardAdsTelemetry.h"
#include "ads/timing/AdUtils.h"
#include "core/analytics/VexlyTelemetry.h"

namespace Vexly::Advertising {

using Engine::NameOf;
using Helpers::AdvertisementHelper;
using Services::AdStatusListener;
using Telemetry::AdTelemetryData;
using Telemetry::AdvertisementTelemetry;
using Telemetry::RewardAdsTelemetry;

/// The object bears the service's name.
void AdHandler::OnCreated() {
    // An object named "FooAdHandler" yields "Foo"; without the suffix, find returns npos and the
    // whole name is looked up. If no service is found, the first TryNextAdEntry ends the request
    // and the callback hears false.
    m_Service =
        AdvertisementHelper::GetAdServiceFromName(GetName().substr(0, GetName().find(HANDLER_PREFIX)));
    if (m_Service) GetListener().OnAdStatusReceived.AddOnce(this, &AdHandler::OnCallbackReceived);
}

void AdHandler::ManageAd(const AdEntries& ads, const Callback& callback, bool) {
    InitHandler(ads, callback);
}

void AdHandler::ManagePreloadAd(const AdEntries& ads, const Callback& callback,
                                const std::function<void(const AdEntry&)>& onCacheSuccess) {
    m_IsPreloadAction = true;
    m_OnCacheSuccess = onCacheSuccess;
    InitHandler(ads, callback);
}

void AdHandler::InitHandler(const AdEntries& ads, const Callback& callback) {
    m_AdEntryList = ads;
    m_Callback = callback;
    // Lets OnFrame begin. The entry index isn't reset, so each request needs a handler of its own.
    m_IsCurrentlyProcessingAd = false;
}

void AdHandler::OnFrame() {
    // A preload shows nothing, so it needn't wait until the player may be interrupted.
    if (!m_IsCurrentlyProcessingAd && (m_IsPreloadAction || AdvertisementHelper::CanInterruptPlayer()))
        TryNextAdEntry();
    // Another request of the same service may have taken the timer along.
    if (m_Wait != eTimerType::NONE && !GetListener().HasTimer()) WaitForAnswer(m_Wait);
    if (m_AdHandlerTimer) m_AdHandlerTimer->Update();
}

void AdHandler::TryNextAdEntry() {
    m_IsCurrentlyProcessingAd = true;
    const bool isWanted = m_IsPreloadAction || AdvertisementHelper::IsRequestInPlace();
    // The index moves on as soon as an entry is taken, so no entry is tried twice. With two
    // entries, the third attempt finds 2 >= 2 and cleans up.
    if (!m_Service || !isWanted || m_CurrentAdEntryIndex >= m_AdEntryList.size()) return CleanUpHandler();
    m_AdBeingProcessed = m_AdEntryList[m_CurrentAdEntryIndex++];
    m_AdType = AdExtensions::AdType(m_AdBeingProcessed);
    AdvertisementHelper::SetCurrentAdType(m_AdType);
    if (m_IsPreloadAction)
        PreLoadAdService();
    else
        CallService();
}

void AdHandler::WaitForAnswer(eTimerType timerType) {
    // Remembered so that OnFrame can start the wait again, at full length, if the listener no
    // longer has a timer.
    m_Wait = timerType;
    auto seconds = static_cast<float>(m_Service->Advertisement->GetConfiguration()->AdHandlerWaitTime);
    GetListener().StartAdvertisementTimer(timerType, seconds);
}

void AdHandler::PreLoadAdService() {
    GetListener().SendServiceStatus(Status::AdCacheRequested);
    // Has to precede the loading: a service may answer at once, and a wait begun after that answer
    // would belong to an entry that is already done.
    WaitForAnswer(eTimerType::AD_CACHING);
    const std::string& id = m_AdBeingProcessed.Id;
    using enum AdConfig::AdType;
    switch (m_AdType) {
        case Interstitial:
            return LoadInterstitialAd(id);
        case Video:
            return LoadVideoAd(id);
        case Reward:
            return LoadRewardedAd(id);
        case HubButton:
            return LoadHubButtonAd(id);
        default:
            return;
    }
}

void AdHandler::CallService() {
    const std::string& service = m_Service->ServiceName;
    AdvertisementTelemetry::LogEvent({"ADDISPLAYREQUEST", m_AdBeingProcessed, service, false});
    AdvertisementTelemetry::LogError("ADDISPLAYREQUEST", m_AdBeingProcessed, service, "NONE");
    // Taken before the service is told, so durations count from the request and include the time
    // until the advertisement appears.
    m_AdTimeAtStart = AdUtils::GetUnixTimestamp();
    GetListener().SendServiceStatus(Status::AdDisplayRequested);
    WaitForAnswer(eTimerType::AD_DISPLAY);
    LogTelemetry("StartAd");
}

double AdHandler::GetAdDuration() const {
    return AdUtils::GetUnixTimestamp() - m_AdTimeAtStart;
}

void AdHandler::OnCallbackReceived(AdStatusListener& adService) {
    // The object outlives CleanUpHandler until the end of the frame, so a late answer can still
    // get here.
    if (m_IsDestroyed) return;
    if (m_IsPreloadAction) LogCacheResult(adService.GetStatus());
    struct Reaction {
        Status Cause;
        bool IsToPreload;
        void (AdHandler::*React)();
    };
    // Pointers to virtual members call the override, so a service's own OnDisplayed or OnDismissed
    // is reached through this table.
    static constexpr Reaction reactions[] = {
        {Status::AdDisplayTimedOut, false, &AdHandler::OnDisplayTimedOut},
        {Status::AdDisplayed, false, &AdHandler::OnDisplayed},
        {Status::AdDisplayFailed, false, &AdHandler::OnDisplayFailed},
        {Status::AdDismissed, false, &AdHandler::OnDismissed},
        {Status::AdCacheSucess, true, &AdHandler::OnCached},
        {Status::AdCacheFailed, true, &AdHandler::OnCacheFailed},
        {Status::AdCacheTimedOut, true, &AdHandler::OnCacheFailed}};
    // For example, AdDisplayed reaching a handler that preloads finds a row marked false, which
    // differs from true, so the handler returns and keeps waiting for its own answer.
    auto reaction = std::ranges::find(reactions, adService.GetStatus(), &Reaction::Cause);
    // The service may be preparing one advertisement while it shows another.
    if (reaction == std::end(reactions) || reaction->IsToPreload != m_IsPreloadAction) return;
    adService.StopAdvertisementTimer();
    // Has to be cleared along with the timer, or OnFrame would see a wait without a timer and
    // start it again.
    m_Wait = eTimerType::NONE;
    (this->*reaction->React)();
}

void AdHandler::OnDisplayTimedOut() {
    LogError("ADFAILED");
    AttemptNextAdEntry();
}

void AdHandler::OnDisplayed() {
    // May still hold the duration of an earlier entry, and LogTelemetry reports this field.
    m_AdDuration = 0;
    AdvertisementTelemetry::SaveAdCount(m_AdType);
    LogTelemetry("ADIMPRESSION", true);
}

/// A failed advertisement with a reward isn't replaced by another one.
void AdHandler::OnDisplayFailed() {
    IsRewarded() ? CleanUpHandler() : AttemptNextAdEntry();
}

void AdHandler::OnDismissed() {
    // Has to be measured before LogTelemetry, which sends it.
    m_AdDuration = GetAdDuration();
    LogTelemetry("CompleteAd");
    FinishAdCycle();
}

void AdHandler::OnCached() {
    m_PreloadSuccess = true;
    if (m_OnCacheSuccess) m_OnCacheSuccess(m_AdBeingProcessed);
    FinishAdCycle();
}

void AdHandler::OnCacheFailed() {
    m_PreloadFailed = true;
    LogError("ADCACHEREQUEST");
    AttemptNextAdEntry();
}

void AdHandler::CacheSuccess(const std::string&) {
    if (m_IsDestroyed) return;
    if (IsRewarded()) {
        RewardAdsTelemetry::CacheRewardedAd("success", m_Service->Advertisement->GetSDKType());
        RewardAdsTelemetry::UpdateTotalRewardedAdsCached();
    }
    // A display request still has to show the advertisement, so a finished load ends nothing
    // there.
    if (!m_IsPreloadAction) return;
    m_PreloadSuccess = true;
    FinishAdCycle();
}

void AdHandler::CacheFailed(const std::string&) {
    // Goes out as a status, which leads a preload to OnCacheFailed and the next entry. The
    // reaction table ignores it for a display request.
    if (!m_IsDestroyed) GetListener().SendServiceStatus(Status::AdCacheFailed);
}

void AdHandler::ThirdPartyCacheFailed(const std::string& error) {
    if (IsRewarded()) RewardAdsTelemetry::CacheRewardedAd("failure", m_Service->Advertisement->GetSDKType());
    CacheFailed(error);
}

void AdHandler::AdShowSuccess(RewardResult rewardResult) {
    EndShow(rewardResult, true, Status::AdDismissed);
}

void AdHandler::AdShowFailed(RewardResult rewardResult) {
    EndShow(rewardResult, false, Status::AdDisplayFailed);
}

/// The first answer counts.
void AdHandler::EndShow(RewardResult rewardResult, bool isSuccess, Status status) {
    if (m_IsDestroyed) return;
    HandleRewardResult(rewardResult);
    // Set before the status goes out, because the reaction may end the handler, and OnDestroyed
    // reports this flag.
    m_AdSuccess = isSuccess;
    GetListener().SendServiceStatus(status);
}

void AdHandler::HandleRewardResult(RewardResult rewardResult) {
    if (!IsRewarded()) return;
    // None leaves the decision to m_RewardGiven. OnCleanUpTimerDone sets that flag first, so its
    // None turns into RewardSuccess.
    if (rewardResult == RewardResult::None)
        rewardResult = m_RewardGiven ? RewardResult::RewardSuccess : RewardResult::RewardFailed;
    if (rewardResult == RewardResult::RewardSuccess) {
        RewardAdsTelemetry::UpdateTotalRewardedAdsViewed();
        RewardAdsTelemetry::UpdateTotalCurrencyFromRewardedAds(m_AdBeingProcessed.CurrencyValue);
    }
    RewardAdsTelemetry::CloseRewardedAd(rewardResult, GetAdDuration(), m_AdBeingProcessed.ShowCloseButton);
    AdvertisementHelper::AdRewardResult(rewardResult);
}

void AdHandler::FinishAdCycle() {
    // During a refresh the rest of the list is worked through even after a success; otherwise the
    // first success ends the request.
    GetListener().RefreshRequested ? AttemptNextAdEntry() : CleanUpHandler();
}

void AdHandler::AttemptNextAdEntry() {
    using enum AdWrapper::eCacheStatus;
    // Has to run before the flags are cleared, since m_PreloadFailed chooses between FAILED and
    // SUCCESS.
    if (GetListener().RefreshRequested)
        RefreshCacheCallback(m_AdBeingProcessed, m_PreloadFailed ? FAILED : SUCCESS);
    m_Wait = eTimerType::NONE;
    // Clearing m_IsCurrentlyProcessingAd is what brings on the next entry, through OnFrame and not
    // from this call, so a row of quick failures doesn't nest.
    m_IsCurrentlyProcessingAd = m_PreloadSuccess = m_PreloadFailed = m_AdSuccess = false;
}

void AdHandler::StartTimedCleanUp() {
    // A second call keeps the running timer and doesn't prolong it. When the time is up, the show
    // is treated as a success.
    if (m_AdHandlerTimer) return;
    auto seconds = static_cast<float>(m_Service->Advertisement->GetConfiguration()->AdHandlerCleanupTimer);
    m_AdHandlerTimer = std::make_unique<Vexly::Utilities::Timer>(seconds, true);
    m_AdHandlerTimer->OnDone.Add(this, &AdHandler::OnCleanUpTimerDone);
    m_AdHandlerTimer->Start();
}

void AdHandler::OnCleanUpTimerDone() {
    m_RewardGiven = true;
    AdShowSuccess(RewardResult::None);
}

void AdHandler::CleanUpHandler() {
    // The first call does the work; later ones in the same frame return.
    if (std::exchange(m_IsDestroyed, true)) return;
    m_Wait = eTimerType::NONE;
    // This stops other services' timers too. A handler that is still waiting starts its own again
    // in OnFrame, because its m_Wait is still set.
    Services::AdvertisementStatusHandler::StopAdvertisementTimerForAllServices();
    if (m_Service) {
        GetListener().OnAdStatusReceived.Remove(this, &AdHandler::OnCallbackReceived);
        GetListener().RefreshRequested = false;
    }
    Engine::Destroy(GetObject());
}

/// The one place where a request's result is told.
void AdHandler::OnDestroyed() {
    // Emptied before the call, so the callback runs at most once for a request. A handler
    // destroyed from outside reports its result here as well.
    if (auto callback = std::exchange(m_Callback, {}))
        callback(m_IsPreloadAction ? m_PreloadSuccess : m_AdSuccess);
}

/// The time that the game spent in the background doesn't count.
void AdHandler::OnAppFocused(bool isFocused) {
    if (isFocused && m_Service) GetListener().ResumeTimer();
}

void AdHandler::LogCacheResult(Status status) const {
    const std::string& location = m_AdBeingProcessed.Location;
    Analytics::VexlyTelemetry::LogEvent(Engine::Format(
        "ADCACHERESULT.{0}.{1}.{2}", {location.empty() ? "UNKNOWN" : Engine::Unicode::ToUpper(location),
                                      m_Service->ServiceName, NameOf(status)}));
}

void AdHandler::LogError(const char* eventName) const {
    AdvertisementTelemetry::LogError(eventName, m_AdBeingProcessed, m_Service->ServiceName,
                                     NameOf(GetListener().GetStatus()));
}

void AdHandler::LogTelemetry(const std::string& eventName, bool trackPreviousService) const {
    const std::string& service = m_Service->ServiceName;
    std::string duration = Engine::TextOf(m_AdDuration);
    AdvertisementTelemetry::LogEvent({eventName, m_AdBeingProcessed, service, false});
    AdvertisementTelemetry::LogEvent(
        {eventName + "." + service, m_AdBeingProcessed, service, true, duration});
    auto event =
        AdvertisementTelemetry::GetTelemetryEvent({eventName, m_AdBeingProcessed, service, true, duration});
    if (trackPreviousService) {
        const std::string& previous = AdvertisementHelper::GetLastServedService();
        event.AddParameter("previous_network", previous.empty() ? "FIRST_IMPRESSION" : previous);
    }
    Analytics::VexlyTelemetry::LogEvent(event);
}

}  // namespace Vexly::Advertising
