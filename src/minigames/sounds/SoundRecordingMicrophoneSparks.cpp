/*
 * Scales a glowing sprite with an amplitude that comes from outside and springs back to 0 by
 * itself. While the amplitude is low, OnFrame mixes in a slow breathing before the spring's step.
 * Fading is separate and touches only the alpha.
 */
#include "minigames/sounds/SoundRecordingMicrophoneSparks.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/frame/Tween.h"

namespace Vexly::Gameplay::Sounds {

using namespace Engine;

void SoundRecordingMicrophoneSparks::Fields(FieldVisitor& f) {
    f("m_SparksVisual", m_SparksVisual);
    f("m_AmbienceThreshold", m_AmbienceThreshold);
    f("m_DampingRatio", m_DampingRatio);
    f("m_InputAmplitude", m_InputAmplitude);
}

void SoundRecordingMicrophoneSparks::SetVisible(bool isVisible) {
    if (!m_SparksVisual) return;
    // Ends a fade still under way, so that two don't set the alpha in turn; the new one starts
    // from the present alpha.
    Tweens::Kill(*this);
    Tweens::Value(*this, m_SparksVisual->GetAlpha(), isVisible ? ALPHA_MAX : ALPHA_MIN, FADE_DURATION,
                  [this](float alpha) { SetAlpha(alpha); })
        .SetEase(Ease::InOutSine);
}

void SoundRecordingMicrophoneSparks::SetAlpha(float alpha) {
    if (m_SparksVisual) m_SparksVisual->SetAlpha(alpha);
}

void SoundRecordingMicrophoneSparks::OnFrame() {
    if (!m_SparksVisual) return;
    if (m_InputAmplitude < m_AmbienceThreshold) {
        // Up to the threshold and back.
        const float way = std::fmod(static_cast<float>(Time::Now()), 2 * m_AmbienceThreshold);
        // With a threshold of 0.2, a way of 0.3 gives 0.1. The threshold must be above 0, as it is
        // the divisor in fmod.
        const float breath = m_AmbienceThreshold - std::abs(way - m_AmbienceThreshold);
        m_InputAmplitude += (breath - m_InputAmplitude) * 0.5f;
    }
    NumericSpring(m_InputAmplitude, m_Velocity, 0, m_DampingRatio, SPRING_OSCILLATION_FREQUENCY,
                  Time::Delta());
    const float scale = 1 + m_InputAmplitude;
    m_SparksVisual->GetTransform().SetLocalScale({scale, scale, scale});
}

void SoundRecordingMicrophoneSparks::NumericSpring(float& value, float& velocity, float target,
                                                   float dampingRatio, float oscillationFrequency,
                                                   float timeStep) {
    // An implicit step: the divisor grows with the time step, so long frames don't make the spring
    // burst. From 1 at rest towards 0, with a ratio of 0.25, a frequency of 2 pi and a step of
    // 0.1, the value becomes about 0.77 and the velocity about -2.31.
    const float damping = 1 + 2 * timeStep * dampingRatio * oscillationFrequency;
    const float stiffness = timeStep * oscillationFrequency * oscillationFrequency;
    const float divisor = damping + timeStep * stiffness;
    const float next = (damping * value + timeStep * velocity + timeStep * stiffness * target) / divisor;
    // Needs the old value, so value is replaced only afterwards.
    velocity = (velocity + stiffness * (target - value)) / divisor;
    value = next;
}

}  // namespace Vexly::Gameplay::Sounds
