#pragma once

#include <functional>
#include <vector>

#include "core/utilities/Timer.h"
#include "engine/drawing/ParticleSystem.h"
#include "engine/frame/ClipPlayer.h"

namespace Vexly::Gameplay {

/// The sparks around a marker, perhaps with a rainbow. While they fly they belong to nobody, so that they
/// neither fade nor grow with the marker.
class AnimalMarkerParticleSystem : public Engine::Component {
public:
    using Action = std::function<void()>;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override { m_ParticlesTimer.Update(); }

    /// Calls back when they have burnt down.
    void Play(Action onDone, bool showRainbow);

private:
    static constexpr float PAYOFF_DURATION = 5;

    void OnParticlesDone();

    Engine::Ref<Engine::ClipPlayer> m_RainbowAnim;
    std::vector<Engine::Ref<Engine::ParticleSystem>> m_ParticleSystems;
    Engine::Ref<Engine::SceneObject> m_InitialParent;
    Utilities::Timer m_ParticlesTimer;
    Action m_OnDone;
};

}  // namespace Vexly::Gameplay
