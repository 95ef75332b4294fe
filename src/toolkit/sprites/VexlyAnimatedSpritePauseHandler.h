#pragma once

#include "core/pausing/PausableBehaviour.h"
#include "toolkit/sprites/VexlyAnimatedSprite.h"

namespace Vexly::Sprites {

/// Holds the animated sprite beside it during the game's pause, if that was playing.
class VexlyAnimatedSpritePauseHandler : public Pausing::PausableBehaviour {
public:
    void OnEnabled() override {
        PausableBehaviour::OnEnabled();
        // A pause may have begun or ended while the sprite was hidden.
        Pausing::PauseManager::GetInstance().IsPaused() ? OnPaused() : OnResumed();
    }

protected:
    void OnPaused() override {
        auto sprite = GetObject().Get<VexlyAnimatedSprite>();
        if (!sprite || !sprite->IsPlaying()) return;
        sprite->Pause();
        _isPaused = true;
    }
    void OnResumed() override {
        auto sprite = GetObject().Get<VexlyAnimatedSprite>();
        if (std::exchange(_isPaused, false) && sprite) sprite->Resume();
    }

private:
    bool _isPaused = false;
};

}  // namespace Vexly::Sprites
