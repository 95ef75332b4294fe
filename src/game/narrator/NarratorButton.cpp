/*
 * Lets a touch on the narrator cut their words short with a giggle, and hands the callback that
 * waited for those words on to the giggle's end. OnButtonFire takes the callback, silences the
 * controller and starts the clip. The timer, updated in OnFrame, then runs ProcessHideRequest and
 * the callback, in this order.
 */
#include "game/narrator/NarratorButton.h"

#include "flow_ui/flow/FlowManager.h"
#include "game/animals/GameConstants.h"
#include "game/animals/Telemetry.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;

void NarratorButton::Fields(FieldVisitor& f) {
    UIButton::Fields(f);
    f("m_IdleAnimation", m_IdleAnimation);
    f("m_OnTapAnimation", m_OnTapAnimation);
    f("m_OnTapSFX", m_OnTapSFX);
}

void NarratorButton::OnButtonFire() {
    // A second touch would find the controller's callbacks cleared and, through StopVO, also
    // forget the one that the first giggle still holds.
    if (m_IsGiggleAnimationPlaying) return;
    UIButton::OnButtonFire();
    Telemetry::Game_TipMascot();
    VOController& narrator = VOController::GetInstance();
    auto waiting = narrator.GetNextQueuedVOCallback();
    narrator.StopVO(true, true);
    // WhileWaiting has to come after StopVO, whose ClearCallbacks replaces m_Waiting: bound any
    // earlier, the callback would be dead already.
    auto goOn = [this, next = narrator.WhileWaiting(std::move(waiting))] {
        ProcessHideRequest();
        next();
    };
    AudioManager::PlayEffect(m_OnTapSFX);
    PlayOneShotAnimation(*m_OnTapAnimation, goOn);
    AttemptHideRequest();
}

void NarratorButton::PlayOneShotAnimation(const AnimationClip& clip, std::function<void()> onComplete) {
    m_IsGiggleAnimationPlaying = true;
    GetWindow().PlayAnimation(clip.GetName());
    m_OneShotAnimationTimer.Stop();
    m_OneShotAnimationTimer.OnDone = std::move(onComplete);
    // The window loops the clip, so this timer is what ends the giggle: a clip of 1.5 seconds is
    // followed by onComplete after about that time.
    m_OneShotAnimationTimer.Start(clip.GetLength());
}

void NarratorButton::AttemptHideRequest() {
    const Flow::View* view = Flow::FlowManager::GetInstance().GetCurrentView();
    m_IsHideRequested = VOController::GetInstance().GetQueuedVOs().empty() &&
                        !(view && view->Key == GameConstants::KEY_MAIN_MENU);
}

void NarratorButton::ProcessHideRequest() {
    // Read only now, so ClearHideRequests still counts during the giggle.
    if (m_IsHideRequested)
        GetWindow().Hide(true, true);
    else
        GetWindow().PlayAnimation(m_IdleAnimation->GetName());
}

void NarratorButton::OnFrame() {
    if (!m_OneShotAnimationTimer.IsStarted()) {
        m_IsGiggleAnimationPlaying = false;
        return;
    }
    // New words put an end to the giggle.
    if (VOController::GetInstance().IsVOPlaying()) {
        m_OneShotAnimationTimer.Stop();
        GetWindow().PlayAnimation("");
    }
    m_OneShotAnimationTimer.Update();
}

}  // namespace Vexly::Gameplay
