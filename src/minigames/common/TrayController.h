#pragma once

#include "toolkit/animation/InterpolationAnimation.h"
#include "touch_ui/scrolling/ItemManager.h"

namespace Vexly::Gameplay {

enum class eTrayState { SHOWING, SHOWN, HIDING, HIDDEN };

/// A tray with a list of items that slides in and out. Whoever uses one subscribes to its events.
class TrayController : public UI::Scrollers::ItemManager {
public:
    using ItemContainer = UI::Scrollers::ItemContainer;
    using ScrollData = UI::Scrollers::ScrollData;
    using ScrollDataItem = UI::Scrollers::ScrollDataItem;
    using Scroller = UI::Scrollers::ScrollItemController;
    using PostAnimationDelegate = std::function<void()>;

    /// It has arrived: only SHOWN and HIDDEN are told.
    Engine::Event<eTrayState> TrayStateChange;
    Engine::Event<ScrollDataItem*> ScrollItemSelected;
    Engine::Event<ItemContainer&> ItemTouchTap;
    Engine::Event<ItemContainer&> ItemTouchDragged;
    Engine::Event<ItemContainer&> ItemTouchDropped;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    eTrayState GetState() const { return _trayState; }
    /// The delegate is called when a tray that slides in has arrived.
    virtual void Show(bool forceFromStartPosition, PostAnimationDelegate postAnimationDelegate = {});
    virtual void Hide();

    Scroller* GetScrollItemController() const { return _scroller.Get(); }
    /// None brings back the list from the start.
    virtual void SetScrollData(ScrollData* scrollData);
    /// Destroys another list than the one from the start, and brings that back.
    void DestroyScrollData();
    bool HasScrollData() const;
    /// The selected item's place in the list, or -1 without a list.
    int GetCurrentSelectedIndex() const { return _scroller ? _scroller->GetSelectedComponentIndex() : -1; }

    /// Brings the item to the beginning of the tray, or to its centre, at once.
    void SnapTo(int index, bool forceCenter);
    bool IsSnapping() const { return _isSnapping; }
    /// As if a child had tapped or selected the item.
    void FakeTapItem(int scrollDataIndex);
    void FakeScrollSelectItem(int scrollDataIndex);

    /// The list behind this one can be scrolled when this one can.
    void SyncBackgroundScrollable();

protected:
    void OnItemTouchTap(ItemContainer& container) override { ItemTouchTap(container); }
    void OnItemTouchDrag(ItemContainer& container) override;
    void OnItemTouchDrop(ItemContainer& container) override;
    void OnScrollSelectItem(ScrollDataItem* item) override { ScrollItemSelected(item); }
    void OnScrollTouchBegin(UI::Scrollers::ScrollTouchController&) override { _canPlayScrollSFX = true; }
    void OnScrollTouchMove(UI::Scrollers::ScrollTouchController& touch) override;

private:
    using Animation = Animations::Interpolation::InterpolationAnimation;
    using Clip = std::shared_ptr<Engine::AudioClip>;

    void BeginMove(const Clip& sound);
    void MoveTo(Engine::Vector3 position, eTrayState onTheWay, eTrayState there);
    void Arrive(eTrayState state);
    bool HasItem(int index) const { return _scroller && index >= 0 && index < _scroller->GetItemCount(); }

    // Where it stands, in its parent's space.
    Engine::Vector3 _startPosition;
    Engine::Vector3 _shownPosition;
    Engine::Vector3 _hiddenPosition;
    /// In seconds; it jumps with 0.
    float _transitionDuration = 0;
    eTrayState _trayState = eTrayState::HIDDEN;
    Engine::Ref<Animation> _currentAnimation;
    PostAnimationDelegate _postAnimationDelegate;

    Engine::Ref<Scroller> _scroller;
    Engine::Ref<Scroller> _backgroundScroller;
    bool _isSnapping = false;

    Clip _showTraySFX;
    Clip _hideTraySFX;
    /// One of them sounds when a touch begins to scroll.
    std::vector<Clip> _scrollSFX;
    bool _canPlayScrollSFX = false;
};

}  // namespace Vexly::Gameplay
