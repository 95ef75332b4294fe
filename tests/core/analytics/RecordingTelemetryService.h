/*
 * Keeps in memory what a telemetry service is told, so that tests can compare it as text. Events,
 * starts and ends of timers and added or appended properties become lines of one list in the order
 * of their arrival, whereas set and removed properties change a map and updates are just counted.
 */
#pragma once

#include <vector>

#include "core/analytics/TelemetryServiceManager.h"

namespace Vexly::Analytics::Services {

/// Writes down what reaches it: "Won result=3".
class RecordingTelemetryService : public TelemetryService {
public:
    std::string GetName() const override { return "Recording"; }
    // Turns down a single name, which gives tests an event that must not arrive.
    bool CanLogEvent(const std::string& eventName) override { return eventName != "Refused"; }
    void LogEvent(const std::string& name, const TelemetryParameters& parameters) override {
        Note(name, parameters);
    }
    void StartTimedEvent(const std::string& name, const TelemetryParameters& parameters) override {
        Note("start " + name, parameters);
    }
    void EndTimedEvent(const std::string& name, const TelemetryParameters& parameters) override {
        Note("end " + name, parameters);
    }
    void SetUserProperty(const std::string& key, const std::string& value) override {
        Properties[key] = value;
    }
    void RemoveUserProperty(const std::string& key) override { Properties.erase(key); }
    void AddUserProperty(const std::string& key, const TelemetryParameters& parameters) override {
        Note("add " + key, parameters);
    }
    void AppendUserProperty(const std::string& key, const TelemetryParameters& parameters) override {
        Note("append " + key, parameters);
    }
    void UpdateUserProperties() override { ++Updates; }

    // Leaves an empty list behind, so the next call returns just what came in between.
    std::vector<std::string> TakeEvents() { return std::exchange(_events, {}); }

    TelemetryParameters Properties;
    int Updates = 0;

private:
    // The name is taken by value because the parameters are appended to it; without parameters the
    // line is the bare name.
    void Note(std::string event, const TelemetryParameters& parameters) {
        for (const auto& [key, value] : parameters) event += " " + key + "=" + value;
        _events.push_back(event);
    }

    std::vector<std::string> _events;
};

}  // namespace Vexly::Analytics::Services
