#pragma once

#include "engine/platform/RunOptions.h"

namespace Engine {

/// Plays the program from its first scene to its end. The status for the system: 0, or 1 when a script met
/// something else than it expected. An Error says why the program can't start.
int PlayProgram(const RunOptions& options);

}  // namespace Engine
