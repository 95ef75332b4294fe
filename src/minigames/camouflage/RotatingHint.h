/*
 * Shows the hint's visuals and runs its clip between StartHint and StopHint. Both switch them
 * before handing the callback to the base class, so whatever the base does with it finds the
 * visuals already in their new state.
 */
#pragma once

#include "engine/frame/ClipPlayer.h"
#include "game/sequence/Hint.h"

namespace Vexly::Gameplay {

/// Shows that something can be turned.
class RotatingHint : public Hint {
public:
    void Fields(Engine::FieldVisitor& f) override {
        f("m_HintVisuals", m_HintVisuals);
        f("m_RotationAnimation", m_RotationAnimation);
    }

    void StartHint(Action onDone = {}) override {
        m_HintVisuals->SetActive(true);
        m_RotationAnimation->Play();
        Hint::StartHint(std::move(onDone));
    }
    void StopHint(Action onDone = {}) override {
        m_HintVisuals->SetActive(false);
        m_RotationAnimation->Stop();
        Hint::StopHint(std::move(onDone));
    }

private:
    Engine::Ref<Engine::SceneObject> m_HintVisuals;
    Engine::Ref<Engine::ClipPlayer> m_RotationAnimation;
};

}  // namespace Vexly::Gameplay
