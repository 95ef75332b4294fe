/*
 * Adds up the frame times of a running event and turns the timer into a table and back for saving.
 * Update does the adding between Start and Stop; ToTable and FromTable carry name, time, id and
 * parameters over to another run. Whether the timer was running isn't saved, so a restored one
 * stands still until Start.
 */
#include "core/analytics/timed_events/TelemetryTimer.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/extensions/IDictionaryExtensions.h"
#include "core/json/VexlyJson.h"
#include "core/pausing/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/culture/Numbers.h"

namespace Vexly::Analytics::TimedEvents {

using Vexly::Extensions::GetValue;
namespace Numbers = Engine::Numbers;

void TelemetryTimer::Update() {
    if (!_isStarted || (IsHandlingPauseManager && Pausing::PauseManager::GetInstance().IsPaused())) return;
    float delta = Engine::Time::UnscaledDelta();
    if (delta <= 1) {
        AccumulatedTime += delta;
        return;
    }
    // AccumulatedTime stays as it was: frames of 0.5, 3 and 0.25 seconds add up to 0.75, and the 3
    // is just logged.
    VexlyTelemetry::LogEvent("DEBUG.Timer.DeltaTime", {{"AccumulatedTime", Numbers::General(AccumulatedTime)},
                                                       {"UnscaledDeltaTime", Numbers::General(delta)},
                                                       {"EventName", EventName}});
}

Engine::TablePtr TelemetryTimer::ToTable() const {
    return Engine::MakeTable({{"EVENT_NAME", EventName},
                              {"ACCUMULATED_TIME", AccumulatedTime},
                              {"PARAMETERS_JSON", Json::VexlyJsonExtensions::ToJson(Parameters)},
                              {EventIdKey, EventId}});
}

TelemetryTimer TelemetryTimer::FromTable(const std::string& eventName, const Engine::TablePtr& table) {
    // A table without a name takes the one that the caller passes.
    TelemetryTimer timer(GetValue<std::string>(table, "EVENT_NAME", eventName));
    timer.AccumulatedTime = GetValue(table, "ACCUMULATED_TIME", 0.0f);
    timer.EventId = GetValue(table, EventIdKey, "");
    auto parameters = Json::VexlyJsonExtensions::HashtableFromJson(GetValue(table, "PARAMETERS_JSON", ""));
    for (const auto& [key, value] : *parameters) {
        // Parameters are text; a value of another type is dropped.
        if (auto text = value.As<std::string>()) timer.Parameters[key] = *text;
    }
    return timer;
}

std::string TelemetryTimer::GetParametersString() const {
    // A copy, since the id has to stay in Parameters for saving.
    TelemetryParameters shown = Parameters;
    shown.erase(EventIdKey);
    return Join(shown, "; ");
}

std::string Join(const TelemetryParameters& parameters, const std::string& separator) {
    std::string text;
    for (const auto& [key, value] : parameters) text += (text.empty() ? "" : separator) + key + ": " + value;
    return text;
}

}  // namespace Vexly::Analytics::TimedEvents
