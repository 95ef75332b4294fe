/*
 * Keeps one unfinished event for each type and passes it to telemetry when it is logged. Logging
 * takes it out, so the next request for that type starts afresh.
 */
#include "core/analytics/EventService.h"

#include "core/analytics/VexlyTelemetry.h"
#include "engine/base/Errors.h"

namespace Vexly::Analytics {

void Events::Event::Create() {
    if (GetEventName().empty()) throw Engine::Error("EventName cannot be null or empty");
    if (!_event) _event.emplace(GetEventName());
}

Events::IEvent& Services::EventService::FindOrCreate(std::type_index type, Maker make) {
    if (auto place = _events.find(type); place != _events.end()) return *place->second;
    auto event = make();
    // Runs before the event is stored: an empty name throws, and no unusable event stays behind.
    event->Create();
    return *(_events[type] = std::move(event));
}

void Services::EventService::LogAndForget(std::type_index type) {
    // The event leaves the map here and is destroyed on return, so references from Create must not
    // be used afterwards.
    auto event = _events.extract(type);
    if (!event) throw Engine::KeyNotFoundError("There is no event of this type to log");
    VexlyTelemetry::LogEvent(*event.mapped()->GetTelemetryEvent());
}

}  // namespace Vexly::Analytics
