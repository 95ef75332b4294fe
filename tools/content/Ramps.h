#pragma once

#include "Build.h"

namespace ContentBuild {

/// Makes of "Fur.ramps.json", {"Snow": ["#8fa6c0", "#ffffff"]}, the pictures "Fur/Snow": from left to right
/// the colours that take the place of black to white where grey art is coloured.
std::vector<Step> PlanRamps(const Path& file, const Path& folder);

}  // namespace ContentBuild
