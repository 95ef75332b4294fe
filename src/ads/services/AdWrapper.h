#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "ads/security/MasterKey.h"
#include "ads/services/AdRewardInfo.h"
#include "ads/services/AdRules.h"
#include "engine/objects/Scene.h"

namespace Vexly::Advertising {

class AdHandler;

/// One advertisement service, which prepares and shows what it has. A service derives from it, names its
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
class AdWrapper : public AdRules {
public:
    /// Called once, with whether it worked.
    using Callback = std::function<void(bool)>;
    /// None when the service can't tell.
    using LoadState = std::optional<bool>;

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

    virtual LoadState IsRewardAdLoaded(const AdEntry&) { return false; }
    virtual LoadState IsInterstitialLoaded(const AdEntry&) { return false; }
    virtual LoadState IsVideoAdLoaded(const AdEntry&) { return false; }
    virtual LoadState IsHubButtonAdLoaded(const AdEntry&) { return false; }
    // By the service's own name for an advertisement.
    virtual LoadState IsRewardAdLoaded(const std::string& /*adUnit*/) { return {}; }
    virtual LoadState IsInterstitialLoaded(const std::string& /*adUnit*/) { return {}; }
    /// Whether everything in the list is prepared.
    LoadState CheckAdLoadStatus(const AdEntries& sortedAds);
    /// Whether something for the location can appear at once.
    bool IsPrepared(const std::string& location);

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

    virtual void HandlePreloadAdvertisement(const AdEntries& sortedAds, const Callback& callback);
    virtual void HandleAd(const AdEntries& sortedAds, const Callback& callback);
    virtual void LoadAdIdsForCache();

private:
    static void Register(const std::string& moduleKey, std::unique_ptr<AdWrapper> (*make)());
    static bool IsInitialized(bool (*isMeant)(const AdWrapper&));

    bool IsEnabled() const { return m_Configuration && m_Configuration->Enabled; }
    bool CanPreload() const;
    void Show(AdEntries ads, float reward, const Callback& callback);
    void CreateHandler();
    std::string GetHandlerName() const;

    void OnCacheSuccess(const AdEntry& cachedAdEntry) { m_CachedAd = cachedAdEntry; }
    void OnCacheRefreshCompleted(const AdEntry& entry, eCacheStatus status);
    void OnInternetStatusChanged(bool isReachable);

    Engine::Ref<AdHandler> m_CurrentAdHandler;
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
