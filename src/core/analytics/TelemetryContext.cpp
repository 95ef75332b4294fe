/*
 * Collects events and logs them in the order in which they came. Logging does not remove them, so
 * a second call sends them again unless they are cleared.
 */
#include "core/analytics/TelemetryContext.h"

#include "core/analytics/VexlyTelemetry.h"

namespace Vexly::Analytics {

void TelemetryContext::AddEvent(TelemetryEvent telemetryEvent) {
    // After A and B, a unique C leaves only C.
    if (telemetryEvent.IsUniqueEvent()) ClearEvents();
    _contextEvents.push_back(std::move(telemetryEvent));
}

void TelemetryContext::LogEvents() const {
    for (const TelemetryEvent& telemetryEvent : _contextEvents) VexlyTelemetry::LogEvent(telemetryEvent);
}

}  // namespace Vexly::Analytics
