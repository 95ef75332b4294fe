#pragma once

#include "touch_ui/buttons/UIButton.h"
#include "touch_ui/scrolling/ItemContainer.h"
#include "touch_ui/scrolling/ScrollAxis.h"
#include "touch_ui/scrolling/ScrollData.h"

namespace Vexly::UI::Scrollers {

class ScrollTouchController;

/// Shows the items of a ScrollData in a small set of containers, which it makes, and tells its observers what
/// happens to them. This one shows the first items and stands still; ScrollItemController scrolls.
class BaseItemController : public Patterns::Observer::SubjectObserver {
public:
    /// The container that is selected, or -1 before the first selection.
    int SelectedIndex = -1;
    /// From top to bottom or from left to right, though the first may stand anywhere in between.
    std::vector<Engine::Ref<ItemContainer>> ItemContainers;
    /// One of them sounds when another item is selected.
    std::vector<std::shared_ptr<Engine::AudioClip>> SFXSelectionItems;
    /// The list at the start.
    Engine::Ref<ScrollData> InitialScrollData;
    /// Never more are made than there are items.
    int NbItemContainer = 10;
    /// Where the list starts: at its beginning, or else with the first item on the centre point.
    bool FirstItemAtBegin = true;
    /// Replaces the width or height of every item, unless 0.
    Engine::Vector2 FixedColliderSize;
    bool HandleMultipleTouch = true;
    /// Items accept touches while the list moves.
    bool AllowInputOnControllerMove = false;
    float MoveThreshold = 0;
    /// The ends of what can be seen: top and bottom, or left and right.
    Engine::Ref<Engine::Transform> BeginClippingPoint;
    Engine::Ref<Engine::Transform> EndClippingPoint;
    bool IsVertical = false;
    /// Items contain buttons.
    bool DetectButtonsInItemContainer = false;
    /// Taps on those buttons are told to the telemetry.
    bool LogButtonEvents = false;
    /// Between two items.
    float FixedPadding = 50;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override { SetScrollData(InitialScrollData.Get()); }

    /// None keeps the present list.
    void SetScrollData(Scrollers::ScrollData* scrollData);
    Scrollers::ScrollData* GetScrollData() const { return _scrollData.Get(); }
    // Places are along the list and grow from its beginning to its end.

    ScrollAxis GetAxis() const { return ScrollAxis(IsVertical); }
    /// Between the clipping points.
    ScrollSpan GetView() const;

    int GetItemCount() const { return _scrollData ? _scrollData->GetCount() : 0; }
    int GetContainerCount() const { return static_cast<int>(ItemContainers.size()); }

    /// Begins anew, with the first items of the list. The first use of the scroller does it.
    virtual void Initialize(bool force);
    bool IsInitialized() const { return _isInitialized; }
    /// Gives back what the containers show.
    virtual void ClearScrollController();
    /// Hidden ones come back when the list is next shown anew.
    virtual void EnableItemContainers(bool isActive);
    /// Shows the list from this item on.
    virtual void InitContainers(int startItemIndex, bool isSnapping);

    /// The container that shows the selected item, and that item.
    virtual void FindSelectedComponent() { SelectedIndex = 0; }
    ScrollDataItem* GetSelectedComponent();
    /// The selected item's place in the list.
    int GetSelectedComponentIndex();

    TouchInput::TouchPriority GetTouchPriority() const { return _touchPriority; }
    /// For the containers that are made from then on.
    void SetTouchPriority(TouchInput::TouchPriority priority) { _touchPriority = priority; }
    const std::string& GetLayerMask() const { return _layerMask; }
    void SetLayerMask(const std::string& layerName);

    virtual bool IsScrollingMomentum() const { return false; }
    virtual bool IsItemControllerMoved() const { return false; }
    virtual bool IsItemContainerDragged() const { return false; }

    // What the touch surface tells.

    /// True claims the touch.
    virtual bool OnTouchStart(ScrollTouchController&) { return false; }
    virtual void OnTouchMoved(ScrollTouchController&) {}
    virtual void OnTouchEnd(ScrollTouchController&) {}

    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    /// Shows the item that the container refers to.
    void UpdateContainerImage(ItemContainer& container);
    /// For containers that leave the list.
    void UpdateItemContainersList(ItemContainer& newContainer, ItemContainer& oldContainer);

protected:
    virtual ItemContainer& CreateItemContainer(const std::string& itemContainerName);
    Engine::SceneObject& GetItemContainersParent();
    /// As many containers as there are items, up to the limit.
    void AdjustNbItemContainer();

    virtual void UpdateAllContainerImages(int startIndex);

    virtual void OnItemContainerTouchStart(ItemContainer&) {}
    virtual void OnItemContainerTouchMoved(ItemContainer&) {}
    virtual void OnItemContainerTouchEnd(ItemContainer&) {}

private:
    void ShowScrollData();
    void ReduceContainerSize(int count);
    void IncreaseContainerSize(int count);
    void ApplyLayerMask(ItemContainer& container) const;
    void OnItemContainerTouch(ItemContainer& container);

    Engine::Ref<Scrollers::ScrollData> _scrollData;
    bool _isInitialized = false;
    Engine::Ref<Engine::SceneObject> _itemContainersParent;
    TouchInput::TouchPriority _touchPriority = TouchInput::TouchPriority::Interface6;
    std::string _layerMask = "GUI";
};

}  // namespace Vexly::UI::Scrollers
