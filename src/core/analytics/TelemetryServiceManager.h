#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "core/analytics/TelemetryService.h"
#include "core/analytics/UserProperties.h"
#include "engine/base/Event.h"
#include "engine/objects/Types.h"

namespace Vexly::Analytics::Services {

/// All telemetry services, and what is known about the player. Every service hears of user properties and
/// timed events; single events go to the active ones, which the telemetry configuration names.
class TelemetryServiceManager {
public:
    using ServiceList = std::vector<std::shared_ptr<TelemetryService>>;

    /// Stands at the end of every service's type name; a configuration may leave it out.
    static constexpr std::string_view TelemetryServiceSuffix = "TelemetryService";

    static inline Engine::Event<TelemetryService&> ServiceAdded;

    /// There is one service of each type; a new one replaces it.
    template <class T>
    static void Add(std::shared_ptr<T> service) {
        Add(Engine::FullTypeName(typeid(T)), std::move(service));
    }
    template <class T>
    static std::shared_ptr<T> GetService() {
        return std::dynamic_pointer_cast<T>(FindService(Engine::FullTypeName(typeid(T))));
    }
    template <class T>
    static void DestroyService() {
        RemoveService(Engine::FullTypeName(typeid(T)));
    }

    /// Only the services that are active.
    static ServiceList GetListOfServices() { return s_activeServices; }
    static void UpdateActiveServices(const std::vector<std::string>& activeServices, bool useAllServices);

    /// Before there is any service, nobody but the manager can keep an event. The first service gets it.
    static bool HasServices() { return !s_services.empty(); }
    static void KeepForFirstService(const std::string& eventName, const TelemetryParameters& parameters);

    static void StartTimedEvent(const std::string& eventName, const TelemetryParameters& parameters);
    static void EndTimedEvent(const std::string& eventName, const TelemetryParameters& parameters);

    // The letter case of a property's key doesn't count. Every change sends all properties again.

    static TelemetryParameters GetUserProperties() { return s_userProperties.GetUserProperties(); }
    static std::optional<std::string> GetUserProperty(const std::string& key);
    static void SetUserProperty(const std::string& key, std::optional<std::string> value);
    static void SetUserProperty(const std::string& key, std::function<std::string()> value);
    static void SetUserProperties(const TelemetryParameters& properties);
    static void RemoveUserProperty(const std::string& key);
    static void UpdateUserProperties();

    // For the active services alone, which do with the key what they can.

    static void AddUserProperty(const std::string& key, const TelemetryParameters& parameters);
    static void AppendUserProperty(const std::string& key, const TelemetryParameters& parameters);

private:
    struct Entry {
        std::string typeName;
        std::shared_ptr<TelemetryService> service;
    };

    static void Add(const std::string& typeName, std::shared_ptr<TelemetryService> service);
    static std::shared_ptr<TelemetryService> FindService(std::string_view typeName);
    static void RemoveService(std::string_view typeName);
    static void Activate(const std::shared_ptr<TelemetryService>& service);
    static ServiceList GetAllServices();

    static inline std::vector<Entry> s_services;
    static inline ServiceList s_activeServices;
    static inline std::vector<std::string> s_activeServiceNames;
    static inline bool s_useAllServices = true;
    static inline std::vector<std::pair<std::string, TelemetryParameters>> s_firstEvents;
    static inline Properties::UserProperties s_userProperties;
};

}  // namespace Vexly::Analytics::Services
