#pragma once

#include "engine/objects/Component.h"

namespace Vexly::Initialization::Launch::Debugging {

/// Scenes may name it; it has nothing to show.
class CloudStorageDebugButtons : public Engine::Component {};

}  // namespace Vexly::Initialization::Launch::Debugging
