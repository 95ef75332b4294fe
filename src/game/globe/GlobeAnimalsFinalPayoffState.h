#pragma once

#include "core/utilities/Timer.h"
#include "engine/drawing/ParticleSystem.h"
#include "engine/sound/AudioClip.h"
#include "game/globe/GlobeAnimalsState.h"

namespace Vexly::Gameplay {

/// What decorates the sky when all animals are done.
class FinalPayoff : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;

    const std::vector<Engine::Ref<Engine::ParticleSystem>>& GetPayoffParticles() const {
        return m_PayoffParticles;
    }
    Engine::Renderer* GetRainbow() const { return m_Rainbow.Get(); }

private:
    std::vector<Engine::Ref<Engine::ParticleSystem>> m_PayoffParticles;
    Engine::Ref<Engine::Renderer> m_Rainbow;
};

/// All animals are done: a rainbow, fireworks, and the world gets its colours. Then the player is asked
/// whether to begin anew.
class GlobeAnimalsFinalPayoffState : public GlobeAnimalsState {
public:
    GlobeAnimalsFinalPayoffState() : GlobeAnimalsState(eGlobeAnimalsStateId::FINAL_PAYOFF_STATE) {}

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnBegin() override;
    void UpdateState() override { m_VFXTimer.Update(); }
    void OnEnd() override;
    std::string GetNextStateId() override { return eGlobeAnimalsStateId::IDLE_STATE; }

private:
    void LoadFinalPayoffObjectTemplate();
    void PlayFinalPayOffJingle() const;
    void ZoomOut();
    void OnZoomOutFinished();
    void ShowRainbow() const;
    void OnVFXTimerUpdate();
    void OnVFXTimerDone();
    void SetDefaultZoomLevel();
    void OnDefaultZoomLevelSet();
    void OnGlobeRotationToFirstAnimalFinished();

    Engine::Ref<FinalPayoff> m_FinalPayoff;
    Utilities::Timer m_VFXTimer{7};
    std::shared_ptr<Engine::AudioClip> m_FinalPayOffJingle;
};

}  // namespace Vexly::Gameplay
