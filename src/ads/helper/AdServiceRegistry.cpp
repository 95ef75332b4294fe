/*
 * Finds the services that AdEngine owns and passes work on to them. The lists narrow step by step:
 * registered, then also named in the configuration, then also enabled. InitializeServices starts
 * the listed ones once the server has answered, and UpdateReadyStatus announces readiness when
 * none of them is pending. The plain pointers handed out end with their service, which registering
 * the same name again replaces.
 */
#include "ads/helper/AdServiceRegistry.h"

#include "ads/configurations/TextLists.h"
#include "ads/helper/AdvertisementHelper.h"
#include "ads/timing/TimedAdService.h"

namespace Vexly::Advertising::Helpers {

using Services::AdService;

void AdServiceRegistry::RegisterAdvertisement(std::unique_ptr<AdWrapper> advertisement,
                                              const std::string& serviceName) {
    auto& services = AdEngine::Get().Registered;
    auto service = std::make_unique<AdService>(std::move(advertisement), serviceName);
    auto known = std::ranges::find(services, serviceName, &AdService::ServiceName);
    // A known name keeps its place in the order, but the old service and its listener's state are
    // gone.
    if (known == services.end())
        services.push_back(std::move(service));
    else
        *known = std::move(service);
}

AdService* AdServiceRegistry::GetAdServiceFromName(std::string_view serviceName) {
    for (const auto& service : AdEngine::Get().Registered) {
        // Capitals matter here, which is why PreloadService raises the name it is given first.
        if (service->ServiceName == serviceName) return service.get();
    }
    return nullptr;
}

std::vector<AdService*> AdServiceRegistry::GetRegisteredServices() {
    std::vector<AdService*> services;
    for (const auto& service : AdEngine::Get().Registered) services.push_back(service.get());
    return services;
}

std::vector<AdService*> AdServiceRegistry::GetListedServices() {
    auto services = GetRegisteredServices();
    const auto& listed = AdvertisementHelper::GetConfiguration().AdServices;
    // What remains keeps the order of registration: with A, B, C registered and C, A listed, the
    // result is A, C.
    std::erase_if(services, [&](const AdService* service) {
        return !Configurations::Contains(listed, service->ServiceName);
    });
    return services;
}

std::vector<AdService*> AdServiceRegistry::GetActiveServices() {
    auto services = GetListedServices();
    std::erase_if(services, [](const AdService* service) {
        auto* configuration = service->Advertisement->GetConfiguration();
        // A service without a configuration counts as switched off.
        return !configuration || !configuration->Enabled;
    });
    return services;
}

bool AdServiceRegistry::IsUsing3rdPartySDK() {
    return std::ranges::any_of(GetRegisteredServices(),
                               [](const AdService* service) { return service->Advertisement->IsAdsSDK(); });
}

AdService* AdServiceRegistry::GetLastSuccessfulAdService() {
    for (AdService* service : GetRegisteredServices()) {
        // OnAdShown leaves the mark on one service at most, so the first one found is the only
        // one.
        if (service->Listener.DidSucceedLastAttempt) return service;
    }
    return nullptr;
}

void AdServiceRegistry::InitializeServices() {
    const auto& configuration = AdvertisementHelper::GetConfiguration();
    if (!configuration.DidReceiveServerResponse()) return;
    for (const std::string& name : configuration.AdServices) {
        AdService* service = GetAdServiceFromName(name);
        // Names without a service and services already initialized are passed over, so this can be
        // called again.
        if (service && !service->Advertisement->IsInitialized()) service->Advertisement->Initialize();
    }
}

void AdServiceRegistry::UpdateReadyStatus() {
    for (const AdService* service : GetListedServices()) {
        // One pending service holds back the announcement, so this has to be called again when it
        // is done. With no listed services, readiness is announced at once.
        if (!service->Advertisement->IsInitialized()) return;
    }
    AdvertisementsReady();
    Services::TimedAdService::Init();
}

bool AdServiceRegistry::IsPrepared(const std::string& location) {
    // While a service works on a request, nothing counts as prepared.
    return !AdvertisementHelper::GetCurrentProcessingAdService() &&
           std::ranges::any_of(GetActiveServices(), [&](const AdService* service) {
               return service->Advertisement->IsPrepared(location);
           });
}

void AdServiceRegistry::PreloadAllServices() {
    // Reaches unlisted and disabled services too, and nobody waits for the answers.
    for (AdService* service : GetRegisteredServices()) PreloadService(service, {});
}

void AdServiceRegistry::PreloadService(AdService* service, const AdWrapper::Callback& callback) {
    // Without a service the callback isn't called, so an unknown name brings no answer.
    if (service) service->Advertisement->PreloadService(callback);
}

void AdServiceRegistry::PreloadService(const std::string& serviceName, const AdWrapper::Callback& callback) {
    PreloadService(GetAdServiceFromName(Engine::Unicode::ToUpper(serviceName)), callback);
}

void AdServiceRegistry::RefreshCache() {
    if (AdvertisementHelper::GetCurrentProcessingAdService()) return;
    for (AdService* service : GetActiveServices()) {
        // Raises the mark and skips services that already had it, so none is asked again before
        // its mark is lowered.
        if (std::exchange(service->Listener.RefreshRequested, true)) continue;
        service->Advertisement->RefreshCache();
    }
}

bool AdServiceRegistry::IsCacheRefreshing() {
    return std::ranges::any_of(GetActiveServices(),
                               [](const AdService* service) { return service->Listener.RefreshRequested; });
}

}  // namespace Vexly::Advertising::Helpers
