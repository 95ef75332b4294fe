#pragma once

#include "core/utilities/Timer.h"
#include "game/hints/MoveToTargetHint.h"
#include "minigames/sounds/AnimalSoundsContext.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

/// Base of the game's states. No button can be pressed when one begins.
class AnimalSoundsState : public Patterns::States::State {
public:
    void OnBegin() override;

protected:
    explicit AnimalSoundsState(const eAnimalSoundsStateId& id, std::string nextId = {}) {
        SetStateId(id);
        SetNextStateID(std::move(nextId));
    }
    AnimalSoundsContext& GetSoundsContext() const {
        return dynamic_cast<AnimalSoundsContext&>(*GetCurrentContext());
    }
};

/// Each animal gets its place, its button and its colours. The view goes on when the narrator has explained.
class AnimalSoundsInitializationState : public AnimalSoundsState {
public:
    AnimalSoundsInitializationState() : AnimalSoundsState(eAnimalSoundsStateId::INITIALIZATION_STATE) {}
    void OnBegin() override;

private:
    void PlaceAnimals();
};

/// A turn begins: one animal after the other makes its sound.
class AnimalSoundsAnimalsEnterState : public AnimalSoundsState {
public:
    AnimalSoundsAnimalsEnterState()
        : AnimalSoundsState(eAnimalSoundsStateId::ANIMALS_ENTER_STATE,
                            eAnimalSoundsStateId::ANIMALS_USER_INPUT_STATE) {}
    void Fields(Engine::FieldVisitor& f) override;
    void OnBegin() override;
    void UpdateState() override { m_DelayTimer.Update(); }

private:
    void PresentNextAnimal();

    /// In seconds.
    float m_InterButtonDelayDuration = 0.3f;
    Utilities::Timer m_DelayTimer;
    std::size_t m_NextAnimalIndex = 0;
};

/// The child looks for the animal that made the real sound. Whoever waits is shown how.
class AnimalSoundsAnimalsUserInputState : public AnimalSoundsState {
public:
    // In seconds.
    static constexpr float OPEN_MOUTH_ANIMATION_DELAY = 0.5f;
    static constexpr float VOICEOVER_SEQUENCE_DELAY_INTERVAL = 5;

    AnimalSoundsAnimalsUserInputState() : AnimalSoundsState(eAnimalSoundsStateId::ANIMALS_USER_INPUT_STATE) {}
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnBegin() override;
    void UpdateState() override;
    void OnEnd() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

private:
    void StartVoiceoverSequence();
    void OnFirstInstructionEnded();
    void PlaySecondInstruction();
    void StartInactivityTimer();
    void ShowHint();
    void RepeatSounds();
    void RepeatNextSound();
    void Hush();
    void LetSelectedAnimalSpeak();
    void StopObserving();

    Engine::Ref<MoveToTargetHint> m_InactivityHint;
    float m_InactivityInterval = 5;
    Utilities::Timer m_InactivityTimer;
    Utilities::Timer m_OpenMouthDelayTimer;
    Utilities::Timer m_VoiceoverSequenceTimer;
    bool m_HasPlayedIntroVOSequence = false;
    std::size_t m_RepeatedCount = 0;
};

/// Base of the two answers to the child's choice: all animals but the chosen one react.
class AnimalSoundsFeedbackState : public AnimalSoundsState {
protected:
    using AnimalSoundsState::AnimalSoundsState;
    using Reaction = void (SoundsMinigameAnimal::*)(SoundsMinigameAnimal::OnAnimationCompleteDelegate);

    void PlayFeedback(Reaction reaction);
    virtual void OnFeedbackEnded() = 0;

private:
    void OnReactionEnded();

    int m_FinishedCount = 0;
};

class AnimalSoundsAnimalsUserInputCorrectState : public AnimalSoundsFeedbackState {
public:
    /// In seconds.
    static constexpr float END_STATE_DELAY_DURATION = 1.25f;

    AnimalSoundsAnimalsUserInputCorrectState()
        : AnimalSoundsFeedbackState(eAnimalSoundsStateId::ANIMALS_USER_INPUT_CORRECT_STATE) {}
    void OnCreated() override;
    void OnBegin() override;
    void UpdateState() override { m_EndTimer.Update(); }
    /// Another turn until every slot of the tray is full.
    std::string GetNextStateId() override;

private:
    void OnFeedbackEnded() override;
    void LeaveTurn();

    Utilities::Timer m_EndTimer;
};

class AnimalSoundsAnimalsUserInputIncorrectState : public AnimalSoundsFeedbackState {
public:
    static constexpr const char* BAD_BUZZER_SFX = "ANIMALS_IG_BadBuzzer";

    AnimalSoundsAnimalsUserInputIncorrectState()
        : AnimalSoundsFeedbackState(eAnimalSoundsStateId::ANIMALS_USER_INPUT_INCORRECT_STATE,
                                    eAnimalSoundsStateId::ANIMALS_USER_INPUT_STATE) {}
    void OnBegin() override;

private:
    void OnFeedbackEnded() override { SetDone(true); }
};

class AnimalSoundsAnimalsExitState : public AnimalSoundsState {
public:
    AnimalSoundsAnimalsExitState() : AnimalSoundsState(eAnimalSoundsStateId::ANIMALS_EXIT_STATE) {}
};

/// The narrator names the sound, and the game ends.
class AnimalSoundsCompleteState : public AnimalSoundsState {
public:
    AnimalSoundsCompleteState() : AnimalSoundsState(eAnimalSoundsStateId::COMPLETE_STATE) {}
    void OnBegin() override;

private:
    void OnVOEnded();
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
