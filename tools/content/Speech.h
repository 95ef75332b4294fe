#pragma once

#include "Build.h"

namespace ContentBuild {

/// Steps for the texts of a table that somebody speaks,
/// {"speaker": "espeak-ng", "voice": "fr+f3", …, "texts": "XML/LocalizedStrings/FR/Narrator.xml"}:
/// "fr.speech.json" gives "fr/Hello.ogg" for the key Hello. The table lies in the folder of authored content.
/// Where a person has recorded a line (fr/Hello.wav beside the file), nobody else speaks it.
std::vector<Step> PlanSpeech(const Path& file, const Path& folder, const Path& source, const Path& tones);

}  // namespace ContentBuild
