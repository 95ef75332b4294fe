#pragma once

#include "Build.h"

namespace ContentBuild {

/// The codes and English names of languages, countries, larger areas and scripts, from the published lists
/// that this system has.
Step PlanLocaleCodes();

}  // namespace ContentBuild
