#pragma once

#include "touch_ui/scrolling/BaseItemController.h"
#include "touch_ui/scrolling/ScrollBehaviour.h"

namespace Vexly::UI::Scrollers {

/// Which behaviour the scroller makes for itself. With Custom it waits for one.
enum class ScrollItemBehaviour { Standard, Momentum, Oneslide, Custom };
constexpr auto EnumNames(ScrollItemBehaviour) {
    using enum ScrollItemBehaviour;
    return std::to_array<Engine::EnumName<ScrollItemBehaviour>>(
        {{Standard, "Standard"}, {Momentum, "Momentum"}, {Oneslide, "Oneslide"}, {Custom, "Custom"}});
}

/// A list to scroll. A container that leaves the view at one end comes back at the other with the next item,
/// so ten of them serve any list. The item nearest to the centre point is the selected one. Observers hear
/// of:
/// - ScrollItemNotifyState, as the list moves;
/// - Ref<ScrollTouchController>, Ref<ItemContainer>, Ref<UIButton>, to which something happened.
/// An ItemManager makes hooks of these.
class ScrollItemController : public BaseItemController {
public:
    using Behaviour = Behaviours::ScrollBehaviour;

    /// How far from the list's line a finger may move and still scroll.
    float MaxScrollableAngleInDegrees = 30;
    /// The first item follows the last one.
    bool IsLoopable = false;
    /// The selected item comes to rest on the centre point.
    bool SnapItems = false;
    /// For lists that turn page by page: their first and last items stop on the centre point.
    bool AreLimitItemsCentered = false;
    /// Otherwise the items spread over the whole view.
    bool UseFixedSpacing = true;
    /// Does that for lists that are too short to scroll.
    bool EvenlySpaceNonScrollable = true;

    ScrollItemController();
    ~ScrollItemController() override;
    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;
    void OnDestroyed() override;

    void Initialize(bool force) override;
    void ClearScrollController() override;
    void InitContainers(int startItemIndex, bool isSnapping) override;
    /// To be called after the list has changed.
    void ResetScrollController();

    Behaviour* GetCurrentScrollBehaviour() const { return _behaviour.get(); }
    void SetCurrentScrollBehaviour(std::unique_ptr<Behaviour> behaviour);

    // Settings that the present behaviour hears of, too. Speeds are in units per second.

    float GetScrollVelocity() const { return _scrollVelocity; }
    void SetScrollVelocity(float velocity);
    /// With which a list that was let go runs to the selected item; it jumps there with 0.
    float GetSnapSpeed() const { return _snapSpeed; }
    void SetSnapSpeed(float speed);
    float GetDecceleration() const { return _decceleration; }
    void SetDecceleration(float decceleration);
    bool IsIgnoringTapOnScrollingMomentum() const { return _ignoreTapOnScrollingMomentum; }
    void SetIgnoreTapOnScrollingMomentum(bool ignore);
    /// From which on a drag is a flick to the next page.
    float GetVelocityThreshold() const { return _velocityThreshold; }
    void SetVelocityThreshold(float velocity);
    /// How much of an item a slower drag has to pass for the same.
    float GetScrollThreshold() const { return _scrollThreshold; }
    void SetScrollThreshold(float share);

    bool IsScrolling() const { return _behaviour && _behaviour->IsScrolling; }
    bool IsScrollable() const { return _behaviour && _behaviour->IsScrollable(); }
    bool IsScrollingMomentum() const override;
    bool IsItemControllerMoved() const override { return _behaviour && _behaviour->IsScrollControllerMoved; }
    bool IsItemContainerDragged() const override {
        return _behaviour && _behaviour->IsItemContainerDragged();
    }

    // Ways to move the list. Items are given by their place in it or by their id. See
    // ScrollBehaviour::ScrollTo.

    void ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex);
    void ScrollTo(float velocity, const std::string& itemId, bool scrollToClosest, bool ignoreCurrentIndex);
    void ScrollToNext() { ScrollBy(1); }
    void ScrollToPrevious() { ScrollBy(-1); }
    void ScrollToNearest() { ScrollBy(0); }
    bool CanScrollToIndex(int index) const;
    /// At once: at the beginning of the view or on its centre, as the list starts.
    void SnapToItem(int index);
    void SnapToItem(const std::string& itemId);
    /// Without end, at its usual speed when none is given.
    void ScrollLoop(float velocity, bool upward);
    void StopScroll();
    /// Once round, slower and slower; only a list with momentum can.
    void Scroll360Momentum();

    void FindSelectedComponent() override;
    ItemContainer* GetSelectedContainer() const;
    int GetPreviousDataItemIndex() const { return _previousDataItemIndex; }
    int GetCurrentDataItemIndex() const { return _currentDataItemIndex; }

    // Containers stand in a ring, and so do the items of a list that loops.

    int GetNextIndex(int container) const { return container + 1 < GetContainerCount() ? container + 1 : 0; }
    int GetPreviousIndex(int container) const {
        return (container > 0 ? container : GetContainerCount()) - 1;
    }
    int GetNextDataIndex(int item) const { return item + 1 < GetItemCount() ? item + 1 : 0; }
    int GetPreviousDataIndex(int item) const { return (item > 0 ? item : GetItemCount()) - 1; }
    /// The first one in view.
    int GetTopIndex() const;
    int GetBottomIndex() const { return GetPreviousIndex(GetTopIndex()); }
    /// The container that shows the item, or 0.
    int GetItemContainerIndex(int dataIndex) const;
    /// The item's place in the list, or 0.
    int GetItemIndexByItemId(const std::string& itemId) const;
    int GetItemIndexByScrollDataItem(const ScrollDataItem& item) const;

    // Places are measured along the list, as in GetView.

    float GetPlace(const ItemContainer& container) const;
    void SetPlace(ItemContainer& container, float place) const;
    /// From where to where the container's item reaches.
    ScrollSpan GetSpan(const ItemContainer& container) const;
    float GetCenter();
    /// Where the selected item rests. In the middle of the view unless content says otherwise.
    Engine::Transform& GetCenterPoint();
    float GetPaddingPerItem() const { return _paddingPerItem; }
    /// How long the whole list is.
    float CalculateScrollerDistance() const;
    /// Twice the selected item with the gap that belongs to it.
    float GetSelectedItemSpace() const;
    float GetMaxScrollableAngleRatio() const { return _maxScrollableAngleRatio; }

    // Containers that stand before or behind a position in the world; of a single one, the nearest that
    // doesn't show the item with this id.

    std::vector<ItemContainer*> GetItemContainersBefore(Engine::Vector3 position) const;
    std::vector<ItemContainer*> GetItemContainersAfter(Engine::Vector3 position) const;
    ItemContainer* GetItemContainerBefore(Engine::Vector3 position, const std::string& excludedId) const {
        return FindNearest(GetItemContainersBefore(position), position, excludedId);
    }
    ItemContainer* GetItemContainerAfter(Engine::Vector3 position, const std::string& excludedId) const {
        return FindNearest(GetItemContainersAfter(position), position, excludedId);
    }

    /// Puts the container's item a gap behind this place, and where it belongs across the list.
    void PlaceAfter(ItemContainer& container, float place) const;
    void PlaceBefore(ItemContainer& container, float place) const;

    bool OnTouchStart(ScrollTouchController& touch) override;
    void OnTouchMoved(ScrollTouchController& touch) override;
    void OnTouchEnd(ScrollTouchController& touch) override;

protected:
    void UpdateAllContainerImages(int startIndex) override;
    void OnItemContainerTouchStart(ItemContainer& container) override;
    void OnItemContainerTouchMoved(ItemContainer& container) override;
    void OnItemContainerTouchEnd(ItemContainer& container) override;

private:
    void InitBehaviour();
    template <class T>
    T* GetBehaviour() const {
        return dynamic_cast<T*>(_behaviour.get());
    }
    void ScrollBy(int items);
    int FindNearestContainer(int nearest);
    ItemContainer* FindNearest(const std::vector<ItemContainer*>& containers, Engine::Vector3 position,
                               const std::string& excludedId) const;

    void AssignPadding();
    void DetectIsScrollable();
    void AdjustItemContainerPosition();
    void CenterItemContainers(int startingIndex);
    void Shift(ItemContainer& container, float way) const;
    int GetVisibleCount() const;
    float GetTotalColliderSpace() const;
    float GetFreeSpace(int parts) const;
    float GetScrollItemContainerAdjustment(const ItemContainer& container) const;

    ScrollItemBehaviour _behaviourType = ScrollItemBehaviour::Standard;
    std::unique_ptr<Behaviour> _behaviour;
    float _scrollVelocity = 1136;
    float _snapSpeed = 0;
    float _decceleration = 5000;
    bool _ignoreTapOnScrollingMomentum = false;
    float _velocityThreshold = 1136;
    float _scrollThreshold = 0.25f;

    Engine::Ref<Engine::Transform> _centerPoint;
    float _paddingPerItem = 0;
    float _maxScrollableAngleRatio = 0;
    int _previousDataItemIndex = 0;
    int _currentDataItemIndex = 0;
};

}  // namespace Vexly::UI::Scrollers
