#pragma once

#include "engine/platform/Input.h"

namespace Vexly::TouchInput {

using TouchEvent = Engine::Touch;
using Engine::TouchPhase;

}  // namespace Vexly::TouchInput
