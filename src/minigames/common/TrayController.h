#pragma once

#include "core/utilities/Timer.h"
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
    void OnFrame() override { m_ShowTimer.Update(); }

    eTrayState GetState() const { return m_TrayState; }
    /// The delegate is called when the tray has had the time to slide in, also if it was sent back on its
    /// way. One that jumps calls nobody.
    virtual void Show(bool forceFromStartPosition, PostAnimationDelegate postAnimationDelegate = {});
    virtual void Hide();

    Scroller* GetScrollItemController() const { return m_Scroller.Get(); }
    /// None brings back the list from the start.
    virtual void SetScrollData(ScrollData* scrollData);
    /// Destroys another list than the one from the start, and brings that back.
    void DestroyScrollData();
    bool HasScrollData() const;
    /// The selected item's place in the list, or -1 without a list.
    int GetCurrentSelectedIndex() const { return m_Scroller ? m_Scroller->GetSelectedComponentIndex() : -1; }

    /// Brings the item to the beginning of the tray, or to its centre, at once.
    void SnapTo(int index, bool forceCenter);
    bool IsSnapping() const { return m_IsSnapping; }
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
    void OnScrollTouchBegin(UI::Scrollers::ScrollTouchController&) override { m_CanPlayScrollSFX = true; }
    void OnScrollTouchMove(UI::Scrollers::ScrollTouchController& touch) override;

private:
    using Animation = Animations::Interpolation::InterpolationAnimation;
    using Clip = std::shared_ptr<Engine::AudioClip>;

    void BeginMove(const Clip& sound);
    void MoveTo(Engine::Vector3 position, eTrayState onTheWay, eTrayState there);
    void Arrive(eTrayState state);
    bool HasItem(int index) const { return m_Scroller && index >= 0 && index < m_Scroller->GetItemCount(); }

    // Where it stands, in its parent's space.
    Engine::Vector3 m_StartPosition;
    Engine::Vector3 m_ShownPosition;
    Engine::Vector3 m_HiddenPosition;
    /// In seconds; it jumps with 0.
    float m_TransitionDuration = 0;
    eTrayState m_TrayState = eTrayState::HIDDEN;
    Engine::Ref<Animation> m_CurrentAnimation;
    Utilities::Timer m_ShowTimer;

    Engine::Ref<Scroller> m_Scroller;
    Engine::Ref<Scroller> m_BackgroundScroller;
    bool m_IsSnapping = false;

    Clip m_ShowTraySFX;
    Clip m_HideTraySFX;
    /// One of them sounds when a touch begins to scroll.
    std::vector<Clip> m_ScrollSFX;
    bool m_CanPlayScrollSFX = false;
};

}  // namespace Vexly::Gameplay
