/*
 * Ties the narrator's window to the voiceovers: PlayVO shows it, and the end of the queue hides it
 * again, except on the main menu. Callers can wait for the end of the way in or out. Those
 * callbacks are taken out of their members before they run, so none runs twice and a new one can
 * be registered meanwhile.
 */
#include "game/narrator/CustomVOController.h"

#include "flow_ui/flow/FlowManager.h"
#include "game/animals/GameConstants.h"
#include "game/narrator/NarratorButton.h"

namespace Vexly::Gameplay {

CustomVOController* CustomVOController::FindInstance() {
    // Null too when the existing controller is of another type.
    return IsInstanceNull() ? nullptr : dynamic_cast<CustomVOController*>(&GetInstance());
}

void CustomVOController::PlayVO(const sVOInfo& vo, OnQueuedVOEnded onQueuedVOsEnded, bool clearCallbacks) {
    if (!GetVOAnimation()) return VOController::PlayVO(vo, std::move(onQueuedVOsEnded), clearCallbacks);
    // A window that comes back never ends its way out, and a screen may wait for that.
    std::exchange(m_OnVOAnimationHidingEnded, {})();
    CustomVOAnimation* window = GetCustomVOAnimation();
    // Hide requests made earlier would otherwise still apply to the window that is now wanted.
    if (window && window->GetNarratorButton()) window->GetNarratorButton()->ClearHideRequests();
    GetVOAnimation()->Display();
    SetActive(true);
    OnQueuedVOEnded both(this, &CustomVOController::OnQueuedAnimatedVOEndedCallback);
    if (onQueuedVOsEnded) both.Add([next = std::move(onQueuedVOsEnded)] { next(); });
    VOController::PlayVO(vo, std::move(both), clearCallbacks);
}

void CustomVOController::OnQueuedAnimatedVOEndedCallback() {
    const Flow::View* view = Flow::FlowManager::FindCurrentView();
    if (!GetVOAnimation() || (view && view->Key == GameConstants::KEY_MAIN_MENU)) return;
    GetVOAnimation()->Hide(true, true);
    SetActive(false);
}

void CustomVOController::CreateWindow(Action onDisplayingEnded, bool forceOpen) {
    m_OnVOAnimationDisplayingEnded = std::move(onDisplayingEnded);
    CreateWindow(forceOpen);
}

void CustomVOController::RemoveWindow(Action onHidingEnded, bool useHideTransition, bool stayHidden) {
    // Added rather than replaced, so several callers can wait for the same way out. It is
    // registered before the removal, which may end at once.
    m_OnVOAnimationHidingEnded.Add(std::move(onHidingEnded));
    RemoveWindow(useHideTransition, stayHidden);
}

void CustomVOController::DestroyVOAnimation() {
    if (!GetVOAnimation()) return;
    Engine::DestroyNow(GetVOAnimation()->GetObject());
    SetActive(false);
    // A destroyed window has no way out that could end, so its end is announced here; a view
    // waiting to close would otherwise never go on.
    OnHidingEnded();
}

void CustomVOController::OnDisplayingEnded() {
    if (Action onEnded = std::exchange(m_OnVOAnimationDisplayingEnded, {})) onEnded();
    VOController::OnDisplayingEnded();
}

void CustomVOController::OnHidingEnded() {
    std::exchange(m_OnVOAnimationHidingEnded, {})();
    VOController::OnHidingEnded();
}

}  // namespace Vexly::Gameplay
