#pragma once

#include "touch_ui/scrolling/ScrollBehaviour.h"

namespace Vexly::UI::Scrollers::Behaviours {

/// A list that was let go flies on at the finger's speed and slows down evenly.
class MomentumScrollBehaviour : public ScrollBehaviour {
public:
    /// Flying on.
    bool IsScrollingMomentum = false;
    /// How much speed a flying list loses each second, in units per second.
    float Decceleration;
    /// A touch that stops a flying list is no tap.
    bool IgnoreTapOnScrollingMomentum;

    explicit MomentumScrollBehaviour(ScrollItemController& scroller);

    /// Flies once round the whole list.
    void Scroll360();

    void ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex) override;
    void ResetScrollState() override;
    void OnScrollTouchEnd(ScrollTouchController& touch) override;
    void OnItemContainerTouchEnd(ItemContainer& container) override;

protected:
    void CheckScrollEnd() override;
    /// The sign tells the way along the world's x or y.
    void ScrollAtMomemtumVelocity(float velocity);

private:
    void Deccelerate();

    bool _isScrolling360 = false;
    float _remainingDistance = 0;
};

}  // namespace Vexly::UI::Scrollers::Behaviours
