#pragma once

#include "Build.h"

namespace ContentBuild {

/// A step for each text of a table that somebody speaks,
/// {"voice": "en-gb", "speed": 150, "pitch": 60, "texts": "XML/LocalizedStrings/EN/Narrator.xml"}:
/// "en.speech.json" gives "en/Hello.ogg" for the key Hello. Speed is words a minute, pitch goes from 0 to 99.
/// The table lies in the folder of authored content.
std::vector<Step> PlanSpeech(const Path& file, const Path& folder, const Path& source);

}  // namespace ContentBuild
