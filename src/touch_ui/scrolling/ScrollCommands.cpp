/*
 * Passes settings, scroll commands and touches on to the current behaviour, which does the actual
 * moving. Setters store the value in the controller, forced into its range where it has one, and
 * then hand it to the behaviour if that is of a kind that knows the setting. Scroll commands check
 * their target first and do nothing without a behaviour. Snapping works differently: it lays the
 * containers out anew instead of asking the behaviour to scroll.
 */
#include <cmath>

#include "core/debugging/Devevid.h"
#include "touch_ui/scrolling/MomentumScrollBehaviour.h"
#include "touch_ui/scrolling/OneSlideScrollBehaviour.h"
#include "touch_ui/scrolling/ScrollItemController.h"
#include "touch_ui/scrolling/ScrollTouchController.h"

namespace Vexly::UI::Scrollers {

using Behaviours::MomentumScrollBehaviour;
using Behaviours::OneSlideScrollBehaviour;
using Debugging::Devevid;

// The sign is dropped, so -300 becomes 300; ScrollLoop takes its direction separately.
void ScrollItemController::SetScrollVelocity(float velocity) {
    _scrollVelocity = std::abs(velocity);
    if (_behaviour) _behaviour->ScrollVelocity = _scrollVelocity;
}

// Negative speeds become 0, with which the list jumps to the selected item.
void ScrollItemController::SetSnapSpeed(float speed) {
    _snapSpeed = std::max(speed, 0.0f);
    if (_behaviour) _behaviour->SetSnapSpeed(_snapSpeed);
}

void ScrollItemController::SetDecceleration(float decceleration) {
    _decceleration = std::abs(decceleration);
    if (auto* behaviour = GetBehaviour<MomentumScrollBehaviour>()) behaviour->Decceleration = _decceleration;
}

void ScrollItemController::SetIgnoreTapOnScrollingMomentum(bool ignore) {
    _ignoreTapOnScrollingMomentum = ignore;
    if (auto* behaviour = GetBehaviour<MomentumScrollBehaviour>())
        behaviour->IgnoreTapOnScrollingMomentum = ignore;
}

void ScrollItemController::SetVelocityThreshold(float velocity) {
    _velocityThreshold = std::abs(velocity);
    if (auto* behaviour = GetBehaviour<OneSlideScrollBehaviour>())
        behaviour->VelocityThreshold = _velocityThreshold;
}

// The clamped share is what is stored, so GetScrollThreshold may return another value than was
// passed in.
void ScrollItemController::SetScrollThreshold(float share) {
    using Slide = OneSlideScrollBehaviour;
    _scrollThreshold = Engine::Clamp(share, Slide::MinScrollThreshold, Slide::MaxScrollThreshold);
    if (auto* behaviour = GetBehaviour<Slide>()) behaviour->SetScrollThreshold(_scrollThreshold);
}

bool ScrollItemController::IsScrollingMomentum() const {
    auto* behaviour = GetBehaviour<MomentumScrollBehaviour>();
    return behaviour && behaviour->IsScrollingMomentum;
}

// A loop takes any index, negative or past the end; otherwise 5 items allow 0 to 4. With fewer
// than two containers no index will do.
bool ScrollItemController::CanScrollToIndex(int index) const {
    return GetContainerCount() >= 2 && (IsLoopable || (index >= 0 && index < GetItemCount()));
}

void ScrollItemController::ScrollTo(float velocity, int index, bool scrollToClosest,
                                    bool ignoreCurrentIndex) {
    if (_behaviour && CanScrollToIndex(index))
        _behaviour->ScrollTo(velocity, index, scrollToClosest, ignoreCurrentIndex);
}

void ScrollItemController::ScrollTo(float velocity, const std::string& itemId, bool scrollToClosest,
                                    bool ignoreCurrentIndex) {
    // Missing data and an unknown id both end as -1. That has to be caught here, because
    // CanScrollToIndex would let -1 pass in a looping list.
    int index = GetScrollData() ? GetScrollData()->GetIndex(itemId) : -1;
    if (index < 0) return Devevid::LogWarning("ScrollItemController", "Invalid index to scroll to");
    ScrollTo(velocity, index, scrollToClosest, ignoreCurrentIndex);
}

// With the last of 5 items selected, a step of 1 asks for index 5. A loop passes that on
// unwrapped; another list refuses it in CanScrollToIndex.
void ScrollItemController::ScrollBy(int items) {
    ScrollTo(_scrollVelocity, GetSelectedComponentIndex() + items, true, false);
}

void ScrollItemController::SnapToItem(int index) {
    Initialize(false);
    // Unlike ScrollTo, this refuses an index outside the list even when it loops, since the
    // containers take the index as it is.
    if (index < 0 || index >= GetItemCount()) return;
    ClearScrollController();
    InitContainers(index, true);
}

void ScrollItemController::SnapToItem(const std::string& itemId) {
    int index = GetScrollData() ? GetScrollData()->GetIndex(itemId) : -1;
    if (index < 0)
        return Devevid::LogWarning("ScrollItemController",
                                   "SnapToItem: Invalid index to snap to, requested name was: " + itemId);
    SnapToItem(index);
}

void ScrollItemController::ScrollLoop(float velocity, bool upward) {
    if (_behaviour && IsLoopable) _behaviour->ScrollLoop(velocity == 0 ? _scrollVelocity : velocity, upward);
}

void ScrollItemController::StopScroll() {
    if (_behaviour) _behaviour->StopScroll();
}

void ScrollItemController::Scroll360Momentum() {
    if (auto* behaviour = GetBehaviour<MomentumScrollBehaviour>()) behaviour->Scroll360();
}

bool ScrollItemController::OnTouchStart(ScrollTouchController& touch) {
    return _behaviour && _behaviour->OnScrollTouchStart(touch);
}

void ScrollItemController::OnTouchMoved(ScrollTouchController& touch) {
    if (_behaviour) _behaviour->OnScrollTouchMoved(touch);
}

void ScrollItemController::OnTouchEnd(ScrollTouchController& touch) {
    // The last move may have gone astray, and then the containers haven't followed it.
    if (_behaviour) _behaviour->RebaseContainers();
    // Only a touch that ended as a scroll goes to the behaviour. Otherwise, or without a
    // behaviour, observers get the touch itself.
    if (_behaviour && touch.GetTouchSubState() == ScrollTouchSubStates::TouchScroll)
        _behaviour->OnScrollTouchEnd(touch);
    else
        NotifyObservers(Engine::Value::Object(Engine::Ref(touch)));
}

void ScrollItemController::OnItemContainerTouchStart(ItemContainer& container) {
    if (_behaviour) _behaviour->OnItemContainerTouchStart(container);
}

void ScrollItemController::OnItemContainerTouchMoved(ItemContainer& container) {
    if (_behaviour) _behaviour->OnItemContainerTouchMoved(container);
}

void ScrollItemController::OnItemContainerTouchEnd(ItemContainer& container) {
    if (_behaviour) _behaviour->OnItemContainerTouchEnd(container);
}

}  // namespace Vexly::UI::Scrollers
