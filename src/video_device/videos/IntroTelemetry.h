#pragma once

#include <string>

namespace Vexly::Videos {

/// Tells how the videos "Intro" and "VexlySplashScreen", in any letter case, were seen.
namespace IntroTelemetry {

void OnPlaybackStarted(const std::string& videoName);
void OnPlaybackCompleted(const std::string& videoName);
void OnPlaybackSkipped(const std::string& videoName);

}  // namespace IntroTelemetry

}  // namespace Vexly::Videos
