#pragma once

#include <functional>

#include "engine/objects/Routine.h"
#include "engine/sound/AudioSource.h"
#include "localisation_audio/audio/AudioLevels.h"

namespace Vexly::Audio {

/// A source on its way from one volume to another.
struct AudioFade {
    enum class Direction {
        /// Starts the source unless it plays already.
        In,
        /// Plays the source's clip over it, once, whether the source loops or not.
        InOnce,
        /// The source is stopped and emptied at the end.
        Out,
    };

    Engine::Ref<Engine::AudioSource> Source;
    float InitialVolume = 0;
    float EndVolume = 0;
    Direction Way = Direction::In;
    std::function<void()> OnEnd{};
};

/// Reads the levels, which have to outlive it, at every step. A muted source stays silent on its way.
Engine::Routine PlayFade(AudioFade fade, const AudioLevels* levels, bool AudioLevels::*isMuted);

}  // namespace Vexly::Audio
