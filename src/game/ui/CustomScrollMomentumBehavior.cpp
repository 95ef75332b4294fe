#include "game/ui/CustomScrollMomentumBehavior.h"

#include <cmath>

namespace Vexly::Gameplay {

void CustomScrollMomentumBehavior::OnScrollTouchMoved(UI::Scrollers::ScrollTouchController& touch) {
    MomentumScrollBehaviour::OnScrollTouchMoved(touch);
    if (float velocity = GetReleaseVelocity(touch); velocity != 0) CurrentVelocity = std::abs(velocity);
}

void CustomScrollMomentumBehavior::ScrollAtSpeed(float velocity, float direction) {
    ScrollAtMomemtumVelocity(direction > 0 ? velocity : -velocity);
}

}  // namespace Vexly::Gameplay
