/*
 * Lets a released list fly on and slow down evenly. OnScrollTouchEnd turns the finger's speed into
 * a flight, the frame steps of the base class move the containers, and CheckScrollEnd passes each
 * step to Deccelerate while IsScrollingMomentum is set. Once the speed is used up, the list
 * settles on the selected item.
 */
#include "touch_ui/scrolling/MomentumScrollBehaviour.h"

#include <cmath>

#include "engine/base/Time.h"
#include "touch_ui/scrolling/ScrollItemController.h"

namespace Vexly::UI::Scrollers::Behaviours {

MomentumScrollBehaviour::MomentumScrollBehaviour(ScrollItemController& scroller)
    : ScrollBehaviour(scroller),
      Decceleration(scroller.GetDecceleration()),
      IgnoreTapOnScrollingMomentum(scroller.IsIgnoringTapOnScrollingMomentum()) {}

void MomentumScrollBehaviour::ResetScrollState() {
    ScrollBehaviour::ResetScrollState();
    IsScrollingMomentum = false;
    _isScrolling360 = false;
    _remainingDistance = 0;
}

void MomentumScrollBehaviour::OnScrollTouchEnd(ScrollTouchController& touch) {
    // A release whose last move left the drag angle has speed 0 and settles at once. Reading the
    // flag also clears it for the next touch.
    float velocity = std::exchange(_isWithinDragAngle, false) ? GetReleaseVelocity(touch) : 0;
    velocity != 0 ? ScrollAtMomemtumVelocity(velocity) : Settle(false);
    Notify(touch);
}

void MomentumScrollBehaviour::ScrollAtMomemtumVelocity(float velocity) {
    IsScrollingMomentum = true;
    IsScrolling = true;
    CurrentVelocity = std::abs(velocity);
    ScrollDirectionModifier = velocity > 0 ? 1 : -1;
}

void MomentumScrollBehaviour::Scroll360() {
    if (!IsScrollable()) return;
    _remainingDistance = _scroller.CalculateScrollerDistance();
    // A speed of sqrt(2 * distance * decceleration) is used up just after that distance: 800 units
    // at 100 give 400, which lasts 4 seconds at 200 on average.
    ScrollAtMomemtumVelocity(std::sqrt(2 * _remainingDistance * Decceleration));
    _isScrolling360 = true;
}

void MomentumScrollBehaviour::ScrollTo(float velocity, int index, bool scrollToClosest,
                                       bool ignoreCurrentIndex) {
    // With the flag still set, CheckScrollEnd would go on slowing down and not look for the target
    // item. A list that cannot scroll starts no run, so its state stays.
    if (IsScrollable()) IsScrollingMomentum = false;
    ScrollBehaviour::ScrollTo(velocity, index, scrollToClosest, ignoreCurrentIndex);
}

void MomentumScrollBehaviour::CheckScrollEnd() {
    IsScrollingMomentum ? Deccelerate() : ScrollBehaviour::CheckScrollEnd();
}

void MomentumScrollBehaviour::Deccelerate() {
    float seconds = Engine::Time::Delta();
    _scroller.FindSelectedComponent();
    _remainingDistance = std::max(_remainingDistance - CurrentVelocity * seconds, 0.0f);
    // The speed that is left for the way that is left: a turn ends where it began.
    if (_isScrolling360) CurrentVelocity = std::sqrt(2 * _remainingDistance * Decceleration);
    CurrentVelocity -= Decceleration * seconds;
    if (CurrentVelocity > 0) return;
    // All flags go before Settle, which may start a new run through ScrollTo and set IsScrolling
    // again.
    IsScrollingMomentum = false;
    IsScrolling = false;
    _isScrolling360 = false;
    CurrentVelocity = 0;
    Settle(false);
}

void MomentumScrollBehaviour::OnItemContainerTouchEnd(ItemContainer& container) {
    bool isFlying = IsScrollingMomentum;
    // The containers have moved since the touch began, so the flight goes on and observers hear
    // nothing of the container's end.
    if (isFlying && IsScrollControllerMoved) {
        _touchedContainer = _draggedContainer = nullptr;
        return;
    }
    IsScrollingMomentum = false;
    if (isFlying && IgnoreTapOnScrollingMomentum) return;
    ScrollBehaviour::OnItemContainerTouchEnd(container);
}

}  // namespace Vexly::UI::Scrollers::Behaviours
