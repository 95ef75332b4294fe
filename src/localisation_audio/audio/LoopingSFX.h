#pragma once

#include "engine/sound/AudioSource.h"

namespace Vexly::Audio {

/// An effect that goes on until it is stopped, perhaps with a sound before and one after. The begin and end
/// sources may be none.
struct LoopingSFX {
    Engine::Ref<Engine::AudioSource> BeginAudioSource;
    Engine::Ref<Engine::AudioSource> LoopAudioSource;
    Engine::Ref<Engine::AudioSource> EndAudioSource;
    /// The volume that the sound was started with.
    float Volume = 1;

    void Play() const;
    /// Leaves only the sound before the loop, or the loop, and gives what is left.
    Engine::AudioSource& KeepPresentSound() const;
    /// Ends the loop and plays the sound that belongs after it, if there is one.
    void Stop() const;
    /// Silences everything at once, without the sound that belongs after the loop.
    void Kill() const;
    void Pause() const;
    void Resume() const;
    void Mute() const { SetVolume(0); }
    void RestoreVolume() const { SetVolume(Volume); }
    /// Sounds, waits to, or was paused on the way.
    bool IsUnderWay() const;
    /// Silences the sound at once; its sources are destroyed at the end of the frame.
    void DestroySources() const;

private:
    void SetVolume(float volume) const;
};

}  // namespace Vexly::Audio
