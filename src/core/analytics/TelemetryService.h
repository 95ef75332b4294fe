#pragma once

#include <deque>
#include <optional>
#include <string>

#include "core/analytics/TelemetryEvent.h"
#include "engine/base/Ref.h"

namespace Vexly::Analytics::Services {

/// One place to which telemetry goes. Until it says that it is ready, by LogInitEvents, the first events wait
/// for it.
class TelemetryService : public Engine::Tracked {
public:
    /// For the dates in events and properties.
    static constexpr const char* DateFormat = "%d/%m/%Y";
    static constexpr std::size_t QueueLength = 20;

    bool IsEnabled() const { return _isEnabled; }
    virtual void SetEnabled(bool isEnabled) { _isEnabled = isEnabled; }
    /// True until the service is ready: events wait in its queue until then.
    bool CanQueueEvents() const { return _queuedEvents.has_value(); }

    virtual std::string GetName() const = 0;
    /// The manager calls this when the service is added. What the service saves begins with the key and its
    /// name.
    virtual void Initialize(const std::string& saveManagerKey);
    /// An event too many is dropped, and so is every one after the service was ready.
    virtual void QueueEvent(const std::string& eventName, const TelemetryParameters& parameters);
    /// Sends what has waited, and whatever has to be told once: the first launch, the installation, trouble
    /// with saving. May be called again.
    virtual void LogInitEvents();

    virtual bool CanLogEvent(const std::string& eventName) = 0;
    virtual void LogEvent(const std::string& eventName, const TelemetryParameters& parameters) = 0;
    virtual void StartTimedEvent(const std::string& eventName, const TelemetryParameters& parameters) = 0;
    virtual void EndTimedEvent(const std::string& eventName, const TelemetryParameters& parameters) = 0;

    virtual void SetUserProperty(const std::string& key, const std::string& value) = 0;
    virtual void RemoveUserProperty(const std::string& key) = 0;
    virtual void AddUserProperty(const std::string& key, const TelemetryParameters& parameters) = 0;
    virtual void AppendUserProperty(const std::string& key, const TelemetryParameters& parameters) = 0;
    /// Sends the values that SetUserProperty has brought.
    virtual void UpdateUserProperties() = 0;

protected:
    bool IsInitialized() const { return !_saveManagerKey.empty(); }
    const std::string& GetSaveManagerKey() const { return _saveManagerKey; }

private:
    struct QueuedEvent {
        std::string eventName;
        TelemetryParameters parameters;
    };

    void LogPendingEventsAndFlush();
    void OnSaveManagerEventQueued();

    bool _isEnabled = true;
    std::string _saveManagerKey;
    std::optional<std::deque<QueuedEvent>> _queuedEvents{std::in_place};
};

}  // namespace Vexly::Analytics::Services
