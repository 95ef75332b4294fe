#pragma once

#include "ads/helper/AdEligibility.h"
#include "ads/helper/AdEngine.h"
#include "ads/helper/AdServiceRegistry.h"

namespace Vexly::Advertising::Helpers {

/// The one way to advertisements:
///     AdvertisementHelper::PreloadAdvertisement("MainMenu");
///     AdvertisementHelper::ShowAdvertisement("MainMenu");
/// Requests are worked off one after the other. Whatever goes wrong, OnAdResult comes once for each request
/// to show something, perhaps within the call; whoever waits for it can go on then.
class AdvertisementHelper : public AdServiceRegistry, public AdEligibility {
public:
    using AdEntry = AdConfig::AdEntry;
    using AdRewardInfo = Services::AdRewardInfo;
    using AdvertisementHelperConfiguration = Configurations::AdvertisementHelperConfiguration;
    using WarningAction = AdvertisementHelperConfiguration::WarningAction;

    /// The player's choice in the settings: whether advertisements are wanted. Yes, unless saved otherwise.
    static constexpr const char* PROMO_KEY = "AdvertisementPromoKey";
    static constexpr const char* LAST_COUNTRY_KEY = "_LastCountryInitialized";

    // Subscribe with AddOnce.

    static inline Engine::Event<> OnAdSuccess;
    static inline Engine::Event<> OnAdFailure;
    /// Raised after either of the two events above.
    static inline Engine::Event<> OnAdResult;
    /// With the location; once for each service that failed and for the one that succeeded.
    static inline Engine::Event<bool, const std::string&> OnPreloadResult;
    static inline Engine::Event<bool, const std::string&> OnRewardPreloadResult;
    static inline Engine::Event<AdRewardInfo::RewardResult, const AdRewardInfo&> OnAdRewardResult;
    /// The server's configuration applies.
    static inline Engine::Event<> OnServerResponseReceivedCallback;

    static void Initialize();
    /// Asks the server again.
    static void UpdateConfiguration();
    static bool IsInitialized() { return AdEngine::Get().IsInitialized; }
    /// Loaded by the first who asks.
    static AdvertisementHelperConfiguration& GetConfiguration();
    /// Ends what is under way and forgets the configuration.
    static void ResetAll();

    static void PreloadAdvertisement(const std::string& location, bool ignorePlaytimeTimer = false);
    static void PreLoadInterstitial(const std::string& location) { PreloadAdvertisement(location); }
    static void PreloadRewardAdvertisement(const std::string& location, bool ignorePlaytimeTimer = false);
    static void ShowAdvertisement(const std::string& location, float reward = 0,
                                  const std::string& locationPrefix = "", bool ignoreTimers = false);
    static void ShowInterstitial(const std::string& location, float reward = 0,
                                 const std::string& locationPrefix = "") {
        ShowAdvertisement(location, reward, locationPrefix);
    }
    static void ShowRewardAdvertisement(const std::string& location, bool ignoreTimers = false);
    /// At the locations that the configuration lists for events.
    static void ShowTelemetryInterstitial(const std::string& eventName, const std::string& locationPrefix);
    static void OnAdPromptShown(const std::string& location);

    static bool AreAdvertisementsEnabled() { return GetConfiguration().Enabled; }
    /// The player's choice. It can't switch on what the server doesn't offer.
    static void SetAdvertisementsEnabled(bool areEnabled);
    /// Whether the server wants advertisements there.
    static bool IsOfferedAt(const std::string& location);

    static bool IsAttemptingToShowAd() { return AdEngine::Get().IsAttemptingToShowAd; }
    static bool IsAdBeingDisplayed();
    static const std::string& GetLocationBeingShown() { return AdEngine::Get().LocationBeingShown; }
    /// Of the latest request, also when it has ended.
    static const std::string& GetLocationPrefix() { return AdEngine::Get().LocationPrefix; }
    static Services::AdService* GetCurrentProcessingAdService() { return AdEngine::Get().Service.Get(); }
    static AdConfig::AdType GetCurrentAdType() { return AdEngine::Get().CurrentAdType; }
    static void SetCurrentAdType(AdConfig::AdType type) { AdEngine::Get().CurrentAdType = type; }
    static const std::string& GetLastServedService() { return AdEngine::Get().LastServedService; }
    static double GetLastShownTime() { return AdEngine::Get().LastShownTime; }
    /// Through whom a service got its advertisement. The next event that names it forgets it.
    static const std::string& GetSecondaryAdService() { return AdEngine::Get().SecondaryAdService; }
    static void SetSecondaryAdService(const std::string& name) { AdEngine::Get().SecondaryAdService = name; }

    /// While it is set, requests to prepare an advertisement with a reward report a failure first.
    static bool GetRewardedAdFailedToShow() { return AdEngine::Get().RewardedAdFailedToShow; }
    static void SetRewardedAdFailedToShow(bool hasFailed) {
        AdEngine::Get().RewardedAdFailedToShow = hasFailed;
    }
    // Nobody keeps account of these. OnPreloadResult and OnRewardPreloadResult tell.
    static bool IsRewardPreloaded() { return false; }
    static bool HasSuccessfullyCachedAnAd() { return false; }
    static double GetLastCacheStatusCheck() { return 0; }
    static int GetRewardCurrencyValue(const std::string& location);
    static std::string GetRewardCurrencyType(const std::string& location);

    // What the server wants grown-ups to see before advertisements.

    static WarningAction GetWarningViewAction() { return GetConfiguration().WarningViewAction; }
    static bool ShouldShowMessageBox() { return GetWarningViewAction() == WarningAction::MESSAGE_BOX; }
    static bool ShouldShowAgeGateAfterMessageBox() {
        return GetWarningViewAction() == WarningAction::MESSAGE_BOX_AGE_GATE;
    }
    static bool ShouldShowMessageBoxAfterAgeGate() {
        return GetWarningViewAction() == WarningAction::AGE_GATE_MESSAGE_BOX;
    }
    static AgeGates::AgeGateChallengeType GetChallengeType() { return GetConfiguration().ChallengeType; }
    static bool FullScreenCloseButtonEnabled();
    static bool ShouldExitOnAgeGateFailure() { return GetConfiguration().ExitOnAdvertisementAgeGateFail; }
    static bool ShouldRemoveAdvertisementOnAgeGateFail() {
        return GetConfiguration().RemoveAdvertisementOnAgeGateFail;
    }
    static int AdulthoodAge() { return GetConfiguration().AdulthoodAge; }
    /// Seconds.
    static int IntroAdvertisementTimeOutTime() { return GetConfiguration().IntroAdvertisementTimeOutTime; }

    // What services report.

    /// The rules let something be shown: next time, another service comes first.
    static void MoveToNextService();
    static void AdRewardResult(AdRewardInfo::RewardResult result);

private:
    using Callback = AdWrapper::Callback;
    using AdRequest = Services::AdRequest;

    static void OnServerResponseReceived();

    static void Add(AdRequest::eType type, Services::Advertisement ad);
    static void ProcessQueue();
    static void FillServices();
    static void TakeNextService();
    /// Lets the service answer once, and only while it is asked.
    static Callback MakeQuestion(void (*onAnswer)(bool));
    static void EndRequest();

    static void DisplayAd();
    static void ShowAd(bool ignoreTimers);
    static void AdResultCallback(bool success);
    static void OnAdShown();
    static void ShowAdvertisementFinished(const Engine::Event<>& outcome);

    static void StartCaching();
    static void CacheAdvertisement();
    static void AdResultPreloadCallback(bool success);
    static void ReportPreload(const AdRequest& request, bool success);
    static void FinishedCaching();
};

}  // namespace Vexly::Advertising::Helpers
