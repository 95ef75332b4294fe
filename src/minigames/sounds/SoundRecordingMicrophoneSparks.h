#pragma once

#include <numbers>

#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

/// Glows around the microphone, and springs larger with every sound.
class SoundRecordingMicrophoneSparks : public Engine::Component {
public:
    static constexpr float ALPHA_MAX = 1;
    static constexpr float ALPHA_MIN = 0;
    /// In seconds.
    static constexpr float FADE_DURATION = 0.5f;
    static constexpr float SPRING_OSCILLATION_FREQUENCY = 2 * std::numbers::pi_v<float>;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override { SetAlpha(ALPHA_MIN); }
    void OnFrame() override;

    void Show() { SetVisible(true); }
    void Hide() { SetVisible(false); }
    void SetVisible(bool isVisible);
    void SetAlpha(float alpha);
    void SetInputAmplitude(float amplitude) { m_InputAmplitude = amplitude; }

    /// One step of a spring towards its target. The frequency is in radians, the step in seconds.
    static void NumericSpring(float& value, float& velocity, float target, float dampingRatio,
                              float oscillationFrequency, float timeStep);

private:
    Engine::Ref<Sprites::VexlySprite> m_SparksVisual;
    /// Below it the glow breathes by itself.
    float m_AmbienceThreshold = 0.2f;
    float m_DampingRatio = 0.25f;
    float m_InputAmplitude = 0;
    float m_Velocity = 0;
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
