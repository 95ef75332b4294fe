/*
 * Keeps the telemetry services by type name, picks out the active ones, and passes on player
 * properties, timed events and the events that came before the first service. UpdateActiveServices
 * sets the choice of active services and Add applies the same choice to later ones, so the two may
 * come in either order. Property keys are stored in upper case, and a new service is sent all
 * properties as it is added. The state is static and has no lock of its own.
 */
#include "core/analytics/TelemetryServiceManager.h"

#include <algorithm>
#include <utility>

#include "engine/culture/Unicode.h"

namespace Vexly::Analytics::Services {

using Engine::Unicode::ToUpper;

namespace {

void SendProperties(TelemetryService& service, const TelemetryParameters& properties) {
    for (const auto& [key, value] : properties) service.SetUserProperty(key, value);
}

}  // namespace

void TelemetryServiceManager::Add(const std::string& typeName, std::shared_ptr<TelemetryService> service) {
    service->Initialize("VexlyTelemetryWrapper");
    // Taking out the old entry first keeps one entry for each type name. FindService stops at the
    // first match, so it would otherwise go on finding the replaced service.
    RemoveService(typeName);
    s_services.push_back({typeName, service});
    auto isNamed = [&](const std::string& name) { return typeName.ends_with(name); };
    const bool isActive = s_useAllServices || std::ranges::any_of(s_activeServiceNames, isNamed);
    if (isActive) Activate(service);
    // std::exchange empties the list before the first event is queued, so the kept events are
    // handed out once and a later service finds none.
    for (const auto& [name, parameters] : std::exchange(s_firstEvents, {})) {
        if (isActive) service->QueueEvent(name, parameters);
    }
    SendProperties(*service, GetUserProperties());
    // Raised last, so that listeners meet a service that is already registered and has its
    // properties.
    ServiceAdded(*service);
}

std::shared_ptr<TelemetryService> TelemetryServiceManager::FindService(std::string_view typeName) {
    auto entry = std::ranges::find(s_services, typeName, &Entry::typeName);
    return entry == s_services.end() ? nullptr : entry->service;
}

void TelemetryServiceManager::RemoveService(std::string_view typeName) {
    // This must come first, as FindService needs the entry that the next line erases. For an
    // unknown name it gives null, which matches no active service.
    std::erase(s_activeServices, FindService(typeName));
    std::erase_if(s_services, [&](const Entry& entry) { return entry.typeName == typeName; });
}

void TelemetryServiceManager::Activate(const std::shared_ptr<TelemetryService>& service) {
    // Configured names can overlap, as "Amplitude" and "AmplitudeTelemetryService" do. Without
    // this check such a service would stand in the list twice and get each event twice.
    if (std::ranges::find(s_activeServices, service) == s_activeServices.end())
        s_activeServices.push_back(service);
}

/// A list of its own: services may add others while they are called.
TelemetryServiceManager::ServiceList TelemetryServiceManager::GetAllServices() {
    ServiceList services;
    for (const Entry& entry : s_services) services.push_back(entry.service);
    return services;
}

void TelemetryServiceManager::UpdateActiveServices(const std::vector<std::string>& activeServices,
                                                   bool useAllServices) {
    s_useAllServices = useAllServices;
    s_activeServiceNames.clear();
    s_activeServices = useAllServices ? GetAllServices() : ServiceList();
    if (useAllServices) return;
    for (std::string name : activeServices) {
        // "Amplitude" becomes "AmplitudeTelemetryService", which matches a type name with that
        // ending, whatever stands before it. The completed name is also kept, for Add to compare
        // with.
        if (!name.ends_with(TelemetryServiceSuffix)) name += TelemetryServiceSuffix;
        s_activeServiceNames.push_back(name);
        for (const Entry& entry : s_services) {
            if (entry.typeName.ends_with(name)) Activate(entry.service);
        }
    }
}

void TelemetryServiceManager::KeepForFirstService(const std::string& eventName,
                                                  const TelemetryParameters& parameters) {
    // Once the list is full, new events are dropped and the earliest stay.
    if (s_firstEvents.size() < TelemetryService::QueueLength)
        s_firstEvents.emplace_back(eventName, parameters);
}

void TelemetryServiceManager::StartTimedEvent(const std::string& eventName,
                                              const TelemetryParameters& parameters) {
    for (const auto& service : GetAllServices()) service->StartTimedEvent(eventName, parameters);
}

void TelemetryServiceManager::EndTimedEvent(const std::string& eventName,
                                            const TelemetryParameters& parameters) {
    for (const auto& service : GetAllServices()) service->EndTimedEvent(eventName, parameters);
}

std::optional<std::string> TelemetryServiceManager::GetUserProperty(const std::string& key) {
    return s_userProperties.Get(ToUpper(key));
}

void TelemetryServiceManager::SetUserProperty(const std::string& key, std::optional<std::string> value) {
    s_userProperties.Set(ToUpper(key), std::move(value));
    UpdateUserProperties();
}

void TelemetryServiceManager::SetUserProperty(const std::string& key, std::function<std::string()> value) {
    s_userProperties.Set(ToUpper(key), std::move(value));
    UpdateUserProperties();
}

void TelemetryServiceManager::SetUserProperties(const TelemetryParameters& properties) {
    for (const auto& [key, value] : properties) s_userProperties.Set(ToUpper(key), value);
    UpdateUserProperties();
}

void TelemetryServiceManager::RemoveUserProperty(const std::string& key) {
    s_userProperties.Remove(ToUpper(key));
    // Sending the remaining properties again would not show that one is gone, so each service is
    // told directly, with the key in the upper case in which it was sent.
    for (const auto& service : GetAllServices()) service->RemoveUserProperty(ToUpper(key));
}

void TelemetryServiceManager::UpdateUserProperties() {
    if (s_services.empty()) return;
    // Collected once for the whole round, so a property's function isn't asked again for each
    // service and all of them get the same value.
    TelemetryParameters properties = GetUserProperties();
    for (const auto& service : GetAllServices()) {
        SendProperties(*service, properties);
        service->UpdateUserProperties();
    }
}

void TelemetryServiceManager::AddUserProperty(const std::string& key, const TelemetryParameters& parameters) {
    for (const auto& service : GetListOfServices()) service->AddUserProperty(key, parameters);
}

void TelemetryServiceManager::AppendUserProperty(const std::string& key,
                                                 const TelemetryParameters& parameters) {
    for (const auto& service : GetListOfServices()) service->AppendUserProperty(key, parameters);
}

}  // namespace Vexly::Analytics::Services
