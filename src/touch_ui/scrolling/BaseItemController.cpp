/*
 * Keeps a small set of containers filled with the first items of a list and passes on what happens
 * to them. A new list goes through ShowScrollData, which prepares it, fits the number of
 * containers to it and has each container show the item at its ReferenceIndex. Items are only on
 * loan: a container gives its item back before it takes another or is destroyed. Touches and
 * button events return through OnNotify, which sends touches to the virtual hooks and button
 * events on to the observers.
 */
#include "touch_ui/scrolling/BaseItemController.h"

#include <algorithm>

#include "core/analytics/VexlyTelemetry.h"
#include "engine/objects/Layers.h"
#include "touch_ui/scrolling/ItemBox.h"

namespace Vexly::UI::Scrollers {

using Components::UIButton;
using Engine::KeepPlace;
using Engine::Ref;
using Engine::SceneObject;
using Engine::Value;
using TouchInput::Components::ButtonComponentState;

// The current list and the containers aren't fields, because OnCreated builds them from
// InitialScrollData.
void BaseItemController::Fields(Engine::FieldVisitor& f) {
    SubjectObserver::Fields(f);
    f("SFXSelectionItems", SFXSelectionItems);
    f("InitialScrollData", InitialScrollData);
    f("NbItemContainer", NbItemContainer);
    f("FirstItemAtBegin", FirstItemAtBegin);
    f("FixedColliderSize", FixedColliderSize);
    f("TouchPriority", _touchPriority);
    f("HandleMultipleTouch", HandleMultipleTouch);
    f("AllowInputOnControllerMove", AllowInputOnControllerMove);
    f("MoveThreshold", MoveThreshold);
    f("BeginClippingPoint", BeginClippingPoint);
    f("EndClippingPoint", EndClippingPoint);
    f("IsVertical", IsVertical);
    f("LayerMask", _layerMask);
    f("DetectButtonsInItemContainer", DetectButtonsInItemContainer);
    f("LogButtonEvents", LogButtonEvents);
    f("FixedPadding", FixedPadding);
}

void BaseItemController::Initialize(bool force) {
    if (_isInitialized && !force) return;
    // Set before the work, so that a nested Initialize(false), such as the one in
    // GetSelectedComponentIndex, returns at once instead of destroying the containers again.
    _isInitialized = true;
    ClearScrollController();
    ReduceContainerSize(0);
    if (_scrollData) ShowScrollData();
}

// Even a null list triggers the first initialization; after that it changes nothing.
void BaseItemController::SetScrollData(Scrollers::ScrollData* scrollData) {
    Initialize(false);
    if (!scrollData) return;
    // Must run while _scrollData is still the old list, since the items go back to that one.
    ClearScrollController();
    _scrollData = scrollData;
    ShowScrollData();
}

// Needs a list, which both callers make sure of. Initialization comes before AdjustNbItemContainer
// counts the items.
void BaseItemController::ShowScrollData() {
    _scrollData->Initialization(true);
    AdjustNbItemContainer();
    InitContainers(0, false);
}

ScrollSpan BaseItemController::GetView() const {
    return {GetAxis().Along(BeginClippingPoint->GetPosition()),
            GetAxis().Along(EndClippingPoint->GetPosition())};
}

void BaseItemController::EnableItemContainers(bool isActive) {
    for (const auto& container : ItemContainers) container->GetObject().SetActive(isActive);
}

// The start index only reaches UpdateAllContainerImages, which ignores it in this class. Without
// containers there is nothing to select, so the selection stays untouched.
void BaseItemController::InitContainers(int startItemIndex, bool) {
    EnableItemContainers(true);
    if (ItemContainers.empty()) return;
    SelectedIndex = -1;
    UpdateAllContainerImages(startItemIndex);
    FindSelectedComponent();
}

// The containers stay, but empty. Releasing comes first, so that the list sorts out its destroyed
// items after the others have returned.
void BaseItemController::ClearScrollController() {
    for (const auto& container : ItemContainers) {
        if (container) container->ReleaseItem();
    }
    if (_scrollData) _scrollData->ForgetDestroyedItems();
}

// With a limit of 10, a list of 25 items gets 10 containers. A following list of 4 cuts them to 4,
// and the next one of 25 brings them back to 10.
void BaseItemController::AdjustNbItemContainer() {
    int count = GetItemCount();
    ReduceContainerSize(count);
    IncreaseContainerSize(std::min(count, NbItemContainer));
}

// The count is the number to keep, and containers go from the back, so the indices of the
// remaining ones stay valid.
void BaseItemController::ReduceContainerSize(int count) {
    while (GetContainerCount() > count) {
        if (ItemContainer* last = ItemContainers.back().Get()) {
            // The item hangs beneath the container's object, so it has to return to its owner
            // before that object is destroyed.
            last->ReleaseItem();
            Engine::Destroy(last->GetObject());
        }
        ItemContainers.pop_back();
    }
}

// The count is the total to reach, not the number to add.
void BaseItemController::IncreaseContainerSize(int count) {
    while (GetContainerCount() < count) {
        ItemContainer& container = CreateItemContainer("ItemContainer" + std::to_string(GetContainerCount()));
        // GetCollider dereferences this without a check, so the collider has to be there before an
        // item is measured.
        container.GetObject().Add<Engine::BoxCollider>();
        container.SetScrollController(this);
        // Before its first frame the container only stores these settings and applies them when it
        // registers for touches.
        container.SetTouchPriority(_touchPriority);
        container.SetHandleMultipleTouch(HandleMultipleTouch);
        ApplyLayerMask(container);
        ItemContainers.emplace_back(container);
    }
}

// MoveThreshold is copied once, so a later change reaches only containers made after it.
ItemContainer& BaseItemController::CreateItemContainer(const std::string& itemContainerName) {
    auto& container = SceneObject::Create(itemContainerName, &GetItemContainersParent()).Add<ItemContainer>();
    container.MoveThreshold = MoveThreshold;
    return container;
}

SceneObject& BaseItemController::GetItemContainersParent() {
    if (!_itemContainersParent) _itemContainersParent = SceneObject::Create("ItemContainer", &GetObject());
    return *_itemContainersParent;
}

// Unlike SetTouchPriority, this also reaches the containers that exist already.
void BaseItemController::SetLayerMask(const std::string& layerName) {
    _layerMask = layerName;
    for (const auto& container : ItemContainers) ApplyLayerMask(*container);
}

void BaseItemController::ApplyLayerMask(ItemContainer& container) const {
    int layer = Engine::Layers::IndexOf(_layerMask);
    // An unknown layer name gives a negative index and leaves the object on its present layer.
    if (layer >= 0) container.GetObject().SetLayer(layer);
}

// Container i shows item i. AdjustNbItemContainer never leaves more containers than items, so each
// index is in the list.
void BaseItemController::UpdateAllContainerImages(int) {
    for (int i = 0; i < GetContainerCount(); ++i) {
        ItemContainers[i]->ReferenceIndex = i;
        UpdateContainerImage(*ItemContainers[i]);
    }
}

// An index past the end leaves the container as it is, while an empty entry in the list leaves it
// without an item.
void BaseItemController::UpdateContainerImage(ItemContainer& container) {
    if (container.ReferenceIndex >= GetItemCount()) return;
    // TakeItem appends buttons and overwrites the held item, so the old one has to be gone by
    // then.
    container.ReleaseItem();
    ScrollDataItem* item = _scrollData->ComponentList[container.ReferenceIndex].Get();
    if (!item) return;
    container.TakeItem(*item);
    container.SetDetectButtons(DetectButtonsInItemContainer);
    // ReleaseItem deactivates what it gives back, so visibility is set again each time an item is
    // taken.
    _scrollData->SetComponentVisible(*item, item->ShowInTray);
    Engine::BoxCollider& collider = container.GetCollider();
    // Measured after TakeItem, because the scale is read from the item's new parent. The present
    // box is the fallback for an item with nothing to measure.
    ItemBox box = MeasureItem(*item, FixedColliderSize, {collider.GetSize(), collider.GetCenter()});
    collider.SetSize(box.Size);
    collider.SetCenter(box.Center);
}

// The new container gets the old one's position, so SelectedIndex keeps its meaning. An old
// container that isn't in the list changes nothing.
void BaseItemController::UpdateItemContainersList(ItemContainer& newContainer, ItemContainer& oldContainer) {
    std::ranges::replace(ItemContainers, Ref(oldContainer), Ref(newContainer));
}

ScrollDataItem* BaseItemController::GetSelectedComponent() {
    int index = GetSelectedComponentIndex();
    return index < GetItemCount() ? _scrollData->ComponentList[index].Get() : nullptr;
}

// SelectedIndex counts containers, the result counts items: if container 2 shows item 7, the
// answer is 7. Without containers it is 0, which GetSelectedComponent then checks against the item
// count.
int BaseItemController::GetSelectedComponentIndex() {
    Initialize(false);
    if (SelectedIndex < 0) FindSelectedComponent();
    return SelectedIndex < GetContainerCount() ? ItemContainers[SelectedIndex]->ReferenceIndex : 0;
}

void BaseItemController::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    auto* container = dynamic_cast<ItemContainer*>(&subject);
    if (!container) return;
    // A container sends a button reference for button events and no arguments for touches, which
    // is how the two are told apart.
    auto button = args.As<Ref<UIButton>>();
    if (!button) return OnItemContainerTouch(*container);
    if (LogButtonEvents && (*button)->GetButtonComponentState() == ButtonComponentState::ButtonFire)
        Analytics::VexlyTelemetry::LogEvent(container->GetItemID());
    NotifyObservers(args);
}

void BaseItemController::OnItemContainerTouch(ItemContainer& container) {
    using enum ItemContainerTouchStates;
    switch (container.GetTouchState()) {
        case TouchStart:
            return OnItemContainerTouchStart(container);
        case TouchMove:
            return OnItemContainerTouchMoved(container);
        case TouchEnd:
            return OnItemContainerTouchEnd(container);
        // EndTouch notifies while the state is still TouchEnd and falls back to TouchFail
        // afterwards, so there is nothing to do here.
        case TouchFail:
            return;
    }
}

}  // namespace Vexly::UI::Scrollers
