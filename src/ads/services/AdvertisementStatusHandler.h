#pragma once

#include "ads/helper/AdServiceRegistry.h"

namespace Vexly::Advertising::Services {

/// Reaches the channels of all services that are registered at that moment.
class AdvertisementStatusHandler {
public:
    /// No handler is there twice.
    template <class T, class Base>
    static void RegisterAdvertisementCallbacks(T* target, void (Base::*operation)(AdStatusListener&)) {
        for (AdService* service : Helpers::AdServiceRegistry::GetRegisteredServices())
            service->Listener.OnAdStatusReceived.AddOnce(target, operation);
    }
    template <class T, class Base>
    static void UnRegisterAdvertisementCallbacks(T* target, void (Base::*operation)(AdStatusListener&)) {
        for (AdService* service : Helpers::AdServiceRegistry::GetRegisteredServices())
            service->Listener.OnAdStatusReceived.Remove(target, operation);
    }
    static void StopAdvertisementTimerForAllServices();

    /// Whether anything was shown there in this run, by whomever: the services share one list.
    static bool CheckIfLocationWasServed(const std::string& location, const AdService& service);
    /// The same, as long as the list is empty or names the first registered service.
    static bool DidShowAdAtLocation(const std::string& location,
                                    const std::vector<std::string>& servicesToCheck);
    /// Notes, and tells, the place where an advertisement is being shown.
    static const std::string& AddServedLocation();
};

}  // namespace Vexly::Advertising::Services
