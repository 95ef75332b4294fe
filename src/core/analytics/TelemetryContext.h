#pragma once

#include <string>
#include <vector>

#include "core/analytics/TelemetryEvent.h"

namespace Vexly::Analytics {

/// A screen on which things happen. They are logged when it closes.
class TelemetryContext {
public:
    TelemetryContext(std::string contextName, bool trackTelemetry)
        : _contextName(std::move(contextName)), _trackTelemetry(trackTelemetry) {}

    const std::string& GetContextName() const { return _contextName; }
    /// Whether the owner starts and ends the context.
    bool IsTracked() const { return _trackTelemetry; }

    void AddEvent(TelemetryEvent telemetryEvent);
    void ClearEvents() { _contextEvents.clear(); }
    void LogEvents() const;

private:
    std::string _contextName;
    bool _trackTelemetry;
    std::vector<TelemetryEvent> _contextEvents;
};

}  // namespace Vexly::Analytics
