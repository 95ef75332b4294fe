#pragma once

#include "core/utilities/Timer.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

/// Blinks from time to time, while the animal does nothing else.
class SoundsMinigameAnimalBlinkEffect : public Engine::Component {
public:
    static constexpr float MAX_ALPHA = 1;
    static constexpr float MIN_ALPHA = 0;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;
    /// An animation can't hide the closed eyes during a blink.
    void OnAfterFrame() override;

    void StartBlinking();
    void StopBlinking();
    void StopTimers();
    void SetEyesOpen(bool areOpen);

private:
    void OnBlinkTimerDone();
    void Blink();

    /// Closed eyes.
    Engine::Ref<Sprites::VexlySprite> m_BlinkSprite;
    /// Open eyes.
    Engine::Ref<Sprites::VexlySprite> m_EyesSprite;
    // In seconds.
    float m_BlinkDuration = 0.1f;
    float m_BlinkInterval = 10;

    Utilities::Timer m_BlinkTimer;
    Utilities::Timer m_StartTimer;
    bool m_IsMidBlink = false;
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
