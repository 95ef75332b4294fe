/*
 * Splits a container in two when it is pulled out of a list, and creates the containers that can
 * be pulled out. Clone gives the list a copy and keeps the original in
 * _currentDraggableItemContainers until DestroyDraggableItemContainer removes it. The controller
 * hands its drag settings and its manager to each draggable container it creates.
 */
#include "touch_ui/dragging/DraggableItemContainerManager.h"

#include <algorithm>

namespace Vexly::UI::Scrollers::Draggable {

using Engine::Ref;
using Engine::SceneObject;
using Engine::Transform;

ItemContainer& DraggableItemContainerManager::Clone(DraggableItemContainer& container) {
    // Made before the original moves forward, so the copy starts at the old depth.
    ItemContainer& copy = Engine::Instantiate<ItemContainer>(container, container.GetObject().GetParent());
    copy.SetName(container.GetName());
    copy.SetScrollController(container.GetScrollController());
    container.HandOver(copy);

    Transform& transform = container.GetTransform();
    // A smaller z is nearer: from a local z of 0 the original goes to -0.01.
    transform.SetLocalPosition(transform.GetLocalPosition() -
                               Engine::Vector3{0, 0, DraggableItemContainerZoffset});
    // The list and the managed containers are both brought up to date before ItemCloned is raised,
    // so its listeners find the exchange complete.
    if (_scrollController) _scrollController->UpdateItemContainersList(copy, container);
    _currentDraggableItemContainers.emplace_back(container);
    ItemCloned(copy);
    return copy;
}

bool DraggableItemContainerManager::IsManaged(const ItemContainer* container) const {
    auto isThis = [&](const auto& managed) { return managed == container; };
    // Without the test for null, an empty entry would match a null container.
    return container && std::ranges::any_of(_currentDraggableItemContainers, isThis);
}

void DraggableItemContainerManager::DestroyDraggableItemContainer(const ItemContainer* container) {
    std::erase_if(_currentDraggableItemContainers, [&](const Ref<ItemContainer>& managed) {
        // With A and B managed, passing B removes only B, while null passes this test for both. An
        // entry whose object has already gone is erased without destroying anything.
        if (container && managed != container) return false;
        if (managed) Engine::Destroy(managed->GetObject());
        return true;
    });
}

void DraggableScrollItemController::Fields(Engine::FieldVisitor& f) {
    ScrollItemController::Fields(f);
    f("ItemDragDeltaTolerance", ItemDragDeltaTolerance);
    f("ItemContainersManager", _manager);
    f("ItemContainerIsDraggable", ItemContainerIsDraggable);
    f("AutoDestroyDraggableItemContainer", AutoDestroyDraggableItemContainer);
    f("HandleTouchesOutOfBounds", HandleTouchesOutOfBounds);
}

void DraggableScrollItemController::Initialize(bool force) {
    // Comes first, so the manager knows its list while the base class initializes.
    if (_manager) _manager->SetScrollController(this);
    ScrollItemController::Initialize(force);
}

ItemContainer& DraggableScrollItemController::CreateItemContainer(const std::string& itemContainerName) {
    if (!ItemContainerIsDraggable) return ScrollItemController::CreateItemContainer(itemContainerName);
    SceneObject& parent = _manager ? _manager->GetObject() : GetObject();
    auto& container = SceneObject::Create(itemContainerName, &parent).Add<DraggableItemContainer>();
    container.DragDeltaTolerance = ItemDragDeltaTolerance;
    container.AutoDestroy = AutoDestroyDraggableItemContainer;
    container.HandleTouchesOutOfBounds = HandleTouchesOutOfBounds;
    // Without a manager the container can never be pulled out, because its OnTouchMoved asks for
    // one.
    container.SetItemContainersManager(_manager.Get());
    return container;
}

}  // namespace Vexly::UI::Scrollers::Draggable
