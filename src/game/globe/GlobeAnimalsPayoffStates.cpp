/*
 * Plays the celebration after an animal as a chain of states, where OnBegin starts the work,
 * SetDone reports its end and GetNextStateId names the successor. The zoom and the snap are done
 * in the call that begins them, while the later states wait for callbacks from timers, particles,
 * narrator, camera and globe. Where two things run side by side, each sets its own flag and the
 * one that ends last moves on. The flags belong to the state object, so OnBegin must set them anew
 * at each visit.
 */
#include "game/globe/GlobeAnimalsPayoffStates.h"

#include "ads/helper/AdvertisementHelper.h"
#include "game/animals/CustomAudioManager.h"
#include "game/animals/GameConstants.h"
#include "game/globe/GlobeBillboard.h"
#include "game/globe/GlobeCameraManager.h"
#include "game/narrator/VOData.h"
#include "grownup/rating/RateThisAppManager.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;
using eZoomLevel = GlobeCameraManager::eZoomLevel;

namespace {

// Handed to PlaySFX as the name of a sound, just like the constant below.
constexpr const char* AUDIO_PAYOFF_PATH = "JINGLE_NewColoredAnimal";
constexpr const char* AUDIO_PAYOFF_SFX = "ANIMALS_MM_ColoredAnimal";

}  // namespace

void GlobeAnimalsInitialPayoffState::OnBegin() {
    GlobeAnimalsState::OnBegin();
    // The zoom is animated, but the state does not wait for it. The camera is still on its way
    // while the following states snap the globe and start their timer.
    GlobeCameraManager::GetInstance().ChangeCameraZoomLevel(eZoomLevel::ZOOMED_IN, false,
                                                            GetGlobeContext().GetCurrentAnimal());
    SetDone(true);
}

void GlobeAnimalsSnapToCurrentAnimalPayoffState::OnBegin() {
    GlobeAnimalsState::OnBegin();
    GlobeAnimalsContext& context = GetGlobeContext();
    // Without a billboard there is nothing to turn to, and the state still ends, so that the chain
    // goes on to the reveal.
    if (GlobeBillboard* billboard = context.GetBillboard(context.GetCurrentAnimal()))
        context.GetGlobe()->SnapToBillboard(billboard);
    SetDone(true);
}

void GlobeAnimalsCurrentAnimalRevealPayoffState::Fields(FieldVisitor& f) {
    GlobeAnimalsState::Fields(f);
    f("m_ExplosionSoundEffect", m_ExplosionSoundEffect);
}

void GlobeAnimalsCurrentAnimalRevealPayoffState::OnCreated() {
    GlobeAnimalsState::OnCreated();
    m_PreAnimationTimer.SetHandlingPauseManager(true);
    // Added once here and not in OnBegin, which would add another listener at each visit.
    m_PreAnimationTimer.OnDone.Add([this] { PlayRewardAnimation(); });
}

void GlobeAnimalsCurrentAnimalRevealPayoffState::OnBegin() {
    GlobeAnimalsState::OnBegin();
    Advertising::Helpers::AdvertisementHelper::PreloadAdvertisement("MainMenu");
    // A flag left over from an earlier visit would let AttemptToDrawPath go ahead before the voice
    // or the camera has finished.
    m_IsVoiceoverDone = m_IsZoomOutDone = false;
    m_PreAnimationTimer.Start();
}

void GlobeAnimalsCurrentAnimalRevealPayoffState::PlayRewardAnimation() {
    GlobeAnimalsContext& context = GetGlobeContext();
    GlobeBillboard* billboard = context.GetBillboard(context.GetCurrentAnimal());
    AnimalMarker* marker = context.GetCurrentAnimalMarker();
    if (!billboard || !marker) return;
    marker->SetCompleted(true);
    marker->GetParticles()->Play(WhileRunning([this] { OnRewardAnimationComplete(); }), true);
    PlayPayoffSFX(*marker->GetData());
    // The last argument is the looping one, as in GlobeBillboard::PlayHint: this hint does not
    // loop, unlike the one that the idle state plays for the next animal.
    if (billboard->GetHint()) billboard->GetHint()->StartPulsing(true, false, false);
}

void GlobeAnimalsCurrentAnimalRevealPayoffState::PlayPayoffSFX(const AnimalData& animal) const {
    auto* audio = AudioManager::GetInstance();
    if (!audio) return;
    // The drum roll loops, so it has to be stopped by hand before the jingle takes over.
    audio->StopLoopingSFX(GameConstants::MAIN_MENU_DRUM_ROLL, false);
    audio->PlaySFX(AUDIO_PAYOFF_PATH);
    audio->PlaySFX(AUDIO_PAYOFF_SFX);
    // An animal with a recorded sound is heard with that one, any other with the stock sound of
    // its type.
    if (animal.IsSoundEffectRecorded())
        audio->PlaySFX(animal.GetSoundEffect());
    else
        audio->PlaySFX(GameConstants::GetAnimalAppearsMainMenuSFX(animal.GetAnimalType()));
    audio->PlaySFX(m_ExplosionSoundEffect);
}

// Starts the explanation and the zoom out together. Their two completion handlers meet in
// AttemptToDrawPath, in whichever order they come.
void GlobeAnimalsCurrentAnimalRevealPayoffState::OnRewardAnimationComplete() {
    VOController::GetInstance().PlayRandomVO(VOData::MINIGAME_COMPLETED_CONGRATULATIONS);
    if (auto* audio = AudioManager::GetInstance()) {
        audio->PlayMusic(GameConstants::AUDIO_MAIN_MENU);
        audio->SetMusicAsLooping(true);
    }
    GetGlobeContext().GetGlobe()->RealignToCenter(1);
    PlayVoiceover();
    ZoomOut();
}

/// Only the first two animals need an explanation of how they came by their colours.
void GlobeAnimalsCurrentAnimalRevealPayoffState::PlayVoiceover() {
    int completed = AnimalData::NumberOfAnimalsCompleted();
    // With a count of 5, say, there is nothing to explain: the voice half is marked as done at
    // once, and only the zoom is waited for.
    if (completed != 1 && completed != 2) return OnVoiceoverCompleted();
    VOController::GetInstance().PlayVO(
        completed == 1 ? VOData::ANIMALS_HINT_GLOVEREVEALCOLORS : VOData::ANIMALS_HINT_GLOVEREVEALCOLORS_ALT,
        WhileRunning([this] { OnVoiceoverCompleted(); }));
}

void GlobeAnimalsCurrentAnimalRevealPayoffState::ZoomOut() {
    // Must come before the zoom is requested: when the camera is already at that level,
    // ChangeCameraZoomLevel calls ZoomFinish before it returns.
    GlobeCameraManager::m_OnZoomFinished.AddOnce(
        this, &GlobeAnimalsCurrentAnimalRevealPayoffState::OnZoomOutCompleted);
    // Asks the same question that later picks the next state, so the camera goes to the final
    // payoff's view just when that state is due.
    bool isLast = GetNextStateId() == eGlobeAnimalsStateId::FINAL_PAYOFF_STATE.GetValue();
    GlobeCameraManager::GetInstance().ChangeCameraZoomLevel(
        isLast ? eZoomLevel::FINAL_PAYOFF : eZoomLevel::ZOOMED_OUT, false, eAnimal::NONE);
}

void GlobeAnimalsCurrentAnimalRevealPayoffState::OnVoiceoverCompleted() {
    m_IsVoiceoverDone = true;
    AttemptToDrawPath();
}

void GlobeAnimalsCurrentAnimalRevealPayoffState::OnZoomOutCompleted() {
    GlobeCameraManager::m_OnZoomFinished.Remove(
        this, &GlobeAnimalsCurrentAnimalRevealPayoffState::OnZoomOutCompleted);
    m_IsZoomOutDone = true;
    AttemptToDrawPath();
}

void GlobeAnimalsCurrentAnimalRevealPayoffState::AttemptToDrawPath() {
    // Called once by each half. If the voice ends first, that call returns here, and the later one
    // from the zoom draws the path.
    if (!m_IsVoiceoverDone || !m_IsZoomOutDone) return;
    // An animal played again has its path already, so nothing is drawn a second time.
    if (GetGlobeContext().GetCurrentAnimalMarker()->GetData()->IsDrawPathCompleted()) return FinishState();
    GetGlobeContext().DrawPathToNextAnimal(WhileRunning([this] { FinishState(); }));
}

void GlobeAnimalsCurrentAnimalRevealPayoffState::FinishState() {
    // Set only after the drawing has ended, so a state cut short in the middle of it leaves the
    // path to be drawn at the next success.
    GetGlobeContext().GetCurrentAnimalMarker()->GetData()->SetDrawPathCompleted(true);
    Ratings::RateThisAppManager::GetInstance().TriggerPopup();
    SetDone(true);
}

std::string GlobeAnimalsCurrentAnimalRevealPayoffState::GetNextStateId() {
    // Once the final payoff has been seen, replaying an animal takes the ordinary way on to the
    // next one, even with all animals completed.
    bool isLast = AnimalData::AreAllAnimalsCompleted() && !GetGlobeContext().HasSeenFinalPayoff();
    return isLast ? eGlobeAnimalsStateId::FINAL_PAYOFF_STATE
                  : eGlobeAnimalsStateId::ROTATE_TO_NEXT_ANIMAL_PAYOFF_STATE;
}

void GlobeAnimalsCurrentAnimalRevealPayoffState::OnEnd() {
    GlobeAnimalsState::OnEnd();
    // The event is static and this listener is not wrapped in WhileRunning. If the state ends
    // before the zoom does, it would otherwise still be called.
    GlobeCameraManager::m_OnZoomFinished.Remove(
        this, &GlobeAnimalsCurrentAnimalRevealPayoffState::OnZoomOutCompleted);
    // From now on the next animal alone asks to be tapped.
    GlobeAnimalsContext& context = GetGlobeContext();
    if (GlobeBillboard* billboard = context.GetBillboard(context.GetCurrentAnimal())) billboard->StopHint();
}

void GlobeAnimalsRotateToNextAnimalPayoffState::OnBegin() {
    GlobeAnimalsState::OnBegin();
    GlobeAnimalsContext& context = GetGlobeContext();
    // Done only when the turn has arrived, unlike the snap, so that the next animal is not
    // revealed on a globe that still moves.
    if (GlobeBillboard* billboard = context.GetBillboard(context.GetNextAnimal()))
        context.GetGlobe()->RotateToBillboard(billboard, 0, WhileRunning([this](auto&) { SetDone(true); }));
}

void GlobeAnimalsNextAnimalRevealPayoffState::Fields(FieldVisitor& f) {
    GlobeAnimalsState::Fields(f);
    f("m_UncoloredAnimalSFX", m_UncoloredAnimalSFX);
}

void GlobeAnimalsNextAnimalRevealPayoffState::OnBegin() {
    GlobeAnimalsState::OnBegin();
    // An animal discovered earlier counts as both spoken and drawn, which ends the state at once.
    // Otherwise both flags start as false and each callback sets its own.
    m_IsVoiceoverDone = m_CircleDrawDone = GetGlobeContext().IsNextAnimalDiscovered();
    if (m_CircleDrawDone)
        SetDone(true);
    else if (GetGlobeContext().GetNextAnimalMarker())
        PlayRevealAnimation();
}

void GlobeAnimalsNextAnimalRevealPayoffState::PlayRevealAnimation() {
    GlobeAnimalsContext& context = GetGlobeContext();
    if (auto line = VOData::NEXT_ANIMALS.Find(context.GetNextAnimal()))
        VOController::GetInstance().PlayVO(*line, WhileRunning([this] { OnRevealVoiceoverComplete(); }));
    context.GetNextAnimalMarker()->GetZoomedInParticles()->Play({}, false);
    context.DrawCircleAtNextAnimal(WhileRunning([this] { OnDrawCircleDone(); }), false);
    AudioManager::PlayEffect(m_UncoloredAnimalSFX);
    // The narrator says who calls.
    CustomAudioManager::PlaySFXUnderVoice(
        AudioManager::FindSFX(GameConstants::GetAnimalAppearsMainMenuSFX(context.GetNextAnimal())));
}

void GlobeAnimalsNextAnimalRevealPayoffState::OnRevealVoiceoverComplete() {
    m_IsVoiceoverDone = true;
    // Too early if the circle is still being drawn; OnDrawCircleDone then ends the state.
    if (m_CircleDrawDone) SetDone(true);
}

void GlobeAnimalsNextAnimalRevealPayoffState::OnDrawCircleDone() {
    // The welcome follows the circle alone and does not wait for the narrator, who may still be
    // speaking.
    GetGlobeContext().WelcomeNextAnimal();
    m_CircleDrawDone = true;
    if (m_IsVoiceoverDone) SetDone(true);
}

}  // namespace Vexly::Gameplay
