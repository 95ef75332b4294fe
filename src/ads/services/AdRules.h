#pragma once

#include <map>

#include "ads/configurations/AdWrapperConfiguration.h"

namespace Vexly::Advertising {

/// Tells whether one service may show something now.
class AdRules : public Engine::Tracked {
public:
    using AdEntry = AdConfig::AdEntry;
    using AdEntries = AdConfig::AdEntries;
    using AdWrapperConfiguration = Configurations::AdWrapperConfiguration;

    static constexpr const char* FIRST_SHOWN_DAILY_AD = "FirstShownDailyAd";
    static constexpr const char* ADS_SHOWN_TODAY_COUNT = "AdsShownTodayCount";
    static constexpr int FULL_DAY = 24;

    /// The rules that speak against an advertisement, a bit for each.
    enum class eShowInterstitialResult {
        SUCCESS = 0,
        ADVERTISEMENT_DISABLED = 1,
        INTERNET_UNREACHABLE = 2,
        FIRST_LAUNCH_CHECK_FAILED = 4,
        SHOW_MINUTES_BEFORE_FIRST_AD_FAILED = 8,
        NO_ADS_IN_LOCATION_ENABLED = 16,
        LOCATION_PREFIX_UNDEFINED = 32,
        PROMO_TOGGLE_DISABLED = 64,
        GLOBAL_TIMER_FAILED = 128,
        FREQUENCY_CHECK_FAILED = 256,
        AD_TIMER_FAILED = 512,
        REQUIRED_KEY_CHECK_FAILED = 1024,
        CONDITIONAL_LOCATION_SHOWN = 2048,
        MAX_ADS_SHOWN_TODAY = 4096,
        SESSION_PLAY_TIME_BEFORE_FIRST_AD_FAILED = 8192
    };
    friend constexpr eShowInterstitialResult operator|(eShowInterstitialResult a, eShowInterstitialResult b) {
        return static_cast<eShowInterstitialResult>(static_cast<int>(a) | static_cast<int>(b));
    }

    AdWrapperConfiguration* GetConfiguration() const { return m_Configuration.Get(); }

    virtual eShowInterstitialResult CanShowInterstitial(const std::string& location,
                                                        const std::string& locationPrefix, int frequency,
                                                        bool ignoreTimers);
    /// Leaves in the list what may be shown.
    virtual eShowInterstitialResult CanShowInterstitial(const std::string& location,
                                                        const std::string& locationPrefix, AdEntries& ads,
                                                        int frequency, bool ignoreTimers);

    // Advertisements with a reward are limited for each day.

    void UpdateMaxAdsTimeStamp(AdConfig::AdType adType);
    static bool MaxAdsPerDayShown(const AdEntries& sortedAds);

protected:
    /// The location's enabled entries.
    AdEntries GetAds(const std::string& location) const;
    /// The location rests from now on.
    void NoteRequest(const std::string& location);

    virtual eShowInterstitialResult ServiceRules(eShowInterstitialResult previousResult, bool ignoreTimer);
    /// Stops at the first rule that leaves nothing.
    virtual eShowInterstitialResult LocationRules(eShowInterstitialResult previousResult,
                                                  const std::string& location,
                                                  const std::string& locationPrefix, AdEntries& ads,
                                                  int frequency);
    virtual bool TimerCheck(const AdEntry& ad);
    virtual bool FrequencyCheck(const AdEntry& ad, int attemptFrequency);

    std::string m_ModuleKey = "AdWrapper";
    Engine::Ref<AdWrapperConfiguration> m_Configuration;
    bool m_IsFirstLaunch = true;
    /// Unix time at which the service was ready.
    double m_InitializationTime = 0;

private:
    bool IsTooEarly(const AdEntries& ads) const;
    bool IsConditionalLocationShown() const;

    /// Unix time of the last request at each location.
    std::map<std::string, double> m_LocationTimer;
};

}  // namespace Vexly::Advertising
