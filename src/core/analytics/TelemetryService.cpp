/*
 * Holds the early events of a telemetry service until it is ready, then sends them, followed by
 * what has to be told once. The save manager remembers what has been told, and its own queued
 * events come last.
 */
#include "core/analytics/TelemetryService.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/ntp/ValidatedTime.h"
#include "core/saving/SaveManager.h"
#include "core/saving/SaveManagerTelemetry.h"

namespace Vexly::Analytics::Services {

using Saving::SaveManager;
using Saving::Analytics::SaveManagerTelemetry;

namespace {

std::string FormatToday() {
    return Engine::Clock::Format(Ntp::ValidatedTime::GetUtcTime(), TelemetryService::DateFormat);
}

void LogFirstLaunchEvent() {
    constexpr const char* name = SaveManagerTelemetry::FirstLaunchEvent;
    if (SaveManager::IsInstanceNull()) return;
    auto& saved = SaveManager::GetInstance();
    if (!saved.IsFirstLaunch() || saved.ContainsKey(name)) return;
    VexlyTelemetry::LogEvent(name, {{"FIRST_LAUNCH_DATE", FormatToday()}}, true);
    // The key's presence is the mark that the check above looks for.
    saved.Save(name, false);
}

void LogNewInstall() {
    constexpr const char* key = "VexlyNewInstall";
    auto& saved = SaveManager::GetInstance();
    if (saved.ContainsKey(key)) return;
    saved.AddCloudKey(key, false);
    // The default, true, means that no earlier value was found: a new installation. A loaded false
    // is what an earlier installation saved.
    if (saved.Load(key, true)) {
        saved.Save(key, false);
        VexlyTelemetry::LogEvent("NewInstall", {{"NEW_INSTALL_DATE", FormatToday()}}, true);
    } else {
        VexlyTelemetry::LogEvent("ReInstall", {{"REINSTALL_DATE", FormatToday()}}, true);
    }
}

}  // namespace

void TelemetryService::Initialize(const std::string& saveManagerKey) {
    // Only the first call sets the key: "Save" and a service named "Log" give "SaveLog".
    if (!IsInitialized()) _saveManagerKey = saveManagerKey + GetName();
    // Sets the value that it already has, but through the virtual method, so a derived service can
    // act on it.
    SetEnabled(_isEnabled);
}

void TelemetryService::QueueEvent(const std::string& eventName, const TelemetryParameters& parameters) {
    // With 20 events waiting, the next one is dropped. The queue is gone once the service is
    // ready.
    if (_queuedEvents && _queuedEvents->size() < QueueLength)
        _queuedEvents->push_back({eventName, parameters});
}

void TelemetryService::LogInitEvents() {
    SaveManagerTelemetry::EventQueued.AddOnce(this, &TelemetryService::OnSaveManagerEventQueued);
    LogPendingEventsAndFlush();
    LogFirstLaunchEvent();
    LogNewInstall();
    OnSaveManagerEventQueued();
}

void TelemetryService::LogPendingEventsAndFlush() {
    if (!_queuedEvents) return;
    // The queue is emptied and closed before anything is logged, so an event that arrives
    // meanwhile cannot change the list being walked. A second call finds no queue and returns.
    auto events = std::move(*_queuedEvents);
    _queuedEvents.reset();
    for (const auto& [eventName, parameters] : events) {
        // Asked now and not when the event was queued, so the service's present state decides.
        if (IsEnabled() && CanLogEvent(eventName)) LogEvent(eventName, parameters);
    }
}

void TelemetryService::OnSaveManagerEventQueued() {
    auto& events = SaveManagerTelemetry::QueuedEvents;
    while (!events.empty()) {
        auto event = std::move(events.front());
        // Removed before it is logged, so an event is not sent twice if logging leads back here.
        events.pop_front();
        VexlyTelemetry::LogEvent(event.Name, event.Parameters, event.IsWhitelistIgnored);
    }
}

}  // namespace Vexly::Analytics::Services
