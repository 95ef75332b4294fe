#pragma once

#include "core/utilities/Timer.h"
#include "game/globe/GlobeAnimalsState.h"

namespace Vexly::Gameplay {

/// The child may do something, and gets help when nothing happens for a while: the globe turns to the next
/// animal, and the narrator names it.
class GlobeAnimalsIdleState : public GlobeAnimalsState {
public:
    GlobeAnimalsIdleState() : GlobeAnimalsState(eGlobeAnimalsStateId::IDLE_STATE, false) {}

    void OnCreated() override;
    void OnFrame() override;
    void OnBegin() override;
    void UpdateState() override;
    void OnEnd() override;
    /// Only a touch or the screen ends it.
    std::string GetNextStateId() override { return {}; }

private:
    static constexpr float ROTATE_TO_BILLBOARD_SPEED_MULTIPLIER = 1.5f;

    void PlayReplayVO();
    void OnReplayVOComplete();
    void OnReplayVODelayTimerComplete();
    void InitializeInactivityTimer() { m_InactivityTimer.Start(); }
    static void ShowWholeGlobe();
    void RotateToNextAnimal();
    void OnRotatedToNextAnimal(eAnimal animal);
    void OnVoiceoverComplete();

    Utilities::Timer m_InactivityTimer{5};
    Utilities::Timer m_ResetVOTimer{10};
    // Once in each visit.
    bool m_HasPlayedReplayVO = false;
    bool m_IsVOPlayed = false;
};

}  // namespace Vexly::Gameplay
