/*
 * Hands the component classes for hints and idle motions to the engine's type registry in one
 * call. AnimatedMoveToTargetHint is listed beside its base class.
 */
#include "game/hints/Hints.h"

#include "game/hints/Hover.h"
#include "game/hints/MoveToTargetHint.h"
#include "game/hints/PulseHint.h"
#include "game/hints/PulseObject.h"
#include "game/hints/ScribbleOnTargetHint.h"

namespace Vexly::Gameplay {

void RegisterHintTypes() {
    Engine::Types::Register<MoveToTargetHint, AnimatedMoveToTargetHint, ScribbleOnTargetHint, PulseHint,
                            PulseObject, Hover>();
}

}  // namespace Vexly::Gameplay
