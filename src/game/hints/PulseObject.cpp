/*
 * StartPulse sets the clock, the first delay and the angle at which a burst ends. OnFrame first
 * uses up the delay, then calls Pulse, which scales the object and hands over to EndBurst once the
 * angle is passed. EndBurst either rests for the next burst or stops for good.
 */
#include "game/hints/PulseObject.h"

#include <cmath>

#include "core/pausing/PauseManager.h"
#include "engine/base/Time.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;

void PulseObject::Fields(FieldVisitor& f) {
    f("m_Amplitude", m_Amplitude);
    f("m_DelayBetweenPulses", m_DelayBetweenPulses);
    f("m_PulsesNumber", m_PulsesNumber);
    f("m_PulseSpeed", m_PulseSpeed);
    f("m_IsRepeating", m_IsRepeating);
    f("m_PulseSound", m_PulseSound);
}

void PulseObject::StartPulse(float initialDelay) {
    m_PulseTimer = 0;
    m_IsPulsing = true;
    m_Delay = initialDelay;
    m_PulseBack = false;
    m_CanPlaySound = true;
    // One pulse is a full turn of the sine. Three make about 18.85 radians, which a speed of 10
    // reaches after about 1.9 seconds.
    m_StopTime = static_cast<float>(m_PulsesNumber) * 2 * Pi;
}

void PulseObject::OnFrame() {
    if (Pausing::PauseManager::GetInstance().IsPaused()) return;
    if (m_Delay > 0)
        m_Delay -= Time::Delta();
    else if (m_IsPulsing)
        Pulse();
}

void PulseObject::Pulse() {
    if (m_PulseTimer == 0 && OnPulse) OnPulse();
    if (m_PulseSound && std::exchange(m_CanPlaySound, false)) {
        Audio::AudioManager::PlayEffect(m_PulseSound);
    }
    float half = (m_Amplitude - 1) / 2;
    // Starting a quarter turn back puts the sine at -1, so a burst begins at the initial size. An
    // amplitude of 1.2 gives a half of 0.1 and a factor between 1 and 1.2.
    float factor = 1 + half + half * std::sin(m_PulseTimer * m_PulseSpeed - Pi / 2);
    GetTransform().SetLocalScale({m_InitialScale.x * factor, m_InitialScale.y * factor, m_InitialScale.z});
    m_PulseTimer += Time::Delta();
    if (m_StopTime < m_PulseTimer * m_PulseSpeed) EndBurst();
}

void PulseObject::EndBurst() {
    if (m_PulseBack || !m_IsRepeating) return StopPulse(false);
    GetTransform().SetLocalScale(m_InitialScale);
    m_PulseTimer = 0;
    m_CanPlaySound = true;
    m_Delay = m_DelayBetweenPulses;
}

void PulseObject::StopPulse(bool pulseBack) {
    m_PulseBack = pulseBack;
    if (m_Delay <= 0 && pulseBack) {
        // Rounds up to the end of the present pulse: at speed 10 and 0.7 seconds the angle is 7,
        // or 1.11 turns, so it stops after 2. During a delay there is no pulse to finish, and the
        // stop is immediate.
        m_StopTime = std::ceil(m_PulseSpeed * m_PulseTimer / (2 * Pi)) * 2 * Pi;
        return;
    }
    m_Delay = 0;
    GetTransform().SetLocalScale(m_InitialScale);
    m_IsPulsing = false;
    m_PulseBack = false;
}

// Copies the running state only. Amplitude, speed, pulse count and sound remain the target's own,
// so the two keep step only if their speeds are equal.
void PulseObject::Clone(PulseObject& target) const {
    target.m_IsPulsing = m_IsPulsing;
    target.m_PulseTimer = m_PulseTimer;
    target.m_InitialScale = m_InitialScale;
    target.m_Delay = m_Delay;
    target.m_PulseBack = m_PulseBack;
    target.m_StopTime = m_StopTime;
}

}  // namespace Vexly::Gameplay
