#pragma once

#include "ads/helper/AdDispatcher.h"
#include "ads/helper/AdEligibility.h"
#include "ads/helper/AdEngine.h"
#include "ads/helper/AdServiceRegistry.h"

namespace Vexly::Advertising::Helpers {

/// The one way to advertisements:
///     AdvertisementHelper::PreloadAdvertisement("MainMenu");
///     AdvertisementHelper::ShowAdvertisement("MainMenu");
/// Whatever goes wrong, OnAdResult comes once for each request to show something, perhaps within the call;
/// whoever waits for it can go on then.
class AdvertisementHelper : public AdDispatcher, public AdServiceRegistry, public AdEligibility {
public:
    using AdEntry = AdConfig::AdEntry;
    using AdRewardInfo = Services::AdRewardInfo;
    using AdvertisementHelperConfiguration = Configurations::AdvertisementHelperConfiguration;
    using WarningAction = AdvertisementHelperConfiguration::WarningAction;

    /// The player's choice in the settings: whether advertisements are wanted. Yes, unless saved otherwise.
    static constexpr const char* PROMO_KEY = "AdvertisementPromoKey";
    static constexpr const char* LAST_COUNTRY_KEY = "_LastCountryInitialized";

    // Subscribe with AddOnce.

    static inline Engine::Event<AdRewardInfo::RewardResult, const AdRewardInfo&> OnAdRewardResult;
    /// The server's configuration applies.
    static inline Engine::Event<> OnServerResponseReceivedCallback;
    /// Grown-ups want advertisements, perhaps after a time without. Now is the time to fetch their pictures.
    static inline Engine::Event<> SwitchedOn;

    static void Initialize();
    /// Asks the server again.
    static void UpdateConfiguration();
    static bool IsInitialized() { return AdEngine::Get().IsInitialized; }
    /// Loaded by the first who asks.
    static AdvertisementHelperConfiguration& GetConfiguration();
    /// Ends what is under way and forgets the configuration.
    static void ResetAll();

    /// At the locations that the configuration lists for events.
    static void ShowTelemetryInterstitial(const std::string& eventName, const std::string& locationPrefix);
    static void OnAdPromptShown(const std::string& location);

    static bool AreAdvertisementsEnabled() { return GetConfiguration().Enabled; }
    /// What grown-ups chose in the settings.
    static bool AreAdvertisementsWanted();
    /// Some may be shown even to those who have switched advertisements off.
    static bool IsWanted(const AdEntry& ad) { return ad.IsWhiteListed || AreAdvertisementsWanted(); }
    /// Whether anything at all may be shown.
    static bool IsAnyWanted();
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

    /// What a service reports.
    static void AdRewardResult(AdRewardInfo::RewardResult result);

private:
    static void OnServerResponseReceived();
};

}  // namespace Vexly::Advertising::Helpers
