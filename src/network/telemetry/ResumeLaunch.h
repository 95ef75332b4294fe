#pragma once

namespace Vexly::VexlyNetwork::Telemetry {

/// Coming back after a long time counts as another launch.
class ResumeLaunch {
public:
    /// Watches from now on.
    static void Init();

private:
    static void OnApplicationPaused(bool isPaused);
    static void LogTelemetry(double secondsInBackground);

    /// Seconds since 1970; 0 while the game isn't in the background.
    static inline double s_toBackground = 0;
};

}  // namespace Vexly::VexlyNetwork::Telemetry
