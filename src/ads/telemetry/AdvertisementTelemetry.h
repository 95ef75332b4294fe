#pragma once

#include "ads/configurations/AdConfig.h"
#include "core/analytics/TelemetryEvent.h"

namespace Vexly::Advertising::Telemetry {

/// What one event tells.
struct AdTelemetryData {
    static constexpr const char* UNKNOWN_CODE = "UNKNOWN";

    /// Empty texts stand for the defaults.
    AdTelemetryData(const std::string& eventName, const AdConfig::AdEntry& adEntry,
                    const std::string& serviceName, bool includeMediationData,
                    const std::string& adDuration = "")
        : EventName(eventName.empty() ? UNKNOWN_CODE : eventName),
          AdEntry(adEntry),
          ServiceName(serviceName.empty() ? UNKNOWN_CODE : serviceName),
          IncludeMediationData(includeMediationData),
          AdDuration(adDuration) {}

    const std::string EventName;
    const AdConfig::AdEntry AdEntry;
    const std::string ServiceName;
    /// As parameters of the event; otherwise all is said in its name.
    const bool IncludeMediationData;
    const std::string AdDuration;
};

/// Tells how advertisements fare, and counts those that were seen.
class AdvertisementTelemetry {
public:
    static constexpr const char* AD_PROMPT = "ADPROMPT";

    static Analytics::TelemetryEvent GetTelemetryEvent(const AdTelemetryData& data);
    static void LogEvent(const AdTelemetryData& data);
    /// With the parameter "error_code".
    static void LogError(const std::string& eventName, const AdConfig::AdEntry& adEntry,
                         const std::string& serviceName, std::string_view errorCode);

    static void LoadAdWatchedCount();
    /// Counts one more of this kind.
    static void SaveAdCount(AdConfig::AdType type);
};

}  // namespace Vexly::Advertising::Telemetry
