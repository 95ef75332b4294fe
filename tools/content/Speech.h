#pragma once

#include "Build.h"

namespace ContentBuild {

/// A step for each line of a speech table,
/// {"voice": "en-gb", "speed": 150, "pitch": 60, "lines": {"Hello": "Hello there!"}}:
/// "Narrator.speech.json" gives "Narrator/Hello.wav". Speed is words a minute, pitch goes from 0 to 99.
std::vector<Step> PlanSpeech(const Path& table, const Path& folder);

}  // namespace ContentBuild
