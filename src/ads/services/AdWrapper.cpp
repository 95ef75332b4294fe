/*
 * Takes a service from its registration to an advertisement on screen. Register makes the service,
 * hands it over and asks for its configuration; the server's answer sets a flag without which
 * Initialize does nothing, and SetInitComplete then fills the cache list and may start a first
 * preload. Requests to prepare or show gather their entries, sort them by priority and give them
 * to a fresh handler, which carries the callback. A request that is turned down before that
 * answers its callback with false. Most steps read m_Configuration, so it has to be there before
 * anything is shown.
 */
#include "ads/services/AdWrapper.h"

#include "ads/helper/AdvertisementHelper.h"
#include "ads/services/AdHandler.h"
#include "ads/telemetry/AdvertisementTelemetry.h"
#include "ads/timing/AdUtils.h"
#include "core/extensions/DelegateExtensions.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Advertising {

using Extensions::SafeInvoke;
using Helpers::AdvertisementHelper;
using Networking::VexlyInternetReachability;
using Saving::SaveManager;
using AdEntry = AdConfig::AdEntry;
using AdEntries = AdConfig::AdEntries;

namespace {

// The smallest number comes first, and equal ones keep their order: priorities 2, 1, 2 become 1,
// 2, 2, with the two 2s as they stood.
void SortByPriority(AdEntries& ads) {
    std::ranges::stable_sort(ads, {}, &AdEntry::Priority);
}

}  // namespace

void AdWrapper::Register(const std::string& moduleKey, std::unique_ptr<AdWrapper> (*make)()) {
    if (!AdvertisementHelper::CanRegisterService(moduleKey)) return;
    auto made = make();
    // The reference is taken before the pointer moves away, because the calls below still need the
    // object. The key is set before OnWrapperLoaded, which builds the name of its saved flag from
    // it.
    AdWrapper& service = *made;
    service.m_ModuleKey = moduleKey;
    AdvertisementHelper::RegisterAdvertisement(std::move(made), moduleKey);
    service.OnWrapperLoaded();
    service.CreateConfiguration();
}

bool AdWrapper::IsInitialized(bool (*isMeant)(const AdWrapper&)) {
    // The first service that isMeant accepts decides the answer, and when none is registered the
    // answer is false.
    for (const Services::AdService* service : AdvertisementHelper::GetRegisteredServices()) {
        if (isMeant(*service->Advertisement)) return service->Advertisement->IsInitialized();
    }
    return false;
}

void AdWrapper::OnWrapperLoaded() {
    // HOUSEADS gives "HOUSEADS_FirstLaunch". With nothing saved the flag loads as true; false is
    // written straight after, so the next run loads false.
    const std::string key = m_ModuleKey + "_FirstLaunch";
    m_IsFirstLaunch = SaveManager::GetInstance().Load(key, true);
    SaveManager::GetInstance().Save(key, false);
}

void AdWrapper::CreateConfiguration() {
    // A configuration is taken on only once. Later calls, such as the one when the internet comes
    // back, return here if it is already held.
    if (m_Configuration) return;
    m_Configuration = GetWrapperConfiguration();
    if (!m_Configuration) return;
    // Subscribes before Load, so that an answer which comes while Load still runs isn't missed.
    m_Configuration->ServerResponseReceived.AddOnce(this, &AdWrapper::OnResponseReceivedFromServer);
    m_Configuration->Load();
}

void AdWrapper::OnResponseReceivedFromServer(Vexly::Configurations::DynamicConfiguration&) {
    m_IsUpdatedFromServer = true;
    // An answer that comes before the helper is initialised leaves only the flag, which Initialize
    // looks at later. One that comes afterwards has to start the services itself.
    if (AdvertisementHelper::IsInitialized()) AdvertisementHelper::InitializeServices();
}

void AdWrapper::Initialize() {
    // Repeated calls do nothing, and neither does a call before the server has answered, so it can
    // be called again whenever another service's answer arrives.
    if (m_IsInitialized || !m_IsUpdatedFromServer) return;
    VexlyInternetReachability::GetInstance().ReachabilityChanged.AddOnce(this,
                                                                         &AdWrapper::OnInternetStatusChanged);
    m_IsInitialized = true;
}

void AdWrapper::OnInternetStatusChanged(bool isReachable) {
    if (isReachable) CreateConfiguration();
}

void AdWrapper::SetInitComplete() {
    // A service without a configuration, or with one that is switched off, doesn't become ready.
    // The check also covers the uses of m_Configuration below.
    if (!IsEnabled()) return;
    AdvertisementHelper::UpdateReadyStatus();
    LoadAdIdsForCache();
    // The preload is refused unless m_IsInitialized is set, so an override of Initialize has to
    // call the base before it gets here.
    if (m_Configuration->PreloadOnInitialize) PreloadService({});
    m_InitializationTime = AdUtils::GetUnixTimestamp();
}

// The first false ends the check, so one unprepared entry settles it for the whole list, and an
// empty list gives none. None equals neither true nor false: callers that test "!= false" go on
// with it, while those that test "== true" don't take it as prepared.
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

bool AdWrapper::IsPrepared(const std::string& location) {
    const AdEntries ads = GetAds(location);
    // Each entry is checked as a list of its own, because in a joint check one unprepared entry
    // would hide a prepared one. An entry whose state the service can't tell counts as prepared.
    return std::ranges::any_of(ads, [this](const AdEntry& ad) { return CheckAdLoadStatus({ad}) != false; });
}

/// A service that was never started has nothing to prepare it with.
bool AdWrapper::CanPreload() const {
    return m_IsInitialized && IsEnabled() && VexlyInternetReachability::GetInstance().IsInternetReachable();
}

void AdWrapper::PreloadService(const Callback& callback) {
    if (!CanPreload()) return SafeInvoke(callback, false);
    AdEntries ads;
    for (const AdEntry& ad : m_Configuration->Locations) {
        // The same id and type at several locations is requested once: A/Reward for a shop,
        // A/Reward for a hub and A/Video give two entries. Only entries already taken count as
        // known, so a disabled one doesn't block an enabled twin.
        bool isKnown = std::ranges::any_of(
            ads, [&](const AdEntry& other) { return other.Id == ad.Id && other.Type == ad.Type; });
        if (ad.Enabled && !isKnown && AdvertisementHelper::IsWanted(ad)) ads.push_back(ad);
    }
    if (ads.empty()) return SafeInvoke(callback, false);
    SortByPriority(ads);
    if (CheckAdLoadStatus(ads) == true) return SafeInvoke(callback, true);
    HandlePreloadAdvertisement(ads, callback);
}

void AdWrapper::PreloadAdvertisement(const std::string& location, int frequency, const Callback& callback) {
    AdEntries ads = GetAds(location);
    SortByPriority(ads);
    // One entry that is due is enough to prepare the whole list. A location without entries has
    // none due and so ends in false.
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
    // The old handler has to be let go first, since GetHandlerInstance keeps one that exists and
    // the new request would then share it.
    CleanHandlerInstance();
    CreateInstance();
}

std::string AdWrapper::GetHandlerName() const {
    return Engine::Unicode::ToUpper(m_ModuleKey) + AdHandler::HANDLER_PREFIX;
}

void AdWrapper::HandlePreloadAdvertisement(const AdEntries& sortedAds, const Callback& callback) {
    // The handler is used right after this, so a service that prepares anything must make one in
    // CreateInstance.
    CreateHandler();
    m_CurrentAdHandler->ManagePreloadAd(
        sortedAds, callback, Engine::WhileAlive(this, [this](const AdEntry& ad) { OnCacheSuccess(ad); }));
}

void AdWrapper::ShowAd(const std::string& location, float reward, const Callback& callback) {
    AdEntries ads = GetAds(location);
    // Whoever switched advertisements off sees none, however they are asked for.
    std::erase_if(ads, std::not_fn(AdvertisementHelper::IsWanted));
    Show(ads, reward, callback);
}

void AdWrapper::ShowInterstitial(const std::string& location, const std::string& locationPrefix, float reward,
                                 int frequency, const Callback& callback, bool ignoreTimers) {
    AdEntries ads;
    // The list goes in empty and is filled by the check; what it holds on SUCCESS is what gets
    // shown.
    if (CanShowInterstitial(location, locationPrefix, ads, frequency, ignoreTimers) !=
        eShowInterstitialResult::SUCCESS)
        return SafeInvoke(callback, false);
    Show(ads, reward, callback);
}

void AdWrapper::Show(AdEntries ads, float reward, const Callback& callback) {
    SortByPriority(ads);
    m_RewardInfo.Amount = reward;
    // The turn passes on before the cache is checked, so it moves even when this request ends in
    // NO_AD_CACHED.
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
        // Without a required preload the request takes two handlers: one prepares, and a fresh one
        // shows when that worked. The entries and the callback are copied, as the answer may come
        // after this method has returned, and the reference tells whether the service still exists
        // by then.
        auto onPreloaded = [self = Engine::Ref(this), sortedAds, callback, isTest](bool isLoaded) {
            if (!isLoaded || !self) return SafeInvoke(callback, false);
            self->CreateHandler();
            self->m_CurrentAdHandler->ManageAd(sortedAds, callback, isTest);
        };
        m_CurrentAdHandler->ManagePreloadAd(sortedAds, onPreloaded, {});
    }
    for (const AdEntry& ad : sortedAds) NoteRequest(ad.Location);
}

void AdWrapper::LoadAdIdsForCache() {
    // Only entries that aren't listed yet are added, so a repeated call keeps the statuses already
    // noted.
    for (const AdEntry& ad : m_Configuration->Locations) {
        if (std::ranges::find(m_CacheMap, ad, &decltype(m_CacheMap)::value_type::first) == m_CacheMap.end())
            m_CacheMap.emplace_back(ad, eCacheStatus::UNKNOWN);
    }
}

void AdWrapper::RefreshCache() {
    // The first entry with an id stands for all of its kind.
    for (std::size_t i = 0; i < m_CacheMap.size(); ++i) {
        // A copy, because erasing moves the elements of the vector while this entry is still being
        // compared with them.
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
    // Can't be done earlier: HandlePreloadAdvertisement replaces the handler, and a subscription
    // made before it would sit on the old one.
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
    // HOUSEADS becomes houseads, which gives "MasterKeys/houseads" and the file "houseads.json".
    std::string name = Engine::Unicode::ToLower(m_ModuleKey);
    m_MasterKey = std::make_unique<Security::MasterKey>("MasterKeys/" + name);
    m_MasterKey->Load(name + ".json");
}

}  // namespace Vexly::Advertising
