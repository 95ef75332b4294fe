#pragma once

#include <string>

#include "core/analytics/TelemetryEvent.h"
#include "network/user/VexlyNetworkTracking.h"

namespace Vexly::VexlyNetwork::Telemetry {

/// Tells the maker of installations and launches, and what device the game runs on.
class VexlyNetworkTelemetry {
public:
    static void LogInstall();
    static void Launch();
    /// The player came from an advertisement in the store.
    static void LogIdentifySource();

    /// What every launch tells, also that of a player who comes back.
    static Analytics::TelemetryParameters DescribeLaunch(const VexlyNetworkTracking& record);
    static void SetConnectionStatus(Analytics::TelemetryParameters& parameters);
    /// The day of the first launch.
    static std::string GetInitialLaunchDate();
    /// As days are told: "2026-12-24".
    static std::string GetToday();

private:
    static Analytics::TelemetryParameters DescribePlayer(const VexlyNetworkTracking& record);
    static Analytics::TelemetryParameters DescribeInstall(const VexlyNetworkTracking& record);
    static Analytics::TelemetryParameters DescribeSource(const VexlyNetworkTracking& record);

    static inline bool s_isFirstInstall = false;
};

}  // namespace Vexly::VexlyNetwork::Telemetry
