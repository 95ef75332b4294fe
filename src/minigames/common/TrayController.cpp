/*
 * Slides a tray between its places and ties its scroller to a second one in the background. Show
 * and Hide share one path: BeginMove stops a move under way, MoveTo starts the next, and Arrive
 * records the new state and announces it. m_CurrentAnimation is set only while the tray moves,
 * which is how a change of direction is recognised. The scrolling part swaps the list of items,
 * selects items from code, and lets the background scroll only when the tray's own scroller can.
 */
#include "minigames/common/TrayController.h"

#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using Audio::AudioManager;
using Engine::Vector3;
using enum eTrayState;

void TrayController::Fields(Engine::FieldVisitor& f) {
    ItemManager::Fields(f);
    f("m_StartPosition", m_StartPosition);
    f("m_ShownPosition", m_ShownPosition);
    f("m_HiddenPosition", m_HiddenPosition);
    f("m_TransitionDuration", m_TransitionDuration);
    f("m_ScrollItemController", m_Scroller);
    f("m_BackgroundScroller", m_BackgroundScroller);
    f("m_ShowTraySFX", m_ShowTraySFX);
    f("m_HideTraySFX", m_HideTraySFX);
    f("m_ScrollSFX", m_ScrollSFX);
}

void TrayController::OnCreated() {
    GetTransform().SetLocalPosition(m_StartPosition);
    m_ShowTimer.SetHandlingPauseManager(true);
    // A scroller from the fields comes first. The search may find none, so the methods for
    // scrolling test the pointer again.
    if (!m_Scroller) m_Scroller = GetObject().GetBelow<Scroller>();
    SyncBackgroundScrollable();
}

void TrayController::Show(bool forceFromStartPosition, PostAnimationDelegate postAnimationDelegate) {
    BeginMove(m_ShowTraySFX);
    if (m_TrayState == SHOWN) return;
    if (forceFromStartPosition) GetTransform().SetLocalPosition(m_StartPosition);
    MoveTo(m_ShownPosition, SHOWING, SHOWN);
    // Without a duration the tray has arrived by now. The timer isn't started then, and the
    // delegate is neither kept nor called.
    if (m_TrayState == SHOWN) return;
    // The delegate hangs on this timer and not on the end of the animation; both take
    // m_TransitionDuration. It replaces the delegate of an earlier call.
    m_ShowTimer.OnDone = std::move(postAnimationDelegate);
    m_ShowTimer.Start(m_TransitionDuration);
}

void TrayController::Hide() {
    BeginMove(m_HideTraySFX);
    MoveTo(m_HiddenPosition, HIDING, HIDDEN);
}

/// A tray that turns back on its way does so silently.
void TrayController::BeginMove(const Clip& sound) {
    if (m_CurrentAnimation)
        m_CurrentAnimation->StopAnimation(false);
    else
        AudioManager::PlayEffect(sound);
    // Cleared here because MoveTo creates no new animation when there is no duration.
    m_CurrentAnimation = nullptr;
}

void TrayController::MoveTo(Vector3 position, eTrayState onTheWay, eTrayState there) {
    // Here Arrive runs before MoveTo returns; with a duration it runs later, from the animation's
    // callback.
    if (m_TransitionDuration <= 0) {
        GetTransform().SetLocalPosition(position);
        return Arrive(there);
    }
    m_TrayState = onTheWay;
    // Starts from where the tray is now, so one that turns back halfway doesn't jump, though it
    // takes the full duration for the shorter way. Rotation and scale are passed as they are,
    // which leaves only the position to change.
    m_CurrentAnimation = Animation::InterpolateObject(
        GetObject(), position, GetTransform().GetLocalEuler(), GetTransform().GetLocalScale(),
        m_TransitionDuration, Animations::Interpolation::InterpolationEaseInOutType::Quad,
        [this, there](Engine::SceneObject&) {
            // Cleared before Arrive, so that a Show or Hide called in answer to the new state
            // doesn't take the finished move for one under way.
            m_CurrentAnimation = nullptr;
            Arrive(there);
        },
        true, false);
    m_CurrentAnimation->StartAnimation();
}

void TrayController::Arrive(eTrayState state) {
    m_TrayState = state;
    TrayStateChange(state);
}

void TrayController::SetScrollData(ScrollData* scrollData) {
    if (!m_Scroller) return;
    m_Scroller->SetScrollData(scrollData ? scrollData : m_Scroller->InitialScrollData.Get());
    // Another list can change whether the scroller has room to scroll, so the background is
    // matched again.
    SyncBackgroundScrollable();
}

bool TrayController::HasScrollData() const {
    return m_Scroller && m_Scroller->GetScrollData() != m_Scroller->InitialScrollData.Get();
}

void TrayController::DestroyScrollData() {
    // Protects the scroller's initial list: only a list that was set in its place gets past this
    // line and is destroyed.
    if (!HasScrollData()) return;
    if (ScrollData* list = m_Scroller->GetScrollData()) Engine::Destroy(list->GetObject());
    SetScrollData(nullptr);
}

void TrayController::SnapTo(int index, bool forceCenter) {
    if (!m_Scroller || index == GetCurrentSelectedIndex()) return;
    // Centring switches FirstItemAtBegin off for this one snap, and the old value returns below. A
    // value of false stays false either way.
    bool firstItemAtBegin =
        std::exchange(m_Scroller->FirstItemAtBegin, m_Scroller->FirstItemAtBegin && !forceCenter);
    // Up only during the call, so whatever SnapToItem sets off at once can tell that the scroll
    // came from here.
    m_IsSnapping = true;
    m_Scroller->SnapToItem(index);
    m_IsSnapping = false;
    m_Scroller->FirstItemAtBegin = firstItemAtBegin;
}

void TrayController::FakeTapItem(int scrollDataIndex) {
    if (!HasItem(scrollDataIndex)) return;
    SnapTo(scrollDataIndex, false);
    // Containers have an order of their own, so the index in the list is translated before the tap
    // is passed on.
    OnItemTouchTap(*m_Scroller->ItemContainers[m_Scroller->GetItemContainerIndex(scrollDataIndex)]);
}

void TrayController::FakeScrollSelectItem(int scrollDataIndex) {
    if (!HasItem(scrollDataIndex)) return;
    SnapTo(scrollDataIndex, false);
    OnScrollSelectItem(m_Scroller->GetScrollData()->ComponentList[scrollDataIndex].Get());
}

void TrayController::SyncBackgroundScrollable() {
    if (!m_Scroller || !m_Scroller->GetCurrentScrollBehaviour()) return;
    if (auto* behind = m_BackgroundScroller ? m_BackgroundScroller->GetCurrentScrollBehaviour() : nullptr)
        behind->SetScrollable(m_Scroller->IsScrollable());
}

void TrayController::OnItemTouchDrag(ItemContainer& container) {
    // Holds the background still while an item is dragged; OnItemTouchDrop releases it.
    if (auto* behind = m_BackgroundScroller ? m_BackgroundScroller->GetCurrentScrollBehaviour() : nullptr)
        behind->SetScrollable(false);
    ItemTouchDragged(container);
}

void TrayController::OnItemTouchDrop(ItemContainer& container) {
    ItemTouchDropped(container);
    // Comes after the handlers of the drop, as they may change what the scroller holds.
    SyncBackgroundScrollable();
}

void TrayController::OnScrollTouchMove(UI::Scrollers::ScrollTouchController& touch) {
    ItemManager::OnScrollTouchMove(touch);
    // The first move uses the flag up, even when there are no sounds, so further moves stay silent
    // until it is raised again.
    if (!std::exchange(m_CanPlayScrollSFX, false) || m_ScrollSFX.empty()) return;
    if (AudioManager* audio = AudioManager::GetInstance()) audio->PlayRandomSFX(m_ScrollSFX);
}

}  // namespace Vexly::Gameplay
