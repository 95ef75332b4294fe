/*
 * Decides from the configuration, the registered services and saved values whether advertisements,
 * their warning and the age gates apply. It holds no state itself: attempt counts and the last
 * country live in AdEngine, and each count is also saved under its location's name.
 * IncreaseAttempt loads the saved count before it adds to it, and CheckCountryChange discards
 * counts and age answers when the country differs.
 */
#include "ads/helper/AdEligibility.h"

#include "ads/configurations/TextLists.h"
#include "ads/helper/AdvertisementHelper.h"
#include "core/configurations/DataServerClient.h"
#include "core/saving/SaveManager.h"
#include "engine/base/Clock.h"

namespace Vexly::Advertising::Helpers {

using AgeGates::AgeGateChallengeType;
using Configurations::Contains;
using Saving::SaveManager;
using Vexly::Configurations::DataServerClient;

namespace {

constexpr const char* UNDERAGE = "UNDERAGE";
constexpr const char* WARNING_FREQUENCY = "AdvertisementWarningFrequency";

}  // namespace

bool AdEligibility::CanShowAdvertisement(const std::string& location, bool ignoreTimer) {
    if (!AdvertisementHelper::IsOfferedAt(location) || AdvertisementHelper::GetCurrentProcessingAdService())
        return false;
    const auto& listed = AdvertisementHelper::GetConfiguration().AdServices;
    // One service that is both listed and willing is enough. The name is checked first, so the
    // rules of unlisted services aren't run.
    return std::ranges::any_of(AdvertisementHelper::GetRegisteredServices(), [&](const auto* service) {
        return Contains(listed, service->ServiceName) &&
               service->Advertisement->CanShowInterstitial(location, AdvertisementHelper::GetLocationPrefix(),
                                                           GetAttemptCount(location), ignoreTimer) ==
                   AdWrapper::eShowInterstitialResult::SUCCESS;
    });
}

bool AdEligibility::CanToggleAdvertisement() {
    const auto& configuration = AdvertisementHelper::GetConfiguration();
    // Age matters only with the Age challenge; the other types pass without a look at the year of
    // birth.
    bool isOldEnough = configuration.ChallengeType != AgeGateChallengeType::Age || !IsUnderage();
    return AdvertisementHelper::HasAdServicesInRegistry() && !AdvertisementHelper::IsUsing3rdPartySDK() &&
           isOldEnough && configuration.CanToggleAdvertisement;
}

bool AdEligibility::ShouldShowAdvertisementWarning() {
    const auto& configuration = AdvertisementHelper::GetConfiguration();
    // Comes before the switch is looked at, so attempts are counted even while the warning is off.
    int attempts = IncreaseAttempt();
    if (!configuration.AdvertisementWarningEnabled) return false;
    if (configuration.AdvertisementWarningShowOnce) return attempts == 1;
    int frequency = configuration.AdvertisementWarningFrequency;
    // A frequency of 3 gives a warning at attempts 3, 6 and 9. Zero has to be ruled out before the
    // division.
    return frequency > 0 && attempts % frequency == 0;
}

const char* AdEligibility::GetFlowAction() {
    bool isMixedAudience = AdvertisementHelper::GetConfiguration().ChallengeType ==
                           AgeGateChallengeType::CustomMixedAudienceGate;
    return isMixedAudience ? "GO_TO_MIXED_AUDIENCE_AGE_GATE" : "GO_TO_AGE_GATE";
}

bool AdEligibility::IsAdvertisementMixedAudienceGateEnabledByCountry() {
    std::string country = DataServerClient::GetClientCountryCode();
    auto enabled = CountriesFilteredByAction("EnabledMixedAudienceAgeGate");
    // If any country is enabled, that list alone decides: with only CA on it, US has no gate. The
    // disabled list counts only when the enabled one is empty, and with both empty the gate is on
    // everywhere.
    if (!enabled.empty()) return Contains(enabled, country);
    return !Contains(CountriesFilteredByAction("DisabledMixedAudienceAgeGate"), country);
}

bool AdEligibility::IsUnderage() {
    auto today = std::chrono::floor<std::chrono::days>(Engine::Clock::LocalNow());
    int year = static_cast<int>(std::chrono::year_month_day(today).year());
    // Only years are compared: somebody born in December 2010 counts as 16 from January 2026 on.
    // Without a saved year the result is 0.
    int age = year - SaveManager::GetInstance().Load(BIRTHYEAR, year);
    return age < AdvertisementHelper::GetConfiguration().AdulthoodAge;
}

void AdEligibility::UpdateUnderageStatus() {
    SaveManager::GetInstance().Save(UNDERAGE, IsUnderage());
}

int AdEligibility::IncreaseAttempt() {
    const std::string& location = AdvertisementHelper::GetLocationBeingShown();
    if (location.empty()) return 0;
    // The saved count has to come in first: with 4 saved and nothing in memory, this attempt
    // becomes 5 and not 1.
    LoadAttempt(location);
    ++AdEngine::Get().AttemptCounts[location];
    SaveAttempt(location);
    return GetAttemptCount(location);
}

int AdEligibility::GetAttemptCount(const std::string& location) {
    const auto& counts = AdEngine::Get().AttemptCounts;
    // Looks without inserting, so a mere question adds no location to the counts.
    auto count = counts.find(location);
    return count == counts.end() ? 0 : count->second;
}

void AdEligibility::LoadAttempt(const std::string& locationName) {
    int& count = AdEngine::Get().AttemptCounts[locationName];
    // If nothing is saved, the count in memory stands, which is 0 for a new location.
    count = SaveManager::GetInstance().Load(locationName, count);
}

void AdEligibility::SaveAttempt(const std::string& locationName) {
    SaveManager::GetInstance().Save(locationName, GetAttemptCount(locationName));
}

void AdEligibility::ResetAttemptCount() {
    auto& counts = AdEngine::Get().AttemptCounts;
    // Goes before the clearing, since the map's keys are the names under which the counts were
    // saved.
    for (const auto& [location, count] : counts) SaveManager::GetInstance().Remove(location);
    counts.clear();
}

bool AdEligibility::IsUnknownCountryCode(const std::string& countryCode) {
    return countryCode.empty() ||
           Vexly::Configurations::DataServerClientLocale::IsUnknownCountryCode(countryCode);
}

void AdEligibility::CheckCountryChange(const std::string& newCountry) {
    // An unknown code neither resets anything nor replaces the country saved before.
    if (IsUnknownCountryCode(newCountry)) return;
    SaveManager& saved = SaveManager::GetInstance();
    const std::string& lastCountry = AdEngine::Get().LastCountry;
    // Without a known earlier country there is nothing to compare, so the first one is just saved.
    if (!IsUnknownCountryCode(lastCountry) && lastCountry != newCountry) {
        ResetAttemptCount();
        for (const char* key : {BIRTHYEAR, UNDERAGE, WARNING_FREQUENCY}) saved.Remove(key);
    }
    saved.Save(AdvertisementHelper::LAST_COUNTRY_KEY, newCountry);
}

std::vector<std::string> AdEligibility::CountriesFilteredByAction(std::string_view action) {
    // The pointers below lead into this value, so it has to live until the texts are read.
    const Engine::Value filters = AdvertisementHelper::GetConfiguration().FilterActions;
    const Engine::Value* filter = filters.Find(action);
    const Engine::Value* countries = filter ? filter->Find("Countries") : nullptr;
    // An action that isn't configured, or has no countries, gives an empty list.
    return countries ? Configurations::GetTexts(*countries) : std::vector<std::string>();
}

void AdEligibility::UpdateAdsShownToday() {
    // Other types leave the day's count as it is.
    if (AdvertisementHelper::GetCurrentAdType() != AdConfig::AdType::Reward) return;
    SaveManager& saved = SaveManager::GetInstance();
    saved.Save(AdWrapper::ADS_SHOWN_TODAY_COUNT, saved.Load(AdWrapper::ADS_SHOWN_TODAY_COUNT, 0) + 1);
}

}  // namespace Vexly::Advertising::Helpers
