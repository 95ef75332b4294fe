#pragma once

#include "core/utilities/Timer.h"
#include "engine/sound/AudioClip.h"
#include "game/globe/GlobeAnimalsState.h"

namespace Vexly::Gameplay {

// What the child sees after an animal was played to its end, in this order. The last animal of all is
// followed by the final payoff in place of the last two.

/// The camera goes to the animal.
class GlobeAnimalsInitialPayoffState : public GlobeAnimalsState {
public:
    GlobeAnimalsInitialPayoffState() : GlobeAnimalsState(eGlobeAnimalsStateId::INITIAL_PAYOFF_STATE) {}
    void OnBegin() override;
    std::string GetNextStateId() override {
        return eGlobeAnimalsStateId::SNAP_TO_CURRENT_ANIMAL_PAYOFF_STATE;
    }
};

/// The globe turns to the animal at once.
class GlobeAnimalsSnapToCurrentAnimalPayoffState : public GlobeAnimalsState {
public:
    GlobeAnimalsSnapToCurrentAnimalPayoffState()
        : GlobeAnimalsState(eGlobeAnimalsStateId::SNAP_TO_CURRENT_ANIMAL_PAYOFF_STATE) {}
    void OnBegin() override;
    std::string GetNextStateId() override { return eGlobeAnimalsStateId::CURRENT_ANIMAL_REVEAL_PAYOFF_STATE; }
};

/// The animal shows itself as the player made it, and the route to the next one is drawn.
class GlobeAnimalsCurrentAnimalRevealPayoffState : public GlobeAnimalsState {
public:
    GlobeAnimalsCurrentAnimalRevealPayoffState()
        : GlobeAnimalsState(eGlobeAnimalsStateId::CURRENT_ANIMAL_REVEAL_PAYOFF_STATE) {}
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnBegin() override;
    void UpdateState() override { m_PreAnimationTimer.Update(); }
    void OnEnd() override;
    std::string GetNextStateId() override;

private:
    void PlayRewardAnimation();
    void PlayPayoffSFX(const AnimalData& animal) const;
    void OnRewardAnimationComplete();
    void PlayVoiceover();
    void ZoomOut();
    void OnVoiceoverCompleted();
    void OnZoomOutCompleted();
    void AttemptToDrawPath();
    void FinishState();

    std::shared_ptr<Engine::AudioClip> m_ExplosionSoundEffect;
    Utilities::Timer m_PreAnimationTimer{1};
    bool m_IsVoiceoverDone = false;
    bool m_IsZoomOutDone = false;
};

class GlobeAnimalsRotateToNextAnimalPayoffState : public GlobeAnimalsState {
public:
    GlobeAnimalsRotateToNextAnimalPayoffState()
        : GlobeAnimalsState(eGlobeAnimalsStateId::ROTATE_TO_NEXT_ANIMAL_PAYOFF_STATE) {}
    void OnBegin() override;
    std::string GetNextStateId() override { return eGlobeAnimalsStateId::NEXT_ANIMAL_REVEAL_PAYOFF_STATE; }
};

/// The next animal appears, in a circle of colour.
class GlobeAnimalsNextAnimalRevealPayoffState : public GlobeAnimalsState {
public:
    GlobeAnimalsNextAnimalRevealPayoffState()
        : GlobeAnimalsState(eGlobeAnimalsStateId::NEXT_ANIMAL_REVEAL_PAYOFF_STATE) {}
    void Fields(Engine::FieldVisitor& f) override;
    void OnBegin() override;
    std::string GetNextStateId() override { return eGlobeAnimalsStateId::IDLE_STATE; }

private:
    void PlayRevealAnimation();
    void OnRevealVoiceoverComplete();
    void OnDrawCircleDone();

    bool m_IsVoiceoverDone = false;
    bool m_CircleDrawDone = false;
    std::shared_ptr<Engine::AudioClip> m_UncoloredAnimalSFX;
};

}  // namespace Vexly::Gameplay
