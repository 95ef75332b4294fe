/*
 * Plays the rounds of the sounds game as a chain of states. After the setup, the enter state deals
 * and plays the sounds, the input state waits for a choice, and a feedback state answers it. A
 * wrong answer leads back to the input state, a right one to a new round or to the end. The steps
 * of a round follow each other through callbacks of animations, voice lines and timers, and the
 * timers need UpdateState to move on. Such a chain ends in SetDone.
 */
#include "minigames/sounds/AnimalSoundsStates.h"

#include "core/debugging/Devevid.h"
#include "engine/base/Random.h"
#include "game/narrator/VOData.h"
#include "localisation_audio/audio/AudioManager.h"
#include "minigames/sounds/SoundsMinigameView.h"

namespace Vexly::Gameplay::Sounds {

using namespace Engine;
using Debugging::Devevid;

void AnimalSoundsState::OnBegin() {
    State::OnBegin();
    GetSoundsContext().SetButtonsActive(false);
}

// Before the first turn.

void AnimalSoundsInitializationState::OnBegin() {
    AnimalSoundsState::OnBegin();
    AnimalSoundsContext& context = GetSoundsContext();
    const SoundsAnimal* group = context.GetAnimal();
    if (!group || group->GetIncorrectSFX().empty())
        return Devevid::LogWarning("AnimalSoundsStates",
                                   GetName() + ": No incorrect SFX assigned to SoundsAnimal.");
    PlaceAnimals();
    for (const auto& animal : context.GetAnimals()) {
        animal->InitializeColorRamp();
        animal->StartBlinking();
    }
    // The base's call came before PlaceAnimals handed out the buttons, so it may have missed them.
    context.SetButtonsActive(false);
    context.ShuffleButtons();
}

// Both lists are checked before anything moves, so a shortage leaves all animals where they were:
// 4 animals with 3 anchors are not placed at all.
void AnimalSoundsInitializationState::PlaceAnimals() {
    AnimalSoundsContext& context = GetSoundsContext();
    const auto& animals = context.GetAnimals();
    const SoundsMinigameSceneSetup* setup = context.GetSceneSetup();
    if (!setup || setup->GetSoundButtonAnchors().size() < animals.size())
        return Devevid::LogError("AnimalSoundsStates", GetName() + ": Not enough anchors.");
    if (context.GetButtons().size() < animals.size())
        return Devevid::LogError("AnimalSoundsStates", GetName() + ": Not enough buttons.");
    for (std::size_t i = 0; i < animals.size(); ++i) {
        SceneObject& anchor = *setup->GetSoundButtonAnchors()[i];
        animals[i]->SetButton(context.GetButtons()[i].Get());
        // The group takes its places along to the next minigame.
        anchor.SetParent(&context.GetAnimal()->GetObject());
        animals[i]->GetObject().SetParent(&anchor, KeepPlace::Local);
    }
}

// The sounds of a turn.

void AnimalSoundsAnimalsEnterState::Fields(FieldVisitor& f) {
    AnimalSoundsState::Fields(f);
    f("m_InterButtonDelayDuration", m_InterButtonDelayDuration);
}

void AnimalSoundsAnimalsEnterState::OnBegin() {
    AnimalSoundsState::OnBegin();
    m_DelayTimer.OnDone.AddOnce(this, &AnimalSoundsAnimalsEnterState::PresentNextAnimal);
    m_NextAnimalIndex = 0;
    GetSoundsContext().ShuffleButtons();
    PresentNextAnimal();
}

// Runs once more than there are animals: with 3, the fourth call finds index 3 and ends the state,
// after a last delay. Without animals it ends at once.
void AnimalSoundsAnimalsEnterState::PresentNextAnimal() {
    const auto& animals = GetSoundsContext().GetAnimals();
    if (m_NextAnimalIndex >= animals.size()) return SetDone(true);
    animals[m_NextAnimalIndex++]->PlayOpenMouthAnimation(
        [this] { m_DelayTimer.Start(m_InterButtonDelayDuration); });
}

// The child's choice.

void AnimalSoundsAnimalsUserInputState::Fields(FieldVisitor& f) {
    AnimalSoundsState::Fields(f);
    f("m_InactivityHint", m_InactivityHint);
    f("m_InactivityInterval", m_InactivityInterval);
}

void AnimalSoundsAnimalsUserInputState::OnCreated() {
    using Self = AnimalSoundsAnimalsUserInputState;
    m_VoiceoverSequenceTimer.SetHandlingPauseManager(true);
    m_InactivityTimer.OnDone.AddOnce(this, &Self::ShowHint);
    m_OpenMouthDelayTimer.OnDone.AddOnce(this, &Self::LetSelectedAnimalSpeak);
    m_VoiceoverSequenceTimer.OnDone.AddOnce(this, &Self::PlaySecondInstruction);
}

void AnimalSoundsAnimalsUserInputState::OnBegin() {
    AnimalSoundsState::OnBegin();
    AnimalSoundsContext& context = GetSoundsContext();
    for (const auto& animal : context.GetAnimals()) animal->RegisterObserver(*this);
    // The exchange gives the old value: false on the first start, which plays the instructions,
    // and true on later ones, which go straight to waiting.
    if (std::exchange(m_HasPlayedIntroVOSequence, true))
        StartInactivityTimer();
    else
        StartVoiceoverSequence();
    context.SetButtonsActive(true);
    context.ShowButtons();
}

// First line, a pause of 5 seconds, second line, and only then the inactivity timer, so no hint
// cuts into the instructions.
void AnimalSoundsAnimalsUserInputState::StartVoiceoverSequence() {
    VOController::GetInstance().PlayVO(VOData::ANIMALS_ANIMALSOUNDS_INSTRUCTIONS01,
                                       WhileRunning([this] { OnFirstInstructionEnded(); }));
}

void AnimalSoundsAnimalsUserInputState::OnFirstInstructionEnded() {
    m_VoiceoverSequenceTimer.Start(VOICEOVER_SEQUENCE_DELAY_INTERVAL);
}

void AnimalSoundsAnimalsUserInputState::PlaySecondInstruction() {
    VOController::GetInstance().PlayVO(VOData::ANIMALS_ANIMALSOUNDS_INSTRUCTIONS02,
                                       WhileRunning([this] { StartInactivityTimer(); }));
}

void AnimalSoundsAnimalsUserInputState::StartInactivityTimer() {
    m_InactivityTimer.Start(m_InactivityInterval);
}

// The voice comes first and needs no hint object; without one only the spoken hint is given, and
// its callback still repeats the sounds.
void AnimalSoundsAnimalsUserInputState::ShowHint() {
    VOController::GetInstance().PlayVO(VOData::ANIMALS_ANIMALSOUNDS_HINT,
                                       WhileRunning([this] { RepeatSounds(); }));
    const auto& animals = GetSoundsContext().GetAnimals();
    const SoundsMinigameSceneSetup* setup = GetSoundsContext().GetSceneSetup();
    if (animals.empty() || !m_InactivityHint || !setup || !setup->GetInactivityHintAnchor()) return;
    // Drawn from all animals without looking at which is correct, so the hint doesn't give the
    // answer away.
    m_InactivityHint->ShowHint(*setup->GetInactivityHintAnchor(),
                               animals[Random::Index(animals.size())]->GetObject());
}

/// Whoever has forgotten them can't choose.
void AnimalSoundsAnimalsUserInputState::RepeatSounds() {
    StartInactivityTimer();
    m_RepeatedCount = 0;
    RepeatNextSound();
}

void AnimalSoundsAnimalsUserInputState::RepeatNextSound() {
    const auto& animals = GetSoundsContext().GetAnimals();
    if (m_RepeatedCount < animals.size())
        animals[m_RepeatedCount++]->PlayOpenMouthAnimation(WhileRunning([this] { RepeatNextSound(); }));
}

/// Only the chosen animal is to be heard.
void AnimalSoundsAnimalsUserInputState::Hush() {
    VOController::GetInstance().StopVO(true, true);
    const auto& animals = GetSoundsContext().GetAnimals();
    // Ends the chain of repeats: an animation still running calls RepeatNextSound when it is over,
    // and with the count at the size that does nothing.
    m_RepeatedCount = animals.size();
    auto* audio = Audio::AudioManager::GetInstance();
    if (!audio) return;
    for (const auto& animal : animals) audio->StopSFX(animal->GetAnimalVoiceSFX());
}

void AnimalSoundsAnimalsUserInputState::OnNotify(Patterns::Observer::ISubject& subject, const Value& args) {
    AnimalSoundsState::OnNotify(subject, args);
    auto* animal = dynamic_cast<SoundsMinigameAnimal*>(&subject);
    if (!animal) return;
    // A second finger comes too late.
    StopObserving();
    AnimalSoundsContext& context = GetSoundsContext();
    context.SetButtonsActive(false);
    context.SetLastSelectedAnimal(animal);
    SetNextStateID(animal->IsCorrectAnimal() ? eAnimalSoundsStateId::ANIMALS_USER_INPUT_CORRECT_STATE
                                             : eAnimalSoundsStateId::ANIMALS_USER_INPUT_INCORRECT_STATE);
    Hush();
    // Stopped after Hush, so that a timer started by the callback of a cut-off line would be
    // stopped too. Left running, they could bring a hint or the second instruction into the
    // answer.
    m_InactivityTimer.Stop();
    m_VoiceoverSequenceTimer.Stop();
    // The chosen animal speaks half a second later, after Hush, which would silence its clip as
    // well.
    m_OpenMouthDelayTimer.Start(OPEN_MOUTH_ANIMATION_DELAY);
}

void AnimalSoundsAnimalsUserInputState::LetSelectedAnimalSpeak() {
    GetSoundsContext().GetLastSelectedAnimal()->PlayOpenMouthAnimation(
        WhileRunning([this] { SetDone(true); }));
}

void AnimalSoundsAnimalsUserInputState::UpdateState() {
    m_InactivityTimer.Update();
    m_OpenMouthDelayTimer.Update();
    m_VoiceoverSequenceTimer.Update();
}

void AnimalSoundsAnimalsUserInputState::OnEnd() {
    AnimalSoundsState::OnEnd();
    m_InactivityTimer.Stop();
    m_OpenMouthDelayTimer.Stop();
    m_VoiceoverSequenceTimer.Stop();
    // After a choice this is the second time, so unregistering has to bear an observer that is
    // already gone. The group must still be the one from OnBegin, or its animals keep this
    // observer.
    StopObserving();
}

void AnimalSoundsAnimalsUserInputState::StopObserving() {
    for (const auto& animal : GetSoundsContext().GetAnimals()) animal->UnregisterObserver(*this);
}

// Feedback.

void AnimalSoundsFeedbackState::PlayFeedback(Reaction reaction) {
    AnimalSoundsContext& context = GetSoundsContext();
    if (!context.GetLastSelectedAnimal())
        return Devevid::LogError("AnimalSoundsStates", GetName() + ": LastSelectedAnimal is null.");
    // Zeroed before any reaction starts, as one may end at once.
    m_FinishedCount = 0;
    // Nobody is left to react, so no callback would come to end the feedback.
    if (context.GetAnimals().size() == 1) return OnFeedbackEnded();
    for (const auto& animal : context.GetAnimals()) {
        if (animal != context.GetLastSelectedAnimal())
            (animal.Get()->*reaction)(WhileRunning([this] { OnReactionEnded(); }));
    }
}

void AnimalSoundsFeedbackState::OnReactionEnded() {
    // With 4 animals 3 react, and the last of them to end makes 3 == 4 - 1.
    if (++m_FinishedCount == static_cast<int>(GetSoundsContext().GetAnimals().size()) - 1) OnFeedbackEnded();
}

void AnimalSoundsAnimalsUserInputCorrectState::OnCreated() {
    m_EndTimer.SetHandlingPauseManager(true);
    m_EndTimer.OnDone = [this] { SetDone(true); };
}

void AnimalSoundsAnimalsUserInputCorrectState::OnBegin() {
    AnimalSoundsState::OnBegin();
    AnimalSoundsContext& context = GetSoundsContext();
    // Raised before the feedback, because the voice line and the next state both depend on it.
    context.SetCorrectSelectionCount(context.GetCorrectSelectionCount() + 1);
    PlayFeedback(&SoundsMinigameAnimal::PlayCorrectAnimation);
}

void AnimalSoundsAnimalsUserInputCorrectState::OnFeedbackEnded() {
    const auto turn = static_cast<std::size_t>(GetSoundsContext().GetCorrectSelectionCount()) - 1;
    if (turn >= VOData::SOUNDS_NEXT_ROUND.size()) return LeaveTurn();
    VOController::GetInstance().PlayVO(VOData::SOUNDS_NEXT_ROUND[turn],
                                       WhileRunning([this] { LeaveTurn(); }));
}

void AnimalSoundsAnimalsUserInputCorrectState::LeaveTurn() {
    GetSoundsContext().HideButtons();
    m_EndTimer.Start(END_STATE_DELAY_DURATION);
}

// With 4 animals, counts 1 to 3 lead to another turn and 4 to the end.
std::string AnimalSoundsAnimalsUserInputCorrectState::GetNextStateId() {
    const AnimalSoundsContext& context = GetSoundsContext();
    return context.GetCorrectSelectionCount() < context.GetCorrectSelectionsRequired()
               ? eAnimalSoundsStateId::ANIMALS_ENTER_STATE
               : eAnimalSoundsStateId::COMPLETE_STATE;
}

// The sounds stay dealt as they are, because the input state that follows doesn't shuffle.
void AnimalSoundsAnimalsUserInputIncorrectState::OnBegin() {
    AnimalSoundsState::OnBegin();
    AnimalSoundsContext& context = GetSoundsContext();
    context.SetIncorrectSelectionCount(context.GetIncorrectSelectionCount() + 1);
    Audio::AudioManager::PlayEffect(BAD_BUZZER_SFX);
    PlayFeedback(&SoundsMinigameAnimal::PlayIncorrectAnimation);
}

// The end.

void AnimalSoundsCompleteState::OnBegin() {
    AnimalSoundsState::OnBegin();
    const SoundsAnimal* group = GetSoundsContext().GetAnimal();
    // A missing group is looked up as NONE, and a type without a line plays NULL_VO, so the ending
    // goes through the same callback.
    auto line = VOData::SOUNDS_CORRECT_ANIMAL.Find(group ? group->GetAnimalType() : eAnimal::NONE);
    VOController::GetInstance().PlayVO(line ? *line : VOData::NULL_VO, WhileRunning([this] { OnVOEnded(); }));
}

void AnimalSoundsCompleteState::OnVOEnded() {
    SetDone(true);
    if (SoundsMinigameView* view = GetSoundsContext().GetView()) view->FinishSoundsMinigame();
}

}  // namespace Vexly::Gameplay::Sounds
