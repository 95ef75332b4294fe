/*
 * Decides whether a service may show something at a location, and which entries qualify.
 * CanShowInterstitial collects the enabled entries, ServiceRules gathers service-wide objections
 * as bits, and LocationRules then filters the list and adds at most one more bit. SUCCESS is zero,
 * so a single set bit means no. Play time and the daily count come from saved data, while the rest
 * times of locations live in this object alone.
 */
#include "ads/services/AdRules.h"

#include "ads/configurations/TextLists.h"
#include "ads/helper/AdvertisementHelper.h"
#include "ads/services/AdvertisementStatusHandler.h"
#include "ads/telemetry/RewardAdsTelemetry.h"
#include "ads/timing/AdUtils.h"
#include "ads/timing/PlayTimeTracker.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"

namespace Vexly::Advertising {

using Helpers::AdvertisementHelper;
using Networking::VexlyInternetReachability;
using Saving::SaveManager;
using Services::AdvertisementStatusHandler;
using Result = AdRules::eShowInterstitialResult;
using AdEntry = AdConfig::AdEntry;
using AdEntries = AdConfig::AdEntries;

AdEntries AdRules::GetAds(const std::string& location) const {
    AdEntries ads;
    if (!m_Configuration) return ads;
    // Keeps the configuration's order, on which MaxAdsPerDayShown depends.
    std::ranges::copy_if(m_Configuration->Locations, std::back_inserter(ads),
                         [&](const AdEntry& ad) { return ad.Enabled && ad.Location == location; });
    return ads;
}

Result AdRules::CanShowInterstitial(const std::string& location, const std::string& locationPrefix,
                                    int frequency, bool ignoreTimers) {
    AdEntries ads;
    return CanShowInterstitial(location, locationPrefix, ads, frequency, ignoreTimers);
}

Result AdRules::CanShowInterstitial(const std::string& location, const std::string& locationPrefix,
                                    AdEntries& ads, int frequency, bool ignoreTimers) {
    // Replaces whatever the caller had in the list. Entries can remain although a service rule
    // failed, so go by the result and not by whether the list is empty.
    ads = GetAds(location);
    Result result =
        ServiceRules(IsTooEarly(ads) ? Result::FIRST_LAUNCH_CHECK_FAILED : Result::SUCCESS, ignoreTimers);
    result = LocationRules(result, location, locationPrefix, ads, frequency);
    if (!ads.empty() && ads.front().Type == "Reward")
        Telemetry::RewardAdsTelemetry::UpdateRewardedAdsEligibility(result == Result::SUCCESS);
    return result;
}

/// Players see what they ask for in their first run, too.
bool AdRules::IsTooEarly(const AdEntries& ads) const {
    const auto type = AdvertisementHelper::GetCurrentAdType();
    const bool isAskedFor = type == AdConfig::AdType::None || type == AdConfig::AdType::HubButton ||
                            std::ranges::count(ads, "HubButton", &AdEntry::Type) > 0;
    return m_IsFirstLaunch && m_Configuration && !m_Configuration->InterstitialsFirstRun && !isAskedFor;
}

Result AdRules::ServiceRules(Result result, bool ignoreTimer) {
    using enum Result;
    // Without a configuration GetAds finds nothing either, so CanShowInterstitial ends with 1 | 16
    // = 17, ADVERTISEMENT_DISABLED and NO_ADS_IN_LOCATION_ENABLED.
    if (!m_Configuration) return result | ADVERTISEMENT_DISABLED;
    // Failures add up instead of stopping at the first: no internet and a running global timer
    // give 2 | 128 = 130.
    auto add = [&](bool isBroken, Result rule) {
        if (isBroken) result = result | rule;
    };
    add(!m_Configuration->Enabled, ADVERTISEMENT_DISABLED);
    add(!VexlyInternetReachability::GetInstance().IsInternetReachable(), INTERNET_UNREACHABLE);
    // Skips the play time, session and global timers; the location's own TimerCheck still applies.
    if (ignoreTimer) return result;

    using Advertisements::Utilities::PlayTimeTracker;
    int minutesPlayed = SaveManager::GetInstance().Load(PlayTimeTracker::TOTAL_PLAY_TIME, 0);
    add(minutesPlayed < m_Configuration->MinutesBeforeFirstAd, SHOW_MINUTES_BEFORE_FIRST_AD_FAILED);
    add(AdUtils::GetSecondsSinceInitialization(m_InitializationTime) <
            m_Configuration->SecondsBeforeFirstAdForSession,
        SESSION_PLAY_TIME_BEFORE_FIRST_AD_FAILED);
    add(AdUtils::GetSecondsSinceDisplayed(AdvertisementHelper::GetLastShownTime()) <
            AdvertisementHelper::GetConfiguration().SecondsBetweenInterstitials,
        GLOBAL_TIMER_FAILED);
    return result;
}

Result AdRules::LocationRules(Result previousResult, const std::string&, const std::string& locationPrefix,
                              AdEntries& ads, int frequency) {
    using enum Result;
    if (ads.empty()) return previousResult | NO_ADS_IN_LOCATION_ENABLED;
    // Comes before the filters, so entries that they would remove still count here.
    if (MaxAdsPerDayShown(ads)) return previousResult | MAX_ADS_SHOWN_TODAY;

    struct Rule {
        Result Failure;
        std::function<bool(const AdEntry&)> Keeps;
    };
    bool isConditional = IsConditionalLocationShown();
    const Rule rules[] = {
        {LOCATION_PREFIX_UNDEFINED,
         [&](const AdEntry& ad) {
             return locationPrefix.empty() || ad.LocationPrefix.empty() ||
                    ad.LocationPrefix == locationPrefix;
         }},
        {PROMO_TOGGLE_DISABLED, AdvertisementHelper::IsWanted},
        {CONDITIONAL_LOCATION_SHOWN, [&](const AdEntry& ad) { return !isConditional || ad.IsWhiteListed; }},
        {FREQUENCY_CHECK_FAILED, [&](const AdEntry& ad) { return FrequencyCheck(ad, frequency); }},
        {AD_TIMER_FAILED, [&](const AdEntry& ad) { return TimerCheck(ad); }},
        {REQUIRED_KEY_CHECK_FAILED, [](const AdEntry& ad) { return ad.CheckRequiredKeys(); }}};
    // Each rule sees what the earlier ones left, so the table's order decides which failure is
    // reported. If one of two entries fails on frequency and the other on its timer, the frequency
    // pass leaves one, the timer pass empties the list, and the bit added is AD_TIMER_FAILED.
    for (const Rule& rule : rules) {
        std::erase_if(ads, std::not_fn(rule.Keeps));
        if (ads.empty()) return previousResult | rule.Failure;
    }
    return previousResult;
}

bool AdRules::IsConditionalLocationShown() const {
    // A rule applies when it covers this service, the location being shown is on its skip list and
    // an advertisement was shown at one of its checked locations. An empty service list covers
    // every service. While a rule applies, just the whitelisted entries stay.
    auto applies = [&](const Configurations::AdvertisementAdConfig::ConditionalRule& rule) {
        const auto& services = rule.ServicesToCheck;
        bool isMeant = services.empty() || Configurations::Contains(services, m_ModuleKey);
        return isMeant &&
               Configurations::Contains(rule.SkipDisplayForTheseLocations,
                                        AdvertisementHelper::GetLocationBeingShown()) &&
               std::ranges::any_of(rule.LocationsCheckedForCondition, [&](const std::string& location) {
                   return AdvertisementStatusHandler::DidShowAdAtLocation(location, services);
               });
    };
    return std::ranges::any_of(AdvertisementHelper::GetConfiguration().ConditionalLocations, applies);
}

void AdRules::NoteRequest(const std::string& location) {
    // Locations on this list need no record, as TimerCheck lets them pass anyway. The
    // configuration must be set before this is called.
    if (!Configurations::Contains(m_Configuration->IgnoreTimeLocations, location))
        m_LocationTimer[location] = AdUtils::GetUnixTimestamp();
}

bool AdRules::TimerCheck(const AdEntry& ad) {
    // A location without a record has no rest to wait out. With SecondsBetweenInterstitials at 60,
    // a request 59 seconds ago still blocks and one 60 seconds ago doesn't.
    auto last = m_LocationTimer.find(ad.Location);
    return Configurations::Contains(m_Configuration->IgnoreTimeLocations, ad.Location) ||
           last == m_LocationTimer.end() ||
           AdUtils::GetSecondsSinceDisplayed(last->second) >= ad.SecondsBetweenInterstitials;
}

bool AdRules::FrequencyCheck(const AdEntry& ad, int attemptFrequency) {
    // Zero rules the entry out and has to be tested first, or the remainder would divide by zero.
    // A frequency of 3 lets attempts 0, 3 and 6 through, but not 4.
    return ad.PaidFrequency != 0 && attemptFrequency % ad.PaidFrequency == 0;
}

void AdRules::UpdateMaxAdsTimeStamp(AdConfig::AdType adType) {
    if (adType != AdConfig::AdType::Reward) return;
    SaveManager& saved = SaveManager::GetInstance();
    const float now = AdUtils::GetValidatedUnixTimestamp();
    // A count of zero means that no span is running, so a new one begins now.
    if (saved.Load(ADS_SHOWN_TODAY_COUNT, 0) == 0) saved.Save(FIRST_SHOWN_DAILY_AD, now);
    constexpr double secondsPerHour = 3600;
    double first = saved.Load(FIRST_SHOWN_DAILY_AD, now);
    // The day is a span of 24 * 3600 = 86400 seconds from the saved start, not a calendar day.
    // Once it is over, the count returns to 0 and the next span begins.
    if (AdUtils::GetValidatedSecondsSinceDisplayed(first) < FULL_DAY * secondsPerHour) return;
    saved.Save(FIRST_SHOWN_DAILY_AD, now);
    saved.Save(ADS_SHOWN_TODAY_COUNT, 0);
}

/// An entry without a limit speaks for all behind it.
bool AdRules::MaxAdsPerDayShown(const AdEntries& sortedAds) {
    int shown = SaveManager::GetInstance().Load(ADS_SHOWN_TODAY_COUNT, 0);
    // The first entry that decides wins. With 5 shown, a reward entry limited to 5 gives true, but
    // an entry with limit 0 ahead of it gives false. Limited entries of other types are passed
    // over.
    for (const AdEntry& ad : sortedAds) {
        if (ad.MaxAdsPerDay == 0) return false;
        if (ad.Type == "Reward" && shown >= ad.MaxAdsPerDay) return true;
    }
    return false;
}

}  // namespace Vexly::Advertising
