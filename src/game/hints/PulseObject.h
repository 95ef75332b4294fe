#pragma once

#include <functional>

#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/AudioClip.h"

namespace Vexly::Gameplay {

/// Swells along a sine, some pulses at a time with a rest between, and may sound at each beginning.
class PulseObject : public Engine::Component {
public:
    /// Told at the start of each burst.
    std::function<void()> OnPulse;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override { InitScale(); }
    void OnFrame() override;

    void StartPulse(float initialDelay);
    /// With `pulseBack` the pulse that is under way ends first.
    void StopPulse(bool pulseBack);
    /// The present size is the one to come back to.
    void InitScale() { m_InitialScale = GetTransform().GetLocalScale(); }
    /// Brings another one into step with this.
    void Clone(PulseObject& target) const;
    bool IsPulsing() const { return m_IsPulsing; }
    /// Between two bursts, in seconds.
    void SetDelayBetweenPulses(float delay) { m_DelayBetweenPulses = delay; }

private:
    void Pulse();
    void EndBurst();

    float m_Amplitude = 1.2f;
    float m_DelayBetweenPulses = 5;
    int m_PulsesNumber = 3;
    /// In radians a second.
    float m_PulseSpeed = 10;
    bool m_IsRepeating = true;
    std::shared_ptr<Engine::AudioClip> m_PulseSound;

    bool m_IsPulsing = false;
    float m_PulseTimer = 0;
    Engine::Vector3 m_InitialScale;
    float m_Delay = 0;
    bool m_PulseBack = false;
    /// In radians.
    float m_StopTime = 0;
    bool m_CanPlaySound = true;
};

}  // namespace Vexly::Gameplay
