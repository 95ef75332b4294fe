/*
 * Keeps timers by name, counts the running ones up frame by frame and reports them through
 * OnEventEnded. An event goes from StartTimedEvent through OnFrame to EndTimedEvent, which drops
 * it, keeps it for a later start or passes it to FlushTimedEvent. The timers are also saved at
 * intervals and on removal, along with a hash; FlushSavedTimers loads what is left and reports it.
 * Reporting may change _timers, so the loops that flush go over copies.
 */
#include "core/analytics/timed_events/TimedEventsManager.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "core/json/VexlyJson.h"
#include "core/pausing/PauseManager.h"
#include "core/projects/DeploymentSettings.h"
#include "core/saving/SaveManager.h"
#include "core/utilities/UpdateRunner.h"
#include "engine/base/Clock.h"
#include "engine/base/Time.h"
#include "engine/crypto/Digest.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"

namespace Vexly::Analytics::TimedEvents {

using Debugging::Devevid;
using Engine::Unicode::ToUpper;
using Saving::SaveManager;

namespace {

std::string GetMd5HashString(const std::string& text) {
    return Engine::ToHex(Engine::Digest(Engine::DigestKind::Md5, text));
}

std::string GetValidationHash(const std::string& savedText) {
    // The identifier is part of the hash, so text saved by another application doesn't pass.
    return GetMd5HashString(Engine::Application::Identifier + savedText);
}

std::string MakeSessionId() {
    // In units of 100 nanoseconds since the year 1.
    auto sinceYear1 = Engine::Clock::LocalNow() - std::chrono::sys_days(std::chrono::year(1) / 1 / 1);
    return GetMd5HashString(Engine::DeviceInfo::UniqueId + std::to_string(sinceYear1.count() * 10));
}

bool IsSavedAtOnce() {
    const std::string& product = Projects::DeploymentSettings::Get().TimedEventsSavedAtOnceProduct;
    // The test for empty matters: an empty text would be found in any identifier.
    return !product.empty() &&
           ToUpper(Engine::Application::Identifier).find(ToUpper(product)) != std::string::npos;
}

}  // namespace

// Logger is declared before _saveManagerKey and so is made first, while the key hasn't been moved
// from yet. It also has to listen before FlushSavedTimers, or it would miss what the last run
// left.
TimedEventsManager::TimedEventsManager(std::string saveManagerKey)
    : Logger(saveManagerKey), _saveManagerKey(std::move(saveManagerKey)), _sessionId(MakeSessionId()) {
    Utilities::UpdateRunner::CreateInstance();
    Utilities::UpdateRunner::UpdateCallback.Add(this, &TimedEventsManager::OnFrame);
    OnEventEnded.Add(&Logger, &TimedEventsLogger::LogEvent);
    FlushSavedTimers();
}

void TimedEventsManager::StartTimedEvent(const std::string& eventName, TelemetryParameters parameters) {
    if (eventName.empty()) return;
    // With a FlushThreshold of 10, an event at 4 seconds stays in _timers and resumes at 4; one at
    // 12 is reported and removed, so a new one begins at 0.
    EndTimedEvent(eventName);
    auto [place, isNew] = _timers.try_emplace(eventName, eventName);
    TelemetryTimer& timer = place->second;
    timer.Start();
    // A resumed event keeps its first id and parameters; the new ones are ignored.
    if (!isNew)
        return LogDebug(R"(Resumed timed event "{0}" ({1:N6})...)", {eventName, timer.AccumulatedTime});
    timer.EventId = parameters[TelemetryTimer::EventIdKey] = MakeEventId();
    timer.Parameters = std::move(parameters);
    LogDebug(R"(Started timed event "{0}" ({1}))", {eventName, Join(timer.Parameters, ", ")});
}

void TimedEventsManager::EndTimedEvent(const std::string& eventName) {
    auto place = _timers.find(eventName);
    if (place == _timers.end()) return;
    // Before the flush, since FlushTimedEvent removes a stopped timer but lets a running one go
    // on.
    place->second.Stop();
    float time = place->second.AccumulatedTime;
    int cutoff = VexlyTelemetry::GetTimerCutoffThreshold();
    // The cutoff comes first and drops the event unreported. A time equal to the cutoff isn't over
    // it.
    if (time > static_cast<float>(cutoff)) {
        RemoveTimedEvent(eventName);
        Devevid::LogError(
            "TimedEventsManager",
            Engine::Format("Removed timed event {0} (over cutoff: {1} / {2}).", {eventName, time, cutoff}));
    } else if (time < FlushThreshold) {
        LogDebug(R"(Ended timed event "{0}" without flush (below threshold: {1:N6} / {2:N6}).)",
                 {eventName, time, FlushThreshold});
    } else {
        FlushTimedEvent(eventName);
        LogDebug(R"(Ended timed event "{0}" ({1:N6}).)", {eventName, time});
    }
}

void TimedEventsManager::FlushTimedEvent(const std::string& eventName) {
    auto place = _timers.find(eventName);
    if (place == _timers.end()) return;
    // Whoever hears of it may start or remove events.
    TelemetryTimer reported = place->second;
    // Done before the report: otherwise what a listener does to this event would be undone
    // afterwards.
    if (reported.IsStarted())
        place->second.AccumulatedTime = 0;
    else
        RemoveTimedEvent(reported.EventName);
    OnEventEnded(reported);
    LogDebug(R"(Flushed timed event "{0}" ({1:N6}).)", {reported.EventName, reported.AccumulatedTime});
}

void TimedEventsManager::RemoveTimedEvent(const std::string& eventName) {
    // At once, or the next flush would report it from its saved copy.
    if (_timers.erase(eventName) > 0) SaveTimers();
}

void TimedEventsManager::ClearTimers() {
    _timers.clear();
    SaveTimers();
}

void TimedEventsManager::FlushSavedTimers() {
    // Where both have the name, merge keeps the timer in memory, so its time isn't reported again
    // from the saved copy.
    _timers.merge(LoadTimers());
    if (!_timers.empty()) LogDebug("Flushing {0} timed events...", {static_cast<int>(_timers.size())});
    for (const auto& [eventName, timer] : Timers(_timers)) FlushTimedEvent(eventName);
    // The flush set running timers to 0 in memory; this brings the saved copy up to date.
    SaveTimers();
}

void TimedEventsManager::OnFrame() {
    // Saving goes on during a pause. An AutoSaveInterval of 0 saves every frame. Both intervals
    // run on game time, while the timers count real time.
    _autoSaveTimer += Engine::Time::Delta();
    if (_autoSaveTimer >= AutoSaveInterval) {
        _autoSaveTimer = 0;
        SaveTimers();
    }
    if (IsPaused || (IsHandlingPauseManager && Pausing::PauseManager::GetInstance().IsPaused())) return;
    if (AutoFlushInterval > 0) {
        _autoFlushTimer += Engine::Time::Delta();
        if (_autoFlushTimer >= AutoFlushInterval) {
            _autoFlushTimer = 0;
            FlushSavedTimers();
        }
    }
    UpdateTimers();
}

void TimedEventsManager::UpdateTimers() {
    std::vector<std::string> longEvents;
    for (auto& [eventName, timer] : _timers) {
        timer.Update();
        // Names are collected first, since a flush can change _timers under the loop.
        if (FlushThreshold > 0 && timer.AccumulatedTime > FlushThreshold) longEvents.push_back(eventName);
    }
    for (const std::string& eventName : longEvents) FlushTimedEvent(eventName);
}

void TimedEventsManager::SaveTimers() const {
    Engine::TablePtr table = Engine::MakeTable();
    for (const auto& [eventName, timer] : _timers) table->Set(eventName, timer.ToTable());
    std::string text = Json::VexlyJsonExtensions::ToJson(table);
    auto& saved = SaveManager::GetInstance();
    saved.Save(_saveManagerKey, text);
    // Text and hash belong together: LoadTimers throws the text away if the hash doesn't match.
    saved.Save(_saveManagerKey + "Validation", GetValidationHash(text));
    if (IsSavedAtOnce()) saved.Save();
    for (const auto& [eventName, timer] : _timers)
        LogDebug(R"(Saved timed event "{0}" ({1:N6}).)", {eventName, timer.AccumulatedTime});
    if (!_timers.empty()) LogDebug("Saved {0} timed events.", {static_cast<int>(_timers.size())});
}

TimedEventsManager::Timers TimedEventsManager::LoadTimers() {
    auto& saved = SaveManager::GetInstance();
    saved.Load();
    std::string text = saved.Load(_saveManagerKey, "");
    if (text.empty()) return {};
    // Just the saved hash is put in capitals, so the comparison relies on capitals from ToHex.
    if (ToUpper(saved.Load(_saveManagerKey + "Validation", "")) != GetValidationHash(text)) {
        LogDebug("Failed to load timed events.", {});
        VexlyTelemetry::LogDebug("Failed to load timed events. Invalid hash.");
        OnLoadValidationFailed();
        return {};
    }
    Timers timers;
    Engine::TablePtr events = Json::VexlyJsonExtensions::HashtableFromJson(text);
    for (const auto& [eventName, value] : *events) {
        auto table = value.As<Engine::TablePtr>();
        // An entry that isn't a table is passed over; the others still load.
        if (!table) continue;
        auto& timer =
            timers.try_emplace(eventName, TelemetryTimer::FromTable(eventName, *table)).first->second;
        LogDebug(R"(Loaded timed event "{0}" ({1:N6}).)", {eventName, timer.AccumulatedTime});
    }
    if (!timers.empty()) LogDebug("Loaded {0} timed events.", {static_cast<int>(timers.size())});
    return timers;
}

std::string TimedEventsManager::MakeEventId() {
    // The number starts at 0 with each manager; the session id, made from device and moment, tells
    // them apart.
    return _sessionId + "_" + std::to_string(_eventCount++);
}

void TimedEventsManager::LogDebug(std::string_view format,
                                  std::initializer_list<Engine::Value> values) const {
    if (IsDebugEnabled)
        Devevid::Log("TimedEventsManager", "[" + _saveManagerKey + "] " + Engine::Format(format, values));
}

}  // namespace Vexly::Analytics::TimedEvents
