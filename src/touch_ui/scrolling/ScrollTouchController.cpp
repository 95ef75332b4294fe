/*
 * Turns touch events into a state, a sub state and a dragged position, and hands itself to the
 * list, which can read them from it. OnTouchBegan records where the touch and this object are, and
 * later moves are computed from that start, not from the move before. The states are written
 * before the list is called, so it sees the new ones. OnFirstFrame has to come first, as it looks
 * for a camera and registers for touches.
 */
#include "touch_ui/scrolling/ScrollTouchController.h"

#include <cmath>

#include "toolkit/cameras/CameraManager.h"

namespace Vexly::UI::Scrollers {

using Engine::Vector3;
using TouchInput::TouchEvent;
using States = ScrollTouchStates;
using SubStates = ScrollTouchSubStates;

void ScrollTouchController::Fields(Engine::FieldVisitor& f) {
    BaseTouchable::Fields(f);
    f("ScrollItemController", _scroller);
    f("DraggingOutsideCancels", DraggingOutsideCancels);
    f("AssignedCamera", AssignedCamera);
    f("HandleMutipleTouch", _handleMultipleTouch);
    f("CancelPreviousTouches", _cancelPreviousTouches);
    f("DragDeltaTolerance", DragDeltaTolerance);
    f("TouchFactor", TouchFactor);
}

void ScrollTouchController::OnFirstFrame() {
    if (!AssignedCamera) AssignedCamera = Cameras::CameraManager::FindGUICamera();
    // Without a list nothing is registered and _touchComponent stays null, which is why
    // CancelTouches tests it.
    if (!_scroller) return;
    _touchComponent = std::make_unique<TouchInput::Components::TouchableComponent>(*this, false);
    _touchComponent->RegisterTouchComponent(_scroller->GetTouchPriority());
    TouchInput::TouchHandler& handler = *_touchComponent->GetTouchHandler();
    handler.HandleMultipleTouch = _handleMultipleTouch;
    handler.ShouldCancelPreviousTouches = _cancelPreviousTouches;
}

void ScrollTouchController::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    _touchComponent = nullptr;
}

void ScrollTouchController::CancelTouches() {
    if (_touchComponent) _touchComponent->GetTouchHandler()->CancelAllTouches();
}

float ScrollTouchController::GetDragTolerance() const {
    return _scroller->IsVertical ? DragDeltaTolerance.y : DragDeltaTolerance.x;
}

bool ScrollTouchController::OnTouchBegan(const TouchEvent& evt) {
    if (!AssignedCamera || _scroller->IsItemContainerDragged() || _scroller->ItemContainers.empty())
        return false;
    _touchState = States::TouchStart;
    _touchSubState = SubStates::TouchFail;
    _lastTouchedPosition = AssignedCamera->ScreenToWorld(evt.Position);
    _dragPositionOffset = GetTransform().GetPosition();
    _depth = AssignedCamera->WorldToScreen(_dragPositionOffset).z;
    // Keeps the object from jumping under the finger: with the object at x 0 and the finger down
    // at x 3, this is -3.
    _offSet = _dragPositionOffset - AssignedCamera->ScreenToWorld({evt.Position, _depth});
    return _scroller->OnTouchStart(*this);
}

void ScrollTouchController::OnTouchMoved(const TouchEvent& evt) {
    // An item being dragged takes precedence: the list hears of the failed scroll, and the dragged
    // position stays where it was.
    if (_scroller->IsItemContainerDragged()) return PassMove(SubStates::TouchFail);
    FollowFinger(evt);
    // TouchOutside holds even if the finger comes back in, though FollowFinger has already updated
    // the position.
    if (_touchSubState == SubStates::TouchOutside) return;
    if (DraggingOutsideCancels && !IsTouchInsideCollider(evt)) return PassMove(SubStates::TouchOutside);
    if (!HasTravelled(evt)) return;
    _touchState = States::TouchMove;
    PassMove(SubStates::TouchScroll);
}

void ScrollTouchController::PassMove(SubStates subState) {
    _touchSubState = subState;
    _scroller->OnTouchMoved(*this);
}

void ScrollTouchController::FollowFinger(const TouchEvent& evt) {
    Vector3 finger = AssignedCamera->ScreenToWorld({evt.Position, _depth});
    // The factor scales the way since the start. Down at x 3 with offset -3, now at x 5: factor 1
    // gives 3 + 2 - 3 = 2, factor 2 gives 4.
    Vector3 way = (finger - _lastTouchedPosition) * TouchFactor;
    _dragPositionOffset = {(_lastTouchedPosition + way + _offSet).XY(), GetTransform().GetPosition().z};
}

/// A finger that moves straight across the list never scrolls it.
bool ScrollTouchController::HasTravelled(const TouchEvent& evt) const {
    Vector3 way = AssignedCamera->ScreenToWorld(evt.Position) - _lastTouchedPosition;
    bool isAlong = ScrollAxis(_scroller->IsVertical).Along(way) != 0;
    // The whole way counts, not just its part along the list: 6 along and 9 across make about
    // 10.8, which passes a tolerance of 10. Exactly 10 does not.
    return isAlong && way.XY().Length() > GetDragTolerance();
}

// Tests the axis across the list alone, so a finger beyond its end still counts as inside. Both
// edges belong to the inside.
bool ScrollTouchController::IsTouchInsideCollider(const TouchEvent& evt) const {
    Engine::Bounds bounds = GetObject().Get<Engine::Collider>()->GetWorldBounds();
    ScrollAxis axis(_scroller->IsVertical);
    float touch = axis.Across(evt.Position);
    return touch >= axis.Across(AssignedCamera->WorldToScreen(bounds.min)) &&
           touch <= axis.Across(AssignedCamera->WorldToScreen(bounds.max));
}

void ScrollTouchController::OnTouchEnded(const TouchEvent&) {
    _touchState = States::TouchEnd;
    _scroller->OnTouchEnd(*this);
    // Reset after the call, so that during OnTouchEnd the list can still tell a scroll from a
    // touch that failed or went outside.
    _touchState = States::TouchFail;
    _touchSubState = SubStates::TouchFail;
}

}  // namespace Vexly::UI::Scrollers
