#pragma once

#include <string>

#include "core/analytics/TelemetryEvent.h"
#include "engine/base/Value.h"

namespace Vexly::Analytics::TimedEvents {

/// How long an event has lasted so far, in real seconds.
class TelemetryTimer {
public:
    static constexpr const char* EventIdKey = "EVENT_ID";

    explicit TelemetryTimer(std::string eventName) : EventName(std::move(eventName)) {}
    static TelemetryTimer FromTable(const std::string& eventName, const Engine::TablePtr& table);

    std::string EventName;
    std::string EventId;
    TelemetryParameters Parameters;
    float AccumulatedTime = 0;
    /// Whether it stands still during the game's pause.
    bool IsHandlingPauseManager = false;

    bool IsStarted() const { return _isStarted; }
    void Start() { _isStarted = true; }
    void Stop() { _isStarted = false; }
    /// To be called once a frame. A frame of more than a second isn't counted: nobody watched.
    void Update();

    Engine::TablePtr ToTable() const;
    /// "level: 3; result: Won", without the event's id.
    std::string GetParametersString() const;

private:
    bool _isStarted = false;
};

/// "level: 3, result: Won"
std::string Join(const TelemetryParameters& parameters, const std::string& separator);

}  // namespace Vexly::Analytics::TimedEvents
