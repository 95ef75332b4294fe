/*
 * Puts off the call of OnAdResult by one frame, through DelayCall.
 */
#include "game/Neighbours.h"

#include "core/utilities/DelayCall.h"

namespace Vexly::Gameplay::Neighbours {

void EndAdAttempt() {
    Utilities::DelayCall::ByOneFrame([] { OnAdResult(); });
}

}  // namespace Vexly::Gameplay::Neighbours
