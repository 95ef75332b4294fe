/*
 * Runs a fade as a routine that moves a source's volume a step each frame. The mute flag and the
 * fade time are read anew at every step, so a change takes effect during the fade.
 */
#include "localisation_audio/audio/AudioFade.h"

#include "engine/base/Time.h"
#include "engine/base/Vector.h"

namespace Vexly::Audio {

Engine::Routine PlayFade(AudioFade fade, const AudioLevels* levels, bool AudioLevels::*isMuted) {
    const auto& source = fade.Source;
    if (!source || !source->GetClip()) co_return;
    source->SetVolume(levels->*isMuted ? 0 : fade.InitialVolume);
    if (fade.Way == AudioFade::Direction::In && !source->IsPlaying()) source->Play();
    if (fade.Way == AudioFade::Direction::InOnce) source->PlayOneShot(source->GetClip());

    // Starting at one frame's delta makes the first step move already. From 0 to 0.8 in 1 s, with
    // frames of 0.25 s, the steps are 0.2, 0.4 and 0.6; the end volume is set after the loop.
    for (float time = Engine::Time::Delta(); time < levels->FadeTime; time += Engine::Time::Delta()) {
        float volume = Engine::Mix(fade.InitialVolume, fade.EndVolume, time / levels->FadeTime);
        source->SetVolume(levels->*isMuted ? 0 : volume);
        co_await Engine::NextFrame{};
        // The source can go away during the wait; the fade then ends without calling OnEnd.
        if (!source) co_return;
    }

    source->SetVolume(levels->*isMuted ? 0 : fade.EndVolume);
    if (fade.Way == AudioFade::Direction::Out) {
        source->Stop();
        source->SetClip(nullptr);
    }
    // Comes last, so that the callback finds a source that faded out already stopped and empty.
    if (fade.OnEnd) fade.OnEnd();
}

}  // namespace Vexly::Audio
