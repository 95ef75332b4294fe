#pragma once

#include "touch_ui/scrolling/MomentumScrollBehaviour.h"

namespace Vexly::Gameplay {

/// Knows the speed of a drag while it lasts, and can set a list flying without a finger.
class CustomScrollMomentumBehavior : public UI::Scrollers::Behaviours::MomentumScrollBehaviour {
public:
    using MomentumScrollBehaviour::MomentumScrollBehaviour;

    void OnScrollTouchMoved(UI::Scrollers::ScrollTouchController& touch) override;
    /// Towards the world's +y or +x for a direction above 0, else the other way.
    void ScrollAtSpeed(float velocity, float direction);
};

}  // namespace Vexly::Gameplay
