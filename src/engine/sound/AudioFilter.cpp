/*
 * Keeps a filter in the mixer's list while it is enabled, changing it under the lock.
 */
#include "engine/sound/AudioFilter.h"

#include "engine/sound/Mixer.h"

namespace Engine {

void AudioFilter::OnEnabled() {
    auto lock = Mixer::Lock();
    Mixer::Add(*this);
}

void AudioFilter::OnDisabled() {
    auto lock = Mixer::Lock();
    Mixer::Remove(*this);
}

}  // namespace Engine
