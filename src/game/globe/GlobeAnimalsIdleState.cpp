#include "game/globe/GlobeAnimalsIdleState.h"

#include "crosspromo/button/VexlyNetworkHubButtonManager.h"
#include "game/globe/GlobeBillboard.h"
#include "game/globe/GlobeCameraManager.h"
#include "game/narrator/VOData.h"

namespace Vexly::Gameplay {

using VexlyNetwork::Hub::Button::VexlyNetworkHubButtonManager;

void GlobeAnimalsIdleState::OnCreated() {
    GlobeAnimalsState::OnCreated();
    m_InactivityTimer.OnDone.Add([this] { RotateToNextAnimal(); });
    m_ResetVOTimer.SetHandlingPauseManager(true);
    m_ResetVOTimer.OnDone.Add([this] { OnReplayVODelayTimerComplete(); });
}

/// Also while a finger turns the globe, but not while the narrator would talk into another screen.
void GlobeAnimalsIdleState::OnFrame() {
    if (!GetGlobeContext().HasViewLostFocus()) m_ResetVOTimer.Update();
}

void GlobeAnimalsIdleState::OnBegin() {
    GlobeAnimalsState::OnBegin();
    GlobeAnimalsContext& context = GetGlobeContext();
    if (GlobeBillboard* billboard = context.GetBillboard(context.GetNextAnimal())) billboard->PlayHint(true);
    if (!context.IsTapUnderWay()) ShowWholeGlobe();
    InitializeInactivityTimer();
    VexlyNetworkHubButtonManager::GetInstance().ShowHubButton("MainMenu");
}

void GlobeAnimalsIdleState::PlayReplayVO() {
    VOController::GetInstance().PlayVO(VOData::ANIMALS_REPLAY,
                                       {this, &GlobeAnimalsIdleState::OnReplayVOComplete});
}

void GlobeAnimalsIdleState::OnReplayVOComplete() {
    m_ResetVOTimer.Start();
}

void GlobeAnimalsIdleState::OnReplayVODelayTimerComplete() {
    // The player may have begun anew already, or be on the way to an animal.
    if (!GetGlobeContext().IsPostFinalPayoff() || GetGlobeContext().IsTapUnderWay()) return;
    VOController::GetInstance().PlayVO(VOData::ANIMALS_RESET,
                                       {this, &GlobeAnimalsIdleState::InitializeInactivityTimer});
}

void GlobeAnimalsIdleState::UpdateState() {
    GlobeAnimalsContext& context = GetGlobeContext();
    // The payoff that has just ended opens a question.
    if (context.HasViewLostFocus()) return;
    if (context.IsPostFinalPayoff() && !std::exchange(m_HasPlayedReplayVO, true)) PlayReplayVO();
    // The child is on the way to an animal.
    if (context.IsTapUnderWay()) return InitializeInactivityTimer();
    if (context.GetGlobe() && context.GetGlobe()->IsAtRest()) m_InactivityTimer.Update();
}

/// A tap that led nowhere leaves the camera close to its animal, which a finger soon turns out of sight.
void GlobeAnimalsIdleState::ShowWholeGlobe() {
    GlobeCameraManager::GetInstance().ChangeCameraZoomLevel(GlobeCameraManager::eZoomLevel::ZOOMED_OUT, false,
                                                            eAnimal::NONE);
}

void GlobeAnimalsIdleState::RotateToNextAnimal() {
    GlobeAnimalsContext& context = GetGlobeContext();
    eAnimal animal = context.GetNextAnimal();
    if (animal == eAnimal::NONE) animal = context.GetFirstAnimal();
    GlobeBillboard* billboard = context.GetBillboard(animal);
    if (!billboard) return;
    ShowWholeGlobe();
    float speed = context.GetGlobe()->GetAutoRotationSpeed() * ROTATE_TO_BILLBOARD_SPEED_MULTIPLIER;
    context.GetGlobe()->RotateToBillboard(billboard, speed,
                                          [this, animal](auto&) { OnRotatedToNextAnimal(animal); });
}

void GlobeAnimalsIdleState::OnRotatedToNextAnimal(eAnimal animal) {
    if (m_IsVOPlayed || GetGlobeContext().IsTapUnderWay()) return;
    if (GetGlobeContext().HasViewLostFocus()) return InitializeInactivityTimer();
    VOController::OnQueuedVOEnded onEnded(this, &GlobeAnimalsIdleState::OnVoiceoverComplete);
    if (AnimalData::AreAllAnimalsCompleted())
        VOController::GetInstance().PlayVO(VOData::ANIMALS_TAPAGAINREMINDER, onEnded);
    else if (auto line = VOData::NEXT_ANIMALS.Find(animal))
        VOController::GetInstance().PlayVO(*line, onEnded);
}

/// What another screen has cut off is said again.
void GlobeAnimalsIdleState::OnVoiceoverComplete() {
    m_IsVOPlayed = !GetGlobeContext().HasViewLostFocus();
    InitializeInactivityTimer();
}

void GlobeAnimalsIdleState::OnEnd() {
    GlobeAnimalsState::OnEnd();
    m_InactivityTimer.Stop();
}

}  // namespace Vexly::Gameplay
