/*
 * Turns playback notices for two known videos into telemetry events and silently drops those for
 * other names. One helper serves all three notices by joining the video's event name and a step.
 */
#include "video_device/videos/IntroTelemetry.h"

#include <strings.h>

#include "core/analytics/VexlyTelemetry.h"

namespace Vexly::Videos::IntroTelemetry {

namespace {

void LogTelemetryEvent(const std::string& videoName, const char* step,
                       const Analytics::TelemetryParameters& parameters = {}) {
    constexpr std::pair<const char*, const char*> events[] = {{"VexlySplashScreen", "Intro.Vexly"},
                                                              {"Intro", "Intro.Game"}};
    // For "intro" and "_Started" this logs "Intro.Game_Started".
    for (auto [name, event] : events) {
        if (strcasecmp(name, videoName.c_str()) == 0)
            Analytics::VexlyTelemetry::LogEvent(std::string(event) + step, parameters);
    }
}

}  // namespace

void OnPlaybackStarted(const std::string& videoName) {
    LogTelemetryEvent(videoName, "_Started");
}
void OnPlaybackCompleted(const std::string& videoName) {
    LogTelemetryEvent(videoName, "_Completed", {{"result", "not skipped"}});
}
// A skip also ends as "_Completed"; only the "result" parameter tells it from a video that was
// seen through.
void OnPlaybackSkipped(const std::string& videoName) {
    LogTelemetryEvent(videoName, "_Completed", {{"result", "skipped"}});
}

}  // namespace Vexly::Videos::IntroTelemetry
