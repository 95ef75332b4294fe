#pragma once

#include <string>

#include "engine/objects/Routine.h"
#include "engine/sound/AudioSource.h"

namespace Vexly::Audio {

/// A source on its way from one volume to another.
struct AudioFade {
    enum class Direction {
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
    /// The looping effect that the source belongs to, or empty for music.
    std::string Tag;
};

/// Holds one fade at a time: a new one takes the place of the last.
struct AudioFadeSlot {
    Engine::RoutineHandle Running;
    AudioFade Fade;

    bool IsFading(const Engine::AudioSource& source) const {
        return Running.IsRunning() && Fade.Source == &source;
    }
};

}  // namespace Vexly::Audio
