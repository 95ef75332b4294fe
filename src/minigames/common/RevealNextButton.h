#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "core/utilities/Timer.h"
#include "engine/drawing/Renderer.h"
#include "engine/sound/AudioClip.h"

namespace Vexly::Gameplay {

/// Shows the button that leads on: a trail of particles flies to its place, it appears in a burst, and rings
/// around it pulse from then on. Hiding it doesn't stop a flight that has begun.
class RevealNextButton : public Engine::Component {
public:
    using OnRevealNextButtonDone = std::function<void()>;

    // In seconds.

    static constexpr float MOVE_TO_NEXT_BUTTON_DURATION = 1;
    static constexpr float RINGS_INTERVAL = 0.1f;
    static constexpr float DELAY_BETWEEN_PULSE = 5;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnFrame() override { m_RingTimer.Update(); }
    void OnDestroyed() override;

    /// A button that was shown already is left alone, and the callback forgotten.
    void ShowNextButton(bool showNextButton, OnRevealNextButtonDone callback = {});

private:
    void MoveParticleSystemToNextButtonPosition(float duration);
    void OnMoveToNextButtonDone();
    void StartPulsing() { m_RingTimer.Start(RINGS_INTERVAL); }
    void DisableRings();
    void RingTimerDone();

    OnRevealNextButtonDone m_OnRevealNextButtonDone;
    Engine::Ref<Engine::SceneObject> m_NextButton;
    Engine::Ref<Engine::SceneObject> m_ParticleSystem;
    Engine::Ref<Engine::SceneObject> m_BurstParticle;
    std::shared_ptr<Engine::AudioClip> m_CheckButtonAppearSFX;
    /// In the order in which they light up.
    std::vector<Engine::Ref<Engine::Renderer>> m_PulseRings;
    bool m_IsAlreadyShown = false;
    std::size_t m_CurrentRing = 0;
    Utilities::Timer m_RingTimer{RINGS_INTERVAL};
};

}  // namespace Vexly::Gameplay
