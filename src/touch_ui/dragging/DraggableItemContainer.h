#pragma once

#include "touch_ui/scrolling/ItemContainer.h"

namespace Vexly::UI::Scrollers::Draggable {

class DraggableItemContainerManager;

/// An item that may be dragged out of its list.
class DraggableScrollDataItem : public ScrollDataItem {
public:
    bool IsDraggable = true;

    void Fields(Engine::FieldVisitor& f) override;
};

/// Follows a finger that pulls it out of the list sideways. A copy stays in its place.
class DraggableItemContainer : public ItemContainer {
public:
    /// How far across the list a finger has to go: x counts for a vertical list, y for a horizontal one.
    Engine::Vector2 DragDeltaTolerance{30, 30};
    /// Goes when it is dropped. Otherwise whoever is told of the drop sees to it.
    bool AutoDestroy = true;
    /// Can be touched beyond the ends of what the list shows.
    bool HandleTouchesOutOfBounds = true;

    /// Before the copy is made. Subscribe with AddOnce.
    Engine::Event<DraggableItemContainer&> OnItemDraggedOut;
    /// With the copy that stays.
    Engine::Event<ItemContainer&> ContainerCloned;

    void Fields(Engine::FieldVisitor& f) override;
    void OnAppPaused(bool isPaused) override;

    DraggableItemContainerManager* GetItemContainersManager() const { return _manager.Get(); }
    void SetItemContainersManager(DraggableItemContainerManager* manager) { _manager = manager; }

    bool IsDragging() const;
    void CancelDragging();
    /// It has been pulled out of the list.
    bool HasBeenCloned() const { return _hasBeenCloned; }
    /// The copy in the list.
    ItemContainer* GetTrayPair() const { return _trayPair.Get(); }
    /// It was pulled out and let go.
    bool IsReadyForDestruction() const { return _isReadyForDestruction; }

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

private:
    bool IsItemDraggable() const;
    bool IsPulledAcross() const;
    void PullOut();
    void Drop();

    Engine::Ref<DraggableItemContainerManager> _manager;
    Engine::Ref<ItemContainer> _trayPair;
    bool _hasBeenCloned = false;
    bool _isReadyForDestruction = false;
};

}  // namespace Vexly::UI::Scrollers::Draggable
