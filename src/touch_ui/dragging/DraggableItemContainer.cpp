/*
 * Lets an item be pulled out of its list and follow the finger. Moves and ends of items that are
 * not draggable go to ItemContainer. For the others, a move far enough across the list leads to
 * PullOut, where the manager puts a copy in the list. From then on _hasBeenCloned makes each move
 * carry this container along, and the end of the touch drop it.
 */
#include "touch_ui/dragging/DraggableItemContainer.h"

#include <cmath>

#include "localisation_audio/audio/AudioManager.h"
#include "touch_ui/dragging/DraggableItemContainerManager.h"

namespace Vexly::UI::Scrollers::Draggable {

using Audio::AudioManager;
using Engine::Vector3;
using TouchInput::TouchEvent;
using States = ItemContainerTouchStates;
using SubStates = ItemContainerTouchSubStates;

void DraggableScrollDataItem::Fields(Engine::FieldVisitor& f) {
    ScrollDataItem::Fields(f);
    f("IsDraggable", IsDraggable);
}

void DraggableItemContainer::Fields(Engine::FieldVisitor& f) {
    ItemContainer::Fields(f);
    f("DragDeltaTolerance", DragDeltaTolerance);
    f("AutoDestroy", AutoDestroy);
    f("HandleTouchesOutOfBounds", HandleTouchesOutOfBounds);
    f("ItemContainersManager", _manager);
}

bool DraggableItemContainer::IsItemDraggable() const {
    // A missing item and one of another type both give null here, and so count as not draggable.
    auto* item = dynamic_cast<DraggableScrollDataItem*>(GetScrollDataItem());
    return item && item->IsDraggable;
}

bool DraggableItemContainer::IsDragging() const {
    return _touchState == States::TouchMove && _touchSubState == SubStates::TouchDrag;
}

bool DraggableItemContainer::OnTouchBegan(const TouchEvent& evt) {
    const BaseItemController& list = *GetScrollController();
    // Only the place along the list's axis is compared with the view, not the one across it.
    bool isInView = list.GetView().Contains(list.GetAxis().Along(GetTouchedPlace(evt)));
    return (isInView || HandleTouchesOutOfBounds) && ItemContainer::OnTouchBegan(evt);
}

void DraggableItemContainer::OnTouchMoved(const TouchEvent& evt) {
    if (!IsItemDraggable()) return ItemContainer::OnTouchMoved(evt);
    bool isScrolling = !CanTouchEnd() || GetScrollController()->IsScrollingMomentum();
    if (isScrolling || _touchSubState == SubStates::TouchTap) return;
    _currentTouchedPosition = GetTouchedPlace(evt);
    if (_hasBeenCloned) {
        Vector3 place = GetTouchedPlace(evt, _screenPoint.z) + _offSet;
        // Only x and y follow the finger. The transform keeps its own z, and with it the step
        // forward it got in Clone.
        GetTransform().SetPosition({place.XY(), GetTransform().GetPosition().z});
        NotifyObservers({});
    } else if (_manager && IsPulledAcross()) {
        PullOut();
    }
}

bool DraggableItemContainer::IsPulledAcross() const {
    // Only the way across the list counts, in either direction. In a vertical list with a
    // tolerance of 30, an x of -31 pulls the item out, while exactly 30 does not.
    Vector3 way = _currentTouchedPosition - _lastTouchedPosition;
    return GetScrollController()->IsVertical ? std::abs(way.x) > DragDeltaTolerance.x
                                             : std::abs(way.y) > DragDeltaTolerance.y;
}

void DraggableItemContainer::PullOut() {
    OnItemDraggedOut(*this);
    _touchSubState = SubStates::TouchDrag;
    _touchState = States::TouchMove;
    ItemContainer& copy = _manager->Clone(*this);
    _trayPair = copy;
    // Set after Clone returns, so HasBeenCloned() is still false for listeners of ItemCloned, but
    // true for those of ContainerCloned.
    _hasBeenCloned = true;
    AudioManager::PlayEffect(GetScrollDataItem()->SfxTouchBegin);
    NotifyObservers({});
    ContainerCloned(copy);
}

void DraggableItemContainer::OnTouchEnded(const TouchEvent& evt) {
    if (!IsItemDraggable()) return ItemContainer::OnTouchEnded(evt);
    // Drop is left out on this path, so the container is not destroyed here even with AutoDestroy.
    if (IsAnimating) {
        // Whoever animates it sees to where it goes.
        _touchSubState = SubStates::TouchFail;
        return EndTouch(evt);
    }
    _currentTouchedPosition = GetTouchedPlace(evt);
    if (CanTouchEnd()) {
        CheckEndTapAction(evt);
        if (IsDragging()) AudioManager::PlayEffect(GetScrollDataItem()->SfxTouchEnded);
    }
    // Comes before EndTouch, during which IsReadyForDestruction() is therefore already true.
    if (_hasBeenCloned) Drop();
    EndTouch(evt);
}

void DraggableItemContainer::Drop() {
    // Set even when nothing is destroyed here, so that whoever removes the container can tell it
    // was let go.
    _isReadyForDestruction = true;
    if (AutoDestroy && _manager) _manager->DestroyDraggableItemContainer(this);
}

void DraggableItemContainer::CancelDragging() {
    CancelTouches();
    // AutoDestroy is not asked: a cancelled drag removes the pulled container, and the copy stays
    // in the list.
    if (_hasBeenCloned && _manager) _manager->DestroyDraggableItemContainer(this);
}

/// Nobody hears how a drag goes on while another program is in front.
void DraggableItemContainer::OnAppPaused(bool isPaused) {
    // Acts on the return to the program, not on leaving it: a container that is still out is then
    // treated as dropped.
    if (isPaused || !_hasBeenCloned || IsAnimating || !IsItemDraggable()) return;
    Drop();
    if (AutoDestroy && _manager && _manager->GetScrollController())
        _manager->GetScrollController()->ResetScrollController();
}

}  // namespace Vexly::UI::Scrollers::Draggable
