/*
 * Passes the notice's events on to the common telemetry. Callers use the names kept here or their
 * own.
 */
#pragma once

#include "core/analytics/VexlyTelemetry.h"

namespace Vexly::Legal {

struct LegalPopupTelemetry {
    struct Events {
        static constexpr const char* PopupShown = "LegalPopup.PopupShown";
        static constexpr const char* ConfirmPressed = "LegalPopup.ConfirmPressed";
    };

    // Parameters may be left out for events that need none.
    static void LogEvent(const std::string& eventName,
                         const Analytics::TelemetryParameters& parameters = {}) {
        Analytics::VexlyTelemetry::LogEvent(eventName, parameters);
    }
};

}  // namespace Vexly::Legal
