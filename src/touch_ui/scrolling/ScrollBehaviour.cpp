/*
 * Moves a scroller's containers, either after the finger or in runs, frame by frame. Touch moves
 * become MoveUpwards or MoveDownwards, while ScrollTo and ScrollLoop set a speed and a direction
 * that OnFrame carries out through Scroll and CheckScrollEnd. Both ways share _previousPosition,
 * the offset from the containers' rest places, so a new touch has to rebase them first. A run to
 * an item ends in OnScrollFinished, which snaps, resets the state and tells the observers.
 */
#include "touch_ui/scrolling/ScrollBehaviour.h"

#include "core/pausing/PauseManager.h"
#include "engine/base/Time.h"
#include "touch_ui/scrolling/ScrollItemController.h"
#include "touch_ui/scrolling/ScrollTouchController.h"

namespace Vexly::UI::Scrollers::Behaviours {

using Engine::Value;
using Engine::Vector3;

ScrollBehaviour::ScrollBehaviour(ScrollItemController& scroller)
    : ScrollVelocity(scroller.GetScrollVelocity()),
      CurrentVelocity(scroller.GetScrollVelocity()),
      _scroller(scroller) {
    // The setter raises a negative speed to 0, which CanSnapSmoothly takes as no run.
    SetSnapSpeed(scroller.GetSnapSpeed());
}

ScrollAxis ScrollBehaviour::GetAxis() const {
    return ScrollAxis(_scroller.IsVertical);
}

int ScrollBehaviour::GetCurrentItem() const {
    return _scroller.GetSelectedComponentIndex();
}

void ScrollBehaviour::Notify(ScrollItemNotifyState state) const {
    _scroller.NotifyObservers(Value::Object(state));
}

void ScrollBehaviour::Notify(ScrollTouchController& touch) const {
    _scroller.NotifyObservers(Value::Object(Engine::Ref(touch)));
}

void ScrollBehaviour::Notify(ItemContainer& container) const {
    _scroller.NotifyObservers(Value::Object(Engine::Ref(container)));
}

void ScrollBehaviour::ResetScrollState() {
    IsScrolling = false;
    IsScrollControllerMoved = false;
    IsScrollLooping = false;
    _touchedContainer = _draggedContainer = nullptr;
    _ignoreScrollOnIndex = false;
}

bool ScrollBehaviour::OnScrollTouchStart(ScrollTouchController& touch) {
    ResetScrollState();
    // The finger's offset has to be stored before the rebase, which uses it. If a run has left the
    // offset at 300 and a new touch starts at 0, a move to 10 then shifts the containers by 10 and
    // not by -290.
    _previousPosition = _scrollStartPosition = touch.GetDragPositionOffSet();
    RebaseContainers();
    _previousTime = _scrollStartTime = Engine::Time::Now();
    Notify(touch);
    return IsScrollable();
}

void ScrollBehaviour::OnScrollTouchMoved(ScrollTouchController& touch) {
    Vector3 position = touch.GetDragPositionOffSet();
    Vector3 way = position - _previousPosition;
    float along = GetAxis().Along(way);
    bool isScroll = IsScrollable() && touch.GetTouchSubState() != ScrollTouchSubStates::TouchFail;
    // With a ratio of 0.5, a step of 10 along the list may stray by less than 5 across it. A step
    // with no way along the list fails, as the comparison is strict.
    _isWithinDragAngle = isScroll && std::abs(GetAxis().Across(way)) <
                                         std::abs(along) * _scroller.GetMaxScrollableAngleRatio();
    if (_isWithinDragAngle) along < 0 ? MoveUpwards(position) : MoveDownwards(position);
    // Each exchange keeps the sample before the latest one, so that the release velocity spans the
    // last move and not just the moment after it.
    _scrollStartTime = std::exchange(_previousTime, Engine::Time::Now());
    _scrollStartPosition = std::exchange(_previousPosition, position);
    _scroller.FindSelectedComponent();
    if (IsScrollControllerMoved) Notify(touch);
}

void ScrollBehaviour::OnScrollTouchEnd(ScrollTouchController& touch) {
    // Observers hear of the touch's end before the start or finish that Settle brings about.
    Notify(touch);
    Settle(true);
}

float ScrollBehaviour::GetReleaseVelocity(const ScrollTouchController& touch) const {
    Vector3 way = touch.GetDragPositionOffSet() - _scrollStartPosition;
    // The time runs until the release, so a finger that rests loses speed: 20 units in 0.05
    // seconds are 400, but after 0.15 seconds more only 100.
    auto seconds = static_cast<float>(Engine::Time::Now() - _scrollStartTime);
    return seconds > 0 ? (_scroller.IsVertical ? way.y : way.x) / seconds : 0;
}

void ScrollBehaviour::OnItemContainerTouchStart(ItemContainer& container) {
    _touchedContainer = container;
    Notify(container);
}

void ScrollBehaviour::OnItemContainerTouchMoved(ItemContainer& container) {
    if (container.GetTouchSubState() == ItemContainerTouchSubStates::TouchDrag) _draggedContainer = container;
    Notify(container);
}

void ScrollBehaviour::OnItemContainerTouchEnd(ItemContainer& container) {
    _touchedContainer = _draggedContainer = nullptr;
    Notify(container);
}

bool ScrollBehaviour::CanSnapSmoothly() const {
    return _snapSpeed > 0 && _scroller.SnapItems;
}

void ScrollBehaviour::Settle(bool scrollToClosest) {
    // Without a smooth run, OnScrollFinished puts the item in place at once if SnapItems is set.
    CanSnapSmoothly() ? ScrollTo(_snapSpeed, GetCurrentItem(), scrollToClosest, false) : OnScrollFinished();
}

void ScrollBehaviour::ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex) {
    if (!IsScrollable()) return;
    int last = _scroller.GetItemCount() - 1;
    // An index beyond an end is not counted on round the ring. Among 10 items, -3 becomes 9 and 12
    // becomes 0 in a looping list, and 0 and 9 in others.
    if (index < 0) index = _scroller.IsLoopable ? last : 0;
    if (index > last) index = _scroller.IsLoopable ? 0 : last;
    IsScrollLooping = false;
    IsScrolling = true;
    _scrollingToIndex = index;
    CurrentVelocity = velocity;
    _ignoreScrollOnIndex = ignoreCurrentIndex;
    CheckScrollDirection(scrollToClosest);
    // CheckScrollDirection clears IsScrolling if the target is already centred, and then no start
    // is told.
    if (IsScrolling) Notify(ScrollItemNotifyState::ScrollStarted);
}

void ScrollBehaviour::CheckScrollDirection(bool scrollToClosest) {
    _scroller.FindSelectedComponent();
    int current = GetCurrentItem();
    int target = _scrollingToIndex;
    if (target == current) {
        float way = GetWayToCenter();
        // A negative way means that the selected container lies beyond the centre and has to go
        // upwards.
        if (way == 0)
            IsScrolling = _ignoreScrollOnIndex;
        else
            SetDirection(way < 0);
        return;
    }
    if (!_scroller.IsLoopable) return SetDirection(target > current);
    // In a ring of 10, going from 8 to 1 gives -7; twice 7 exceeds 10, so the short way is upwards
    // over the end. From 1 to 8 gives 7, more than half, so the list goes downwards.
    int ahead = target - current;
    int count = _scroller.GetItemCount();
    if (!scrollToClosest) return SetDirection(true);
    if (ahead > 0) return SetDirection(ahead <= count / 2);
    // Half the ring behind, both ways are as long, and the list goes on as it last went.
    if (-ahead * 2 != count) SetDirection(-ahead * 2 > count);
}

void ScrollBehaviour::ScrollLoop(float velocity, bool upward) {
    IsScrolling = true;
    IsScrollLooping = true;
    CurrentVelocity = std::abs(velocity);
    SetDirection(upward);
}

void ScrollBehaviour::OnFrame() {
    using Pausing::PauseManager;
    bool isPaused =
        IsHandlingPauseManager && !PauseManager::IsInstanceNull() && PauseManager::GetInstance().IsPaused();
    if (IsScrolling && !isPaused) Scroll();
}

void ScrollBehaviour::Scroll() {
    // The way is measured along the world's axis. Upwards in a vertical list the modifier is 1, y
    // grows, and Turn makes the way negative, which picks MoveUpwards.
    float way = ScrollDirectionModifier * std::abs(CurrentVelocity) * Engine::Time::Delta();
    (_scroller.IsVertical ? _previousPosition.y : _previousPosition.x) += way;
    GetAxis().Turn(way) < 0 ? MoveUpwards(_previousPosition) : MoveDownwards(_previousPosition);
    CheckScrollEnd();
}

float ScrollBehaviour::GetWayToCenter() const {
    const ItemContainer* selected = _scroller.GetSelectedContainer();
    return selected ? _scroller.GetCenter() - _scroller.GetPlace(*selected) : 0;
}

void ScrollBehaviour::CheckScrollEnd() {
    if (!IsScrollLooping) {
        // The product is positive while the centre still lies ahead of the run, and zero or less
        // once the container has reached or passed it. This also catches a step that jumps over
        // the exact centre.
        bool isThere = GetAxis().Turn(GetWayToCenter()) * ScrollDirectionModifier <= 0;
        // Once another item is selected, the run has left its start, and the next arrival at the
        // target may end it.
        if (_scrollingToIndex != GetCurrentItem())
            _ignoreScrollOnIndex = false;
        else if (isThere)
            IsScrolling = _ignoreScrollOnIndex;
    }
    _scroller.FindSelectedComponent();
    if (!IsScrolling) OnScrollFinished();
}

void ScrollBehaviour::OnScrollFinished() {
    // Snapping comes first, so that observers hear ItemSnapped before ScrollFinished, and hear the
    // latter with the state already reset.
    if (_scroller.SnapItems) SnapToSelectedComponent();
    ResetScrollState();
    Notify(ScrollItemNotifyState::ScrollFinished);
}

void ScrollBehaviour::SnapToSelectedComponent() {
    _scroller.FindSelectedComponent();
    if (!_scroller.GetSelectedContainer()) return;
    float way = GetWayToCenter();
    // The way runs along the list, so the position is converted there and back: in a vertical list
    // y = 100 is -100 along it, and a way of 5 leads to -95, or y = 95.
    _previousPosition = GetAxis().PlaceAlong(_previousPosition, GetAxis().Along(_previousPosition) + way);
    way < 0 ? MoveUpwards(_previousPosition) : MoveDownwards(_previousPosition);
    Notify(ScrollItemNotifyState::ItemSnapped);
}

}  // namespace Vexly::UI::Scrollers::Behaviours
