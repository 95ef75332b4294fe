#include "ads/services/AdWrapper.h"

#include "ads/configurations/TextLists.h"
#include "ads/helper/AdvertisementHelper.h"
#include "ads/services/AdHandler.h"
#include "ads/services/AdvertisementStatusHandler.h"
#include "ads/telemetry/AdvertisementTelemetry.h"
#include "ads/telemetry/RewardAdsTelemetry.h"
#include "ads/timing/AdUtils.h"
#include "ads/timing/PlayTimeTracker.h"
#include "core/extensions/DelegateExtensions.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"

namespace Vexly::Advertising {

using Extensions::SafeInvoke;
using Helpers::AdvertisementHelper;
using Networking::VexlyInternetReachability;
using Saving::SaveManager;
using Services::AdvertisementStatusHandler;
using Result = AdWrapper::eShowInterstitialResult;
using AdEntry = AdConfig::AdEntry;
using AdEntries = AdConfig::AdEntries;

namespace {

void SortByPriority(AdEntries& ads) {
    std::ranges::stable_sort(ads, {}, &AdEntry::Priority);
}

/// What grown-ups chose in the settings.
bool AreAdsWanted() {
    return SaveManager::GetInstance().Load(AdvertisementHelper::PROMO_KEY, true);
}

}  // namespace

void AdWrapper::Register(const std::string& moduleKey, std::unique_ptr<AdWrapper> (*make)()) {
    if (!AdvertisementHelper::CanRegisterService(moduleKey)) return;
    auto made = make();
    AdWrapper& service = *made;
    service.m_ModuleKey = moduleKey;
    AdvertisementHelper::RegisterAdvertisement(std::move(made), moduleKey);
    service.OnWrapperLoaded();
    service.CreateConfiguration();
}

bool AdWrapper::IsInitialized(bool (*isMeant)(const AdWrapper&)) {
    for (const Services::AdService* service : AdvertisementHelper::GetRegisteredServices()) {
        if (isMeant(*service->Advertisement)) return service->Advertisement->IsInitialized();
    }
    return false;
}

void AdWrapper::OnWrapperLoaded() {
    const std::string key = m_ModuleKey + "_FirstLaunch";
    m_IsFirstLaunch = SaveManager::GetInstance().Load(key, true);
    SaveManager::GetInstance().Save(key, false);
}

void AdWrapper::CreateConfiguration() {
    if (m_Configuration) return;
    m_Configuration = GetWrapperConfiguration();
    if (!m_Configuration) return;
    m_Configuration->ServerResponseReceived.AddOnce(this, &AdWrapper::OnResponseReceivedFromServer);
    m_Configuration->Load();
}

void AdWrapper::OnResponseReceivedFromServer(Vexly::Configurations::DynamicConfiguration&) {
    m_IsUpdatedFromServer = true;
    if (AdvertisementHelper::IsInitialized()) AdvertisementHelper::InitializeServices();
}

void AdWrapper::Initialize() {
    if (m_IsInitialized || !m_IsUpdatedFromServer) return;
    VexlyInternetReachability::GetInstance().ReachabilityChanged.AddOnce(this,
                                                                         &AdWrapper::OnInternetStatusChanged);
    m_IsInitialized = true;
}

void AdWrapper::OnInternetStatusChanged(bool isReachable) {
    if (isReachable) CreateConfiguration();
}

void AdWrapper::SetInitComplete() {
    if (!IsEnabled()) return;
    AdvertisementHelper::UpdateReadyStatus();
    LoadAdIdsForCache();
    if (m_Configuration->PreloadOnInitialize) PreloadService({});
    m_InitializationTime = AdUtils::GetUnixTimestamp();
}

/// The location's enabled entries.
AdEntries AdWrapper::GetAds(const std::string& location) const {
    AdEntries ads;
    if (!m_Configuration) return ads;
    std::ranges::copy_if(m_Configuration->Locations, std::back_inserter(ads),
                         [&](const AdEntry& ad) { return ad.Enabled && ad.Location == location; });
    return ads;
}

AdWrapper::LoadState AdWrapper::CheckAdLoadStatus(const AdEntries& sortedAds) {
    LoadState state;
    for (const AdEntry& ad : sortedAds) {
        using enum AdConfig::AdType;
        switch (AdExtensions::AdType(ad)) {
            case Interstitial:
                state = IsInterstitialLoaded(ad);
                break;
            case Video:
                state = IsVideoAdLoaded(ad);
                break;
            case Reward:
                state = IsRewardAdLoaded(ad);
                break;
            case HubButton:
                state = IsHubButtonAdLoaded(ad);
                break;
            default:
                break;
        }
        if (state == false) break;
    }
    return state;
}

bool AdWrapper::CanPreload() const {
    return IsEnabled() && VexlyInternetReachability::GetInstance().IsInternetReachable();
}

void AdWrapper::PreloadService(const Callback& callback) {
    if (!CanPreload()) return SafeInvoke(callback, false);
    AdEntries ads;
    for (const AdEntry& ad : m_Configuration->Locations) {
        bool isKnown = std::ranges::any_of(
            ads, [&](const AdEntry& other) { return other.Id == ad.Id && other.Type == ad.Type; });
        if (ad.Enabled && !isKnown) ads.push_back(ad);
    }
    if (ads.empty()) return SafeInvoke(callback, false);
    SortByPriority(ads);
    if (CheckAdLoadStatus(ads) == true) return SafeInvoke(callback, true);
    HandlePreloadAdvertisement(ads, callback);
}

void AdWrapper::PreloadAdvertisement(const std::string& location, int frequency, const Callback& callback) {
    AdEntries ads = GetAds(location);
    SortByPriority(ads);
    bool isDue = std::ranges::any_of(ads, [&](const AdEntry& ad) { return FrequencyCheck(ad, frequency); });
    if (!CanPreload() || !isDue) return SafeInvoke(callback, false);
    if (CheckAdLoadStatus(ads) == true) return SafeInvoke(callback, true);
    for (const AdEntry& ad : ads) UpdateMaxAdsTimeStamp(AdExtensions::AdType(ad));
    if (MaxAdsPerDayShown(ads)) return SafeInvoke(callback, false);
    HandlePreloadAdvertisement(ads, callback);
}

/// Each request has a handler of its own.
AdHandler* AdWrapper::GetCurrentInstance() {
    CreateInstance();
    return m_CurrentAdHandler.Get();
}

void AdWrapper::CreateHandler() {
    CleanHandlerInstance();
    CreateInstance();
}

std::string AdWrapper::GetHandlerName() const {
    return Engine::Unicode::ToUpper(m_ModuleKey) + AdHandler::HANDLER_PREFIX;
}

void AdWrapper::HandlePreloadAdvertisement(const AdEntries& sortedAds, const Callback& callback) {
    CreateHandler();
    m_CurrentAdHandler->ManagePreloadAd(sortedAds, callback, [self = Engine::Ref(this)](const AdEntry& ad) {
        if (self) self->OnCacheSuccess(ad);
    });
}

void AdWrapper::ShowAd(const std::string& location, float reward, const Callback& callback) {
    AdEntries ads = GetAds(location);
    // Whoever switched advertisements off sees none, however they are asked for.
    if (!AreAdsWanted()) std::erase_if(ads, [](const AdEntry& ad) { return !ad.IsWhiteListed; });
    Show(ads, reward, callback);
}

void AdWrapper::ShowInterstitial(const std::string& location, const std::string& locationPrefix, float reward,
                                 int frequency, const Callback& callback, bool ignoreTimers) {
    AdEntries ads;
    if (CanShowInterstitial(location, locationPrefix, ads, frequency, ignoreTimers) != Result::SUCCESS)
        return SafeInvoke(callback, false);
    Show(ads, reward, callback);
}

void AdWrapper::Show(AdEntries ads, float reward, const Callback& callback) {
    SortByPriority(ads);
    m_RewardInfo.Amount = reward;
    AdvertisementHelper::MoveToNextService();
    if (!m_Configuration->PreloadRequired || CheckAdLoadStatus(ads) != false) return HandleAd(ads, callback);
    for (const AdEntry& ad : ads)
        Telemetry::AdvertisementTelemetry::LogError("ADDISPLAYREQUEST", ad,
                                                    Engine::Unicode::ToUpper(m_ModuleKey), "NO_AD_CACHED");
    SafeInvoke(callback, false);
}

void AdWrapper::HandleAd(const AdEntries& sortedAds, const Callback& callback) {
    CreateHandler();
    bool isTest = m_Configuration->TestModeEnabled;
    if (m_Configuration->PreloadRequired) {
        m_CurrentAdHandler->ManageAd(sortedAds, callback, isTest);
    } else {
        auto onPreloaded = [self = Engine::Ref(this), sortedAds, callback, isTest](bool isLoaded) {
            if (!isLoaded || !self) return SafeInvoke(callback, false);
            self->CreateHandler();
            self->m_CurrentAdHandler->ManageAd(sortedAds, callback, isTest);
        };
        m_CurrentAdHandler->ManagePreloadAd(sortedAds, onPreloaded, {});
    }
    for (const AdEntry& ad : sortedAds) {
        if (!Configurations::Contains(m_Configuration->IgnoreTimeLocations, ad.Location))
            m_LocationTimer[ad.Location] = AdUtils::GetUnixTimestamp();
    }
}

Result AdWrapper::CanShowInterstitial(const std::string& location, const std::string& locationPrefix,
                                      int frequency, bool ignoreTimers) {
    AdEntries ads;
    return CanShowInterstitial(location, locationPrefix, ads, frequency, ignoreTimers);
}

Result AdWrapper::CanShowInterstitial(const std::string& location, const std::string& locationPrefix,
                                      AdEntries& ads, int frequency, bool ignoreTimers) {
    ads = GetAds(location);
    Result result = ServiceRules(Result::SUCCESS, ignoreTimers);
    result = LocationRules(result, location, locationPrefix, ads, frequency);
    if (!ads.empty() && ads.front().Type == "Reward")
        Telemetry::RewardAdsTelemetry::UpdateRewardedAdsEligibility(result == Result::SUCCESS);
    return result;
}

Result AdWrapper::ServiceRules(Result result, bool ignoreTimer) {
    using enum Result;
    if (!m_Configuration) return result | ADVERTISEMENT_DISABLED;
    auto add = [&](bool isBroken, Result rule) {
        if (isBroken) result = result | rule;
    };
    add(!m_Configuration->Enabled, ADVERTISEMENT_DISABLED);
    add(!VexlyInternetReachability::GetInstance().IsInternetReachable(), INTERNET_UNREACHABLE);
    auto type = AdvertisementHelper::GetCurrentAdType();
    bool isAskedFor = type == AdConfig::AdType::None || type == AdConfig::AdType::HubButton;
    add(m_IsFirstLaunch && !m_Configuration->InterstitialsFirstRun && !isAskedFor, FIRST_LAUNCH_CHECK_FAILED);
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

Result AdWrapper::LocationRules(Result previousResult, const std::string&, const std::string& locationPrefix,
                                AdEntries& ads, int frequency) {
    using enum Result;
    if (ads.empty()) return previousResult | NO_ADS_IN_LOCATION_ENABLED;
    if (MaxAdsPerDayShown(ads)) return previousResult | MAX_ADS_SHOWN_TODAY;

    struct Rule {
        Result Failure;
        std::function<bool(const AdEntry&)> Keeps;
    };
    bool areAdsWanted = AreAdsWanted();
    bool isConditional = IsConditionalLocationShown();
    const Rule rules[] = {
        {LOCATION_PREFIX_UNDEFINED,
         [&](const AdEntry& ad) {
             return locationPrefix.empty() || ad.LocationPrefix.empty() ||
                    ad.LocationPrefix == locationPrefix;
         }},
        {PROMO_TOGGLE_DISABLED, [&](const AdEntry& ad) { return areAdsWanted || ad.IsWhiteListed; }},
        {CONDITIONAL_LOCATION_SHOWN, [&](const AdEntry& ad) { return !isConditional || ad.IsWhiteListed; }},
        {FREQUENCY_CHECK_FAILED, [&](const AdEntry& ad) { return FrequencyCheck(ad, frequency); }},
        {AD_TIMER_FAILED, [&](const AdEntry& ad) { return TimerCheck(ad); }},
        {REQUIRED_KEY_CHECK_FAILED, [](const AdEntry& ad) { return ad.CheckRequiredKeys(); }}};
    for (const Rule& rule : rules) {
        std::erase_if(ads, std::not_fn(rule.Keeps));
        if (ads.empty()) return previousResult | rule.Failure;
    }
    return previousResult;
}

bool AdWrapper::IsConditionalLocationShown() const {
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

bool AdWrapper::TimerCheck(const AdEntry& ad) {
    auto last = m_LocationTimer.find(ad.Location);
    return Configurations::Contains(m_Configuration->IgnoreTimeLocations, ad.Location) ||
           last == m_LocationTimer.end() ||
           AdUtils::GetSecondsSinceDisplayed(last->second) >= ad.SecondsBetweenInterstitials;
}

bool AdWrapper::FrequencyCheck(const AdEntry& ad, int attemptFrequency) {
    return ad.PaidFrequency != 0 && attemptFrequency % ad.PaidFrequency == 0;
}

void AdWrapper::UpdateMaxAdsTimeStamp(AdConfig::AdType adType) {
    if (adType != AdConfig::AdType::Reward) return;
    SaveManager& saved = SaveManager::GetInstance();
    const float now = AdUtils::GetValidatedUnixTimestamp();
    if (saved.Load(ADS_SHOWN_TODAY_COUNT, 0) == 0) saved.Save(FIRST_SHOWN_DAILY_AD, now);
    constexpr double secondsPerHour = 3600;
    double first = saved.Load(FIRST_SHOWN_DAILY_AD, now);
    if (AdUtils::GetValidatedSecondsSinceDisplayed(first) < FULL_DAY * secondsPerHour) return;
    saved.Save(FIRST_SHOWN_DAILY_AD, now);
    saved.Save(ADS_SHOWN_TODAY_COUNT, 0);
}

/// An entry without a limit speaks for all behind it.
bool AdWrapper::MaxAdsPerDayShown(const AdEntries& sortedAds) {
    int shown = SaveManager::GetInstance().Load(ADS_SHOWN_TODAY_COUNT, 0);
    for (const AdEntry& ad : sortedAds) {
        if (ad.MaxAdsPerDay == 0) return false;
        if (ad.Type == "Reward" && shown >= ad.MaxAdsPerDay) return true;
    }
    return false;
}

void AdWrapper::LoadAdIdsForCache() {
    for (const AdEntry& ad : m_Configuration->Locations) {
        if (std::ranges::find(m_CacheMap, ad, &decltype(m_CacheMap)::value_type::first) == m_CacheMap.end())
            m_CacheMap.emplace_back(ad, eCacheStatus::UNKNOWN);
    }
}

void AdWrapper::RefreshCache() {
    // The first entry with an id stands for all of its kind.
    for (std::size_t i = 0; i < m_CacheMap.size(); ++i) {
        const AdEntry first = m_CacheMap[i].first;
        std::erase_if(m_CacheMap, [&, isFirst = true](const auto& cached) mutable {
            if (cached.first.Id != first.Id || cached.first.Type != first.Type) return false;
            return !std::exchange(isFirst, false);
        });
    }
    AdEntries ads;
    for (const auto& cached : m_CacheMap) ads.push_back(cached.first);
    SortByPriority(ads);
    HandlePreloadAdvertisement(ads, {});
    m_CurrentAdHandler->RefreshCacheCallback.AddOnce(this, &AdWrapper::OnCacheRefreshCompleted);
}

void AdWrapper::OnCacheRefreshCompleted(const AdEntry& entry, eCacheStatus status) {
    auto known = std::ranges::find(m_CacheMap, entry, &decltype(m_CacheMap)::value_type::first);
    if (known == m_CacheMap.end())
        m_CacheMap.emplace_back(entry, status);
    else
        known->second = status;
}

void AdWrapper::TriggerTimedCleanUp() {
    if (m_CurrentAdHandler) m_CurrentAdHandler->StartTimedCleanUp();
}

void AdWrapper::LoadMasterKey() {
    if (m_MasterKey) return;
    std::string name = Engine::Unicode::ToLower(m_ModuleKey);
    m_MasterKey = std::make_unique<Security::MasterKey>("MasterKeys/" + name);
    m_MasterKey->Load(name + ".json");
}

}  // namespace Vexly::Advertising
