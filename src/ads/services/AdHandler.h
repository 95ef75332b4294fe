#pragma once

#include "ads/services/AdService.h"
#include "core/utilities/Timer.h"

namespace Vexly::Advertising {

/// Carries out one request of a service: tries the entries one after the other until one works, and then
/// tells how it went. A service overrides the steps that load and play something, and calls CacheSuccess or
/// CacheFailed, AdShowSuccess or AdShowFailed when it knows. A service that never calls is given up on.
class AdHandler : public Engine::Component {
public:
    using AdEntry = AdConfig::AdEntry;
    using AdEntries = AdConfig::AdEntries;
    using Callback = AdWrapper::Callback;
    using RewardResult = Services::AdRewardInfo::RewardResult;
    using Status = Services::AdvertisementServiceStatus;

    static constexpr const char* HANDLER_PREFIX = "AdHandler";

    /// For each entry that is prepared while the service refreshes. Subscribe with AddOnce.
    Engine::Event<const AdEntry&, AdWrapper::eCacheStatus> RefreshCacheCallback;

    virtual void ManageAd(const AdEntries& ads, const Callback& callback, bool testMode);
    virtual void ManagePreloadAd(const AdEntries& ads, const Callback& callback,
                                 const std::function<void(const AdEntry&)>& onCacheSuccess);
    void StartTimedCleanUp();
    /// It has told how it went, or is about to.
    bool IsDestroyed() const { return m_IsDestroyed; }

    void OnCreated() override;
    void OnFrame() override;
    void OnAppFocused(bool isFocused) override;
    void OnDestroyed() override;

protected:
    AdConfig::AdType GetAdType() const { return m_AdType; }
    const AdEntry& GetAdBeingProcessed() const { return m_AdBeingProcessed; }
    /// The service's channel.
    Services::AdStatusListener& GetListener() const { return m_Service->Listener; }
    /// Seconds since the advertisement was asked for.
    double GetAdDuration() const;

    // An override calls the base's step first.

    virtual void LoadInterstitialAd(const std::string& /*id*/) {}
    virtual void LoadVideoAd(const std::string& /*id*/) {}
    virtual void LoadRewardedAd(const std::string& /*id*/) {}
    virtual void LoadHubButtonAd(const std::string& /*id*/) {}
    virtual void CallService();
    virtual void OnCallbackReceived(Services::AdStatusListener& adService);
    /// The player sees the advertisement.
    virtual void OnDisplayed();
    /// It was closed.
    virtual void OnDismissed();

    virtual void CacheSuccess(const std::string& info);
    virtual void CacheFailed(const std::string& error);
    virtual void ThirdPartyCacheFailed(const std::string& error);
    virtual void AdShowSuccess(RewardResult rewardResult);
    virtual void AdShowFailed(RewardResult rewardResult);
    virtual void HandleRewardResult(RewardResult rewardResult);

    virtual void CleanUpHandler();

private:
    using eTimerType = Services::AdStatusListener::eTimerType;

    void InitHandler(const AdEntries& ads, const Callback& callback);
    void TryNextAdEntry();
    void PreLoadAdService();
    void WaitForAnswer(eTimerType timerType);

    void OnDisplayTimedOut();
    void OnDisplayFailed();
    void OnCached();
    void OnCacheFailed();

    void EndShow(RewardResult rewardResult, bool isSuccess, Status status);
    void FinishAdCycle();
    void AttemptNextAdEntry();
    void OnCleanUpTimerDone();

    bool IsRewarded() const { return m_AdBeingProcessed.Type == "Reward"; }
    void LogCacheResult(Status status) const;
    void LogError(const char* eventName) const;
    void LogTelemetry(const std::string& eventName, bool trackPreviousService = false) const;

    Engine::Ref<Services::AdService> m_Service;
    AdEntries m_AdEntryList;
    std::size_t m_CurrentAdEntryIndex = 0;
    AdEntry m_AdBeingProcessed;
    AdConfig::AdType m_AdType = AdConfig::AdType::Interstitial;
    Callback m_Callback;
    std::function<void(const AdEntry&)> m_OnCacheSuccess;
    bool m_IsPreloadAction = false;
    /// True at first, so that nothing begins before there is a request.
    bool m_IsCurrentlyProcessingAd = true;
    bool m_PreloadSuccess = false;
    bool m_PreloadFailed = false;
    bool m_AdSuccess = false;
    bool m_RewardGiven = false;
    /// Its object goes at the end of the frame.
    bool m_IsDestroyed = false;
    /// What it waits for.
    eTimerType m_Wait = eTimerType::NONE;
    double m_AdTimeAtStart = 0;
    double m_AdDuration = 0;
    std::unique_ptr<Vexly::Utilities::Timer> m_AdHandlerTimer;
};

}  // namespace Vexly::Advertising
