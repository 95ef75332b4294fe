#pragma once

#include "core/pausing/PauseManager.h"
#include "engine/objects/Component.h"

namespace Vexly::Pausing {

/// Hears of the game's pause while it is enabled.
class PausableBehaviour : public Engine::Component {
public:
    void OnEnabled() override {
        PauseManager::Paused.AddOnce(this, &PausableBehaviour::OnPaused);
        PauseManager::Resumed.AddOnce(this, &PausableBehaviour::OnResumed);
    }
    void OnDisabled() override {
        PauseManager::Paused.Remove(this, &PausableBehaviour::OnPaused);
        PauseManager::Resumed.Remove(this, &PausableBehaviour::OnResumed);
    }

protected:
    virtual void OnPaused() = 0;
    virtual void OnResumed() = 0;
};

}  // namespace Vexly::Pausing
