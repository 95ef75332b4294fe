#pragma once

#include "Build.h"

namespace ContentBuild {

/// Steps for the texts of a table that somebody speaks,
/// {"speaker": "espeak-ng", "voice": "fr+f3", …, "texts": "XML/LocalizedStrings/FR/Narrator.xml"}:
/// "fr.speech.json" gives "fr/Hello.ogg" for the key Hello. The table lies in the folder of authored content.
/// Where a line is recorded (fr/Hello.wav beside the file), nobody else speaks it; "recorded" in the file
/// notes what it says, and a text that has changed since is a mistake.
std::vector<Step> PlanSpeech(const Path& file, const Path& folder, const Path& source, const Path& tones);

}  // namespace ContentBuild
