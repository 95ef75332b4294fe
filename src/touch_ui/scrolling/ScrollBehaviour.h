#pragma once

#include <optional>

#include "engine/base/Ref.h"
#include "touch_ui/scrolling/ScrollAxis.h"

namespace Vexly::UI::Scrollers {

class ItemContainer;
class ScrollItemController;
class ScrollTouchController;

/// What a scroller and its behaviour tell the scroller's observers, beside the touch surfaces, containers and
/// buttons that something happened to.
enum class ScrollItemNotifyState { ItemSelected, ItemSnapped, ScrollFinished, ScrollStarted };

namespace Behaviours {

/// How a scroller moves: its containers follow the finger, or run at a speed to an item or without end.
/// Upwards brings later items: the content goes up in a vertical scroller, and to the left in a horizontal
/// one.
class ScrollBehaviour {
public:
    /// A run is under way.
    bool IsScrolling = false;
    bool IsScrollLooping = false;
    /// The containers have moved since the last touch began.
    bool IsScrollControllerMoved = false;
    /// Runs wait while the game is paused.
    bool IsHandlingPauseManager = false;
    /// Of runs to an item, in units per second.
    float ScrollVelocity;
    /// Of the present run.
    float CurrentVelocity;
    /// Which way the content goes along the world's x or y: 1 or -1.
    float ScrollDirectionModifier = -1;

    /// With the scroller that owns it, and its settings.
    explicit ScrollBehaviour(ScrollItemController& scroller);
    virtual ~ScrollBehaviour() = default;
    ScrollBehaviour(const ScrollBehaviour&) = delete;
    ScrollBehaviour& operator=(const ScrollBehaviour&) = delete;

    /// False for lists that are in view as a whole.
    virtual bool IsScrollable() const { return _isScrollable; }
    virtual void SetScrollable(bool isScrollable) { _isScrollable = isScrollable; }
    /// With which a list that was let go runs to the selected item; 0 for none.
    float GetSnapSpeed() const { return _snapSpeed; }
    void SetSnapSpeed(float speed) { _snapSpeed = std::max(speed, 0.0f); }
    int GetScrollToIndex() const { return _scrollingToIndex; }
    bool IsItemContainerTouched() const { return bool(_touchedContainer); }
    /// An item is being dragged out of the scroller.
    bool IsItemContainerDragged() const { return bool(_draggedContainer); }
    bool IsWithinDragAngle() const { return _isWithinDragAngle; }

    virtual void OnFrame();

    /// An index beyond the ends goes round the list, if that loops. The way is forwards, or with
    /// `scrollToClosest` the shorter one. With `ignoreCurrentIndex` a run to the present item goes all the
    /// way round.
    virtual void ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex);
    virtual void ScrollLoop(float velocity, bool upward);
    virtual void StopScroll() { OnScrollFinished(); }
    /// Ends every movement without a word.
    virtual void ResetScrollState();

    /// True claims the touch.
    virtual bool OnScrollTouchStart(ScrollTouchController& touch);
    virtual void OnScrollTouchMoved(ScrollTouchController& touch);
    /// Of a touch that has scrolled.
    virtual void OnScrollTouchEnd(ScrollTouchController& touch);

    virtual void OnItemContainerTouchStart(ItemContainer& container);
    virtual void OnItemContainerTouchMoved(ItemContainer& container);
    virtual void OnItemContainerTouchEnd(ItemContainer& container);

    // Every container goes to its rest place plus `position`. False when an end of the list is reached, where
    // all movement ends.

    bool MoveUpwards(Engine::Vector3 position) { return Move(position, true); }
    bool MoveDownwards(Engine::Vector3 position) { return Move(position, false); }
    /// Takes the containers' present places as those that they rest in.
    void RebaseContainers() { RebaseContainers(_previousPosition); }
    /// Finds out which containers are the first and the last, after others than this behaviour have moved
    /// them.
    void ResetBounds();

protected:
    /// One frame of a run.
    virtual void Scroll();
    virtual void CheckScrollEnd();
    virtual void OnScrollFinished();
    /// From the list's last item, or its first, to where that has to stop; none while no container holds it.
    virtual std::optional<float> GetWayToLimit(bool upwards) const;
    /// The one that holds the list's last item, or its first.
    const ItemContainer* FindLastContainer(bool upwards) const;

    /// Either runs to the selected item or is done.
    void Settle(bool scrollToClosest);
    bool CanSnapSmoothly() const;
    /// How fast the finger was when it moved last, along the world's x or y.
    float GetReleaseVelocity(const ScrollTouchController& touch) const;
    ScrollAxis GetAxis() const;
    int GetCurrentItem() const;
    void Notify(ScrollItemNotifyState state) const;
    void Notify(ScrollTouchController& touch) const;
    void Notify(ItemContainer& container) const;

    ScrollItemController& _scroller;
    /// The position that the containers were last moved to, by a finger or by a run.
    Engine::Vector3 _previousPosition;
    /// The finger before its last move, and when that was.
    Engine::Vector3 _scrollStartPosition;
    double _scrollStartTime = 0;
    bool _isWithinDragAngle = false;
    Engine::Ref<ItemContainer> _touchedContainer;
    Engine::Ref<ItemContainer> _draggedContainer;

private:
    bool Move(Engine::Vector3 position, bool upwards);
    bool CanMove(Engine::Vector3 position, bool upwards);
    void RebaseContainers(Engine::Vector3 position);
    void SwitchItemContainers(Engine::Vector3 position, bool upwards);
    bool SwitchItemContainer(Engine::Vector3 position, bool upwards);

    void CheckScrollDirection(bool scrollToClosest);
    void SetDirection(bool upwards) { ScrollDirectionModifier = GetAxis().Turn(upwards ? -1.0f : 1.0f); }
    /// From the selected container to the centre point, along the list.
    float GetWayToCenter() const;
    void SnapToSelectedComponent();

    double _previousTime = 0;
    /// The first and the last container in view.
    int _topIndex = 0;
    int _bottomIndex = 0;
    int _scrollingToIndex = 0;
    bool _ignoreScrollOnIndex = false;
    float _snapSpeed = 0;
    bool _isScrollable = true;
};

}  // namespace Behaviours

}  // namespace Vexly::UI::Scrollers
