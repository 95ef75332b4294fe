#pragma once

#include <map>
#include <string>

namespace Vexly::Analytics {

/// Texts by name. Whoever logs them formats numbers, flags ("True") and dates ("31/12/2026").
using TelemetryParameters = std::map<std::string, std::string>;

class TelemetryEvent {
public:
    /// A unique event replaces what its context has collected before it.
    explicit TelemetryEvent(std::string eventName, bool isUniqueEvent = false)
        : _eventName(std::move(eventName)), _isUniqueEvent(isUniqueEvent) {}

    const std::string& GetEventName() const { return _eventName; }
    bool IsUniqueEvent() const { return _isUniqueEvent; }
    const TelemetryParameters& GetParameters() const { return _parameters; }

    void AddParameter(const std::string& key, std::string value) { _parameters[key] = std::move(value); }
    void RemoveParameter(const std::string& key) { _parameters.erase(key); }
    void ClearParameters() { _parameters.clear(); }

private:
    std::string _eventName;
    bool _isUniqueEvent;
    TelemetryParameters _parameters;
};

}  // namespace Vexly::Analytics
