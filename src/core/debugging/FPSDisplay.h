#pragma once

#include "engine/objects/Component.h"

namespace Vexly::Debugging {

/// Scenes mark with it where a frame rate may be shown.
class FPSDisplay : public Engine::Component {};

}  // namespace Vexly::Debugging
