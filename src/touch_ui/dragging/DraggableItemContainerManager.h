#pragma once

#include "touch_ui/dragging/DraggableItemContainer.h"
#include "touch_ui/scrolling/ScrollItemController.h"

namespace Vexly::UI::Scrollers::Draggable {

/// Owns the containers that were pulled out of a list, and leaves copies in their places.
class DraggableItemContainerManager : public Engine::Component {
public:
    /// How far a container stands in front of its copy.
    static constexpr float DraggableItemContainerZoffset = 0.01f;

    /// With the copy that stays in the list.
    Engine::Event<ItemContainer&> ItemCloned;

    void OnDestroyed() override { DestroyDraggableItemContainer(nullptr); }

    ScrollItemController* GetScrollController() const { return _scrollController.Get(); }
    void SetScrollController(ScrollItemController* controller) { _scrollController = controller; }

    /// The copy takes the container's place in the list.
    ItemContainer& Clone(DraggableItemContainer& container);
    bool IsManaged(const ItemContainer* container) const;
    /// None destroys them all. Others than its own stay.
    void DestroyDraggableItemContainer(const ItemContainer* container);

private:
    Engine::Ref<ScrollItemController> _scrollController;
    std::vector<Engine::Ref<ItemContainer>> _currentDraggableItemContainers;
};

/// A list whose items can be pulled out.
class DraggableScrollItemController : public ScrollItemController {
public:
    /// See DraggableItemContainer.
    Engine::Vector2 ItemDragDeltaTolerance{30, 30};
    bool AutoDestroyDraggableItemContainer = true;
    bool HandleTouchesOutOfBounds = true;
    /// Otherwise items stay in the list.
    bool ItemContainerIsDraggable = true;

    void Fields(Engine::FieldVisitor& f) override;
    void Initialize(bool force) override;

protected:
    ItemContainer& CreateItemContainer(const std::string& itemContainerName) override;

private:
    Engine::Ref<DraggableItemContainerManager> _manager;
};

}  // namespace Vexly::UI::Scrollers::Draggable
