#pragma once

#include "ads/services/AdService.h"

namespace Vexly::Advertising::Helpers {

/// The advertisement services of the program.
class AdServiceRegistry {
public:
    using AdService = Services::AdService;

    /// All listed services are ready. May come more than once.
    static inline Engine::Event<> AdvertisementsReady;

    static bool CanRegisterService(std::string_view serviceName) {
        return !GetAdServiceFromName(serviceName);
    }
    /// Replaces a service that is registered under the same name.
    static void RegisterAdvertisement(std::unique_ptr<AdWrapper> advertisement,
                                      const std::string& serviceName);
    /// None when there is no such service.
    static AdService* GetAdServiceFromName(std::string_view serviceName);
    static std::vector<AdService*> GetRegisteredServices();
    template <class T>
    static T* GetAdWrapper() {
        for (AdService* service : GetRegisteredServices()) {
            if (T* found = dynamic_cast<T*>(service->Advertisement.get())) return found;
        }
        return nullptr;
    }
    static bool HasAdServicesInRegistry() { return !GetRegisteredServices().empty(); }
    /// Whether anybody may show other makers' advertisements.
    static bool IsUsing3rdPartySDK();
    static bool IsUsingAdsSDKs(bool /*includeEnabled*/) { return IsUsing3rdPartySDK(); }
    /// The one that showed the last advertisement, or none.
    static AdService* GetLastSuccessfulAdService();

    /// Those that the server lists, once it has done so.
    static void InitializeServices();
    /// What a service that has become ready reports.
    static void UpdateReadyStatus();

    /// Whether an advertisement for the location can appear at once, without anybody waiting for it.
    static bool IsPrepared(const std::string& location);
    static void PreloadAllServices();
    /// Nothing without a service.
    static void PreloadService(AdService* service, const AdWrapper::Callback& callback);
    /// In any case of letters.
    static void PreloadService(const std::string& serviceName, const AdWrapper::Callback& callback);
    /// Nothing while a request is being worked on.
    static void RefreshCache();
    static bool IsCacheRefreshing();

private:
    /// Registered and listed by the server.
    static std::vector<AdService*> GetListedServices();
    /// Listed services that are also switched on.
    static std::vector<AdService*> GetActiveServices();
};

}  // namespace Vexly::Advertising::Helpers
