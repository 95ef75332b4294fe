#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>

#include "ads/configurations/AdWrapperConfiguration.h"
#include "ads/security/MasterKey.h"
#include "ads/services/AdRewardInfo.h"
#include "engine/objects/Scene.h"

namespace Vexly::Advertising {

class AdHandler;

/// One advertisement service: what it has, and when that may be shown. A service derives from it, names its
/// configuration and makes its handlers:
///     class HouseAds : public AdWrapper {
///     public:
///         void CreateInstance() override { GetHandlerInstance<HouseAdHandler>(); }
///     protected:
///         AdWrapperConfiguration* GetWrapperConfiguration() override {
///             return &DynamicConfiguration::Create<HouseAdsConfiguration>();
///         }
///     };
///     AdWrapper::RegisterService<HouseAds>("HOUSEADS");
/// It is registered, configured by the server, initialised, and ready once it has called SetInitComplete.
class AdWrapper : public Engine::Tracked {
public:
    using AdEntry = AdConfig::AdEntry;
    using AdEntries = AdConfig::AdEntries;
    using AdWrapperConfiguration = Configurations::AdWrapperConfiguration;
    /// Called once, with whether it worked.
    using Callback = std::function<void(bool)>;
    /// None when the service can't tell.
    using LoadState = std::optional<bool>;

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
    enum class eCacheStatus { UNKNOWN, SUCCESS, FAILED };
    enum class eSDKType { CrossPromo, ThirdParty };

    /// Once for each key.
    template <class T>
    static void RegisterService(const std::string& moduleKey) {
        Register(moduleKey, []() -> std::unique_ptr<AdWrapper> { return std::make_unique<T>(); });
    }
    template <class T>
    static bool IsInitialized() {
        return IsInitialized(
            [](const AdWrapper& service) { return dynamic_cast<const T*>(&service) != nullptr; });
    }

    AdWrapperConfiguration* GetConfiguration() const { return m_Configuration.Get(); }
    bool IsInitialized() const { return m_IsInitialized; }
    bool IsUpdatedFromServer() const { return m_IsUpdatedFromServer; }
    const AdEntry& GetCachedAd() const { return m_CachedAd; }
    const Services::AdRewardInfo& GetAdRewardInfo() const { return m_RewardInfo; }
    bool IsSdkKeyValid() { return IsValidSDKKey(); }

    /// For services that have more to start than advertisements.
    bool IsAdFeaturesInitialized = false;

    /// Once the service's configuration has come. An override goes on when the base has initialised it.
    virtual void Initialize();
    virtual void CreateConfiguration();

    /// Doesn't check the rules.
    virtual void ShowAd(const std::string& location, float reward, const Callback& callback);
    virtual void ShowInterstitial(const std::string& location, const std::string& locationPrefix,
                                  float reward, int frequency, const Callback& callback, bool ignoreTimers);
    virtual eShowInterstitialResult CanShowInterstitial(const std::string& location,
                                                        const std::string& locationPrefix, int frequency,
                                                        bool ignoreTimers);
    /// Leaves in the list what may be shown.
    virtual eShowInterstitialResult CanShowInterstitial(const std::string& location,
                                                        const std::string& locationPrefix, AdEntries& ads,
                                                        int frequency, bool ignoreTimers);

    virtual LoadState IsRewardAdLoaded(const AdEntry&) { return false; }
    virtual LoadState IsInterstitialLoaded(const AdEntry&) { return false; }
    virtual LoadState IsVideoAdLoaded(const AdEntry&) { return false; }
    virtual LoadState IsHubButtonAdLoaded(const AdEntry&) { return false; }
    // By the service's own name for an advertisement.
    virtual LoadState IsRewardAdLoaded(const std::string& /*adUnit*/) { return {}; }
    virtual LoadState IsInterstitialLoaded(const std::string& /*adUnit*/) { return {}; }
    /// Whether everything in the list is prepared.
    LoadState CheckAdLoadStatus(const AdEntries& sortedAds);

    /// Whether it shows other makers' advertisements.
    virtual bool IsAdsSDK() { return true; }
    virtual eSDKType GetSDKType() { return IsAdsSDK() ? eSDKType::ThirdParty : eSDKType::CrossPromo; }

    /// Prepares all that the service has.
    void PreloadService(const Callback& callback);
    void PreloadAdvertisement(const std::string& location, int frequency, const Callback& callback);
    void PreLoadAdvertisement(const std::string& location, int frequency, const Callback& callback) {
        PreloadAdvertisement(location, frequency, callback);
    }
    /// Prepares everything anew, and remembers how that went for each entry.
    virtual void RefreshCache();

    // Advertisements with a reward are limited for each day.

    void UpdateMaxAdsTimeStamp(AdConfig::AdType adType);
    static bool MaxAdsPerDayShown(const AdEntries& sortedAds);

    /// Makes the handler of one request, unless there is one.
    virtual void CreateInstance() {}
    /// None when the service makes none.
    AdHandler* GetCurrentInstance();
    void CleanHandlerInstance() { m_CurrentAdHandler = nullptr; }
    /// Ends the current request as a success after a while.
    void TriggerTimedCleanUp();
    virtual void LoadMasterKey();

protected:
    /// None when the service has no configuration.
    virtual AdWrapperConfiguration* GetWrapperConfiguration() { return nullptr; }
    virtual bool IsValidSDKKey() { return false; }
    virtual void OnWrapperLoaded();
    virtual void OnResponseReceivedFromServer(Vexly::Configurations::DynamicConfiguration&);
    void SetInitComplete();

    /// The handler outlives the screen that asked for it.
    template <class T>
    AdHandler& GetHandlerInstance() {
        if (!m_CurrentAdHandler) {
            auto& object = Engine::SceneObject::Create(GetHandlerName());
            Engine::Scenes::KeepAcrossScenes(object);
            m_CurrentAdHandler = object.Add<T>();
        }
        return *m_CurrentAdHandler;
    }

    virtual eShowInterstitialResult ServiceRules(eShowInterstitialResult previousResult, bool ignoreTimer);
    /// Stops at the first rule that leaves nothing.
    virtual eShowInterstitialResult LocationRules(eShowInterstitialResult previousResult,
                                                  const std::string& location,
                                                  const std::string& locationPrefix, AdEntries& ads,
                                                  int frequency);
    virtual bool TimerCheck(const AdEntry& ad);
    virtual bool FrequencyCheck(const AdEntry& ad, int attemptFrequency);

    virtual void HandlePreloadAdvertisement(const AdEntries& sortedAds, const Callback& callback);
    virtual void HandleAd(const AdEntries& sortedAds, const Callback& callback);
    virtual void LoadAdIdsForCache();

private:
    static void Register(const std::string& moduleKey, std::unique_ptr<AdWrapper> (*make)());
    static bool IsInitialized(bool (*isMeant)(const AdWrapper&));

    bool IsEnabled() const { return m_Configuration && m_Configuration->Enabled; }
    bool CanPreload() const;
    AdEntries GetAds(const std::string& location) const;
    bool IsConditionalLocationShown() const;
    void Show(AdEntries ads, float reward, const Callback& callback);
    void CreateHandler();
    std::string GetHandlerName() const;

    void OnCacheSuccess(const AdEntry& cachedAdEntry) { m_CachedAd = cachedAdEntry; }
    void OnCacheRefreshCompleted(const AdEntry& entry, eCacheStatus status);
    void OnInternetStatusChanged(bool isReachable);

    std::string m_ModuleKey = "AdWrapper";
    Engine::Ref<AdHandler> m_CurrentAdHandler;
    Engine::Ref<AdWrapperConfiguration> m_Configuration;
    /// Unix time of the last request at each location.
    std::map<std::string, double> m_LocationTimer;
    double m_InitializationTime = 0;
    bool m_IsFirstLaunch = true;
    bool m_IsInitialized = false;
    bool m_IsUpdatedFromServer = false;
    std::vector<std::pair<AdEntry, eCacheStatus>> m_CacheMap;
    std::unique_ptr<Security::MasterKey> m_MasterKey;
    AdEntry m_CachedAd;
    Services::AdRewardInfo m_RewardInfo;
};

constexpr auto EnumNames(AdWrapper::eSDKType) {
    using enum AdWrapper::eSDKType;
    return std::to_array<Engine::EnumName<AdWrapper::eSDKType>>(
        {{CrossPromo, "CrossPromo"}, {ThirdParty, "ThirdParty"}});
}

}  // namespace Vexly::Advertising
