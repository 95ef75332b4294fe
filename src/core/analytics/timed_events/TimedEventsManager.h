#pragma once

#include <initializer_list>
#include <map>
#include <string>
#include <string_view>

#include "core/analytics/timed_events/TimedEventsLogger.h"
#include "engine/base/Event.h"

namespace Vexly::Analytics::TimedEvents {

/// Measures how long named events last, also across runs: what an earlier run has left is reported by the
/// next manager of the same key. What becomes of a reported event is up to those who listen.
class TimedEventsManager : public Engine::Tracked {
public:
    static constexpr const char* DefaultSaveManagerKey = "TimedTelemetryEvents";

    explicit TimedEventsManager(std::string saveManagerKey = DefaultSaveManagerKey);

    Engine::Event<const TelemetryTimer&> OnEventEnded;
    /// Somebody has changed the saved events. They are dropped.
    Engine::Event<> OnLoadValidationFailed;
    TimedEventsLogger Logger;

    bool IsDebugEnabled = false;
    bool IsPaused = false;
    /// Whether all events stand still during the game's pause.
    bool IsHandlingPauseManager = false;
    /// Seconds of game time after which all events are reported so far; 0 never does.
    float AutoFlushInterval = 0;
    float AutoSaveInterval = 5;
    /// Shorter events go on when they start again, longer ones are reported piece by piece; 0 does neither.
    float FlushThreshold = 0;

    /// An event of the same name that is still running ends first.
    void StartTimedEvent(const std::string& eventName, TelemetryParameters parameters = {});
    void EndTimedEvent(const std::string& eventName);
    /// Reports the event. If it goes on, it begins again at 0.
    void FlushTimedEvent(const std::string& eventName);
    /// Ends the event without reporting it.
    void RemoveTimedEvent(const std::string& eventName);
    void ClearTimers();
    /// Reports everything, also what is saved.
    void FlushSavedTimers();

private:
    using Timers = std::map<std::string, TelemetryTimer>;

    void OnFrame();
    void UpdateTimers();
    void SaveTimers() const;
    Timers LoadTimers();
    std::string MakeEventId();
    void LogDebug(std::string_view format, std::initializer_list<Engine::Value> values) const;

    const std::string _saveManagerKey;
    const std::string _sessionId;
    int _eventCount = 0;
    Timers _timers;
    float _autoFlushTimer = 0;
    float _autoSaveTimer = 0;
};

}  // namespace Vexly::Analytics::TimedEvents
