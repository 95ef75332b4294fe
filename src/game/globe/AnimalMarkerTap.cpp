/*
 * Carries a tap on a marker from the press to the minigame. The press speaks the animal's name,
 * and the release holds off other touches and zooms in. The ends of the name and of the zoom
 * arrive in either order; each sets its flag and calls AttemptToLoadMinigame, which goes on only
 * when both are done. EndTap then clears the flags for the next tap.
 */
#include "core/debugging/Devevid.h"
#include "crosspromo/button/VexlyNetworkHubButtonManager.h"
#include "game/globe/AnimalMarker.h"
#include "game/globe/GlobeBillboard.h"
#include "game/globe/GlobeCameraManager.h"
#include "game/narrator/VOData.h"
#include "game/sequence/GameplayController.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;
using VexlyNetwork::Hub::Button::VexlyNetworkHubButtonManager;

void AnimalMarker::OnButtonDown() {
    if (!CheckData() || !m_AnimalData->IsDiscovered()) return;
    if (auto name = VOData::ANIMAL_NAMES.Find(m_AnimalData->GetAnimalType()))
        VOController::GetInstance().PlayVO(*name, {this, &AnimalMarker::OnVOFinished}, true);
}

void AnimalMarker::OnButtonCancel() {
    // Touches that are switched off for the way to the animal cancel the press that began it.
    if (m_IsFired) return;
    m_IsVOFinished = false;
    m_IsZoomFinished = false;
}

void AnimalMarker::OnButtonFire() {
    if (!CheckData()) return;
    if (m_AnimalData->IsDiscovered()) GoToAnimal();
    VexlyNetworkHubButtonManager::GetInstance().RemoveVexlyNetworkHubButton(true);
}

void AnimalMarker::GoToAnimal() {
    // Set before the touches are held, as that cancels the press, and OnButtonCancel would
    // otherwise forget a name already spoken.
    m_IsFired = true;
    m_NoTouches.Hold();
    eAnimal animal = m_AnimalData->GetAnimalType();
    // Added before the zoom is asked for, so that even one that ended at once would be heard.
    GlobeCameraManager::m_OnZoomFinished.AddOnce(this, &AnimalMarker::OnZoomFinished);
    GlobeCameraManager::GetInstance().ChangeCameraZoomLevel(GlobeCameraManager::eZoomLevel::ZOOMED_IN, false,
                                                            animal);
    GlobeBillboard* billboard = m_GlobeController ? m_GlobeController->GetBillboard(animal) : nullptr;
    // The tap still goes on without a billboard, as it waits only for the zoom and the name.
    if (!billboard) return;
    m_GlobeController->RotateToBillboard(billboard, 0);
    billboard->StopHint();
}

void AnimalMarker::OnFrame() {
    // The name may have ended before the finger left, or have been cut off by another line.
    if (m_IsFired && !m_IsVOFinished && VOController::GetInstance().CanPlayVO()) OnVOFinished();
}

void AnimalMarker::OnVOFinished() {
    // The press may have been cancelled, and the next one waits for its own words.
    m_IsVOFinished = IsTapUnderWay();
    AttemptToLoadMinigame();
}

void AnimalMarker::OnZoomFinished() {
    m_IsZoomFinished = true;
    AttemptToLoadMinigame();
}

void AnimalMarker::AttemptToLoadMinigame() {
    auto* audio = AudioManager::GetInstance();
    // With no audio or with voices switched off there is no name to wait for.
    bool isNameSpoken = m_IsVOFinished || !audio || !audio->IsVOEnabled();
    // If the name ends first, this returns because the zoom is missing, and the end of the zoom
    // calls again and passes.
    if (!m_IsFired || !m_IsZoomFinished || !isNameSpoken) return;
    EndTap();
    if (audio) audio->PlaySFX(m_AnimalData->GetSoundEffect());
    const SequenceData* sequence =
        GameplayManager::GetInstance().GetSequenceData(MINI_GAME_SCENE_NAME, m_AnimalData->GetName());
    if (!sequence)
        return Debugging::Devevid::LogError("AnimalMarker",
                                            "There is nothing to play with " + m_AnimalData->GetName());
    if (sequence->SequenceType != eSequenceType::Sounds) return LoadMinigame();
    // Both answers get the same call, so the game loads either way.
    auto load = WhileAlive(this, [this] { LoadMinigame(); });
    AskForMicrophone(load, load);
}

void AnimalMarker::EndTap() {
    GlobeCameraManager::m_OnZoomFinished.Remove(this, &AnimalMarker::OnZoomFinished);
    m_IsFired = m_IsVOFinished = m_IsZoomFinished = false;
    m_Button->ForgetPress();
    m_NoTouches.Release();
}

void AnimalMarker::LoadMinigame() {
    VexlyNetworkHubButtonManager::GetInstance().RemoveVexlyNetworkHubButton(true);
    GameplayController::GetInstance().LoadMinigame(MINI_GAME_SCENE_NAME, m_AnimalData->GetName(), true);
}

}  // namespace Vexly::Gameplay
