#pragma once

#include "Build.h"

namespace ContentBuild {

/// What is misspelt in an SVG file would else be drawn black, or not at all, without a word.
void CheckDrawing(const Path& svg);

}  // namespace ContentBuild
