#pragma once

#include "core/pausing/PausableBehaviour.h"

namespace Vexly::Audio {

class AudioManager;

/// Holds effects and the narrator during the game's pause. Music plays on.
class AudioManagerPauseHandler : public Pausing::PausableBehaviour {
public:
    void OnCreated() override;

protected:
    void OnPaused() override;
    void OnResumed() override;

private:
    Engine::Ref<AudioManager> _audioManager;
};

}  // namespace Vexly::Audio
