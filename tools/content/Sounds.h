#pragma once

#include <nlohmann/json.hpp>

#include "Build.h"

namespace ContentBuild {

/// A score or a recording becomes a sound that is as loud as its folder asks.
Step PlanSound(const Path& source, Path output, const Path& tones);

/// A voice says lines, a table of names and texts, into a folder.
Step PlanLines(const nlohmann::json& voice, const nlohmann::json& lines, const Path& folder,
               const Path& tones);

bool IsRecording(const Path& file);

}  // namespace ContentBuild
