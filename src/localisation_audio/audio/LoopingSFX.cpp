/*
 * Drives the up to three sources of one looping effect as a unit. Play starts the begin clip and
 * schedules the loop behind it, and Stop cuts both and lets the end clip follow. The loop source
 * must be set, as Play, Stop and KeepPresentSound use it unchecked, while ForEach skips sources
 * that are none.
 */
#include "localisation_audio/audio/LoopingSFX.h"

namespace Vexly::Audio {

namespace {

using Engine::AudioSource;

template <class Operation>
void ForEach(const LoopingSFX& effect, Operation operation) {
    for (const auto& source : {effect.BeginAudioSource, effect.LoopAudioSource, effect.EndAudioSource}) {
        if (source) operation(*source);
    }
}

}  // namespace

void LoopingSFX::Play() const {
    if (!BeginAudioSource) {
        LoopAudioSource->Play();
    } else if (!BeginAudioSource->IsPlaying() && !LoopAudioSource->IsPlaying()) {
        BeginAudioSource->Play();
        // With a begin clip of 1.5 seconds the loop starts 1.5 seconds from now.
        LoopAudioSource->PlayAfter(BeginAudioSource->GetClip()->GetLength());
    }
}

AudioSource& LoopingSFX::KeepPresentSound() const {
    bool isBeginning = BeginAudioSource && BeginAudioSource->IsPlaying();
    if (!isBeginning) return *LoopAudioSource;
    // The loop is already scheduled and would otherwise come in while the begin clip fades.
    LoopAudioSource->Stop();
    return *BeginAudioSource;
}

void LoopingSFX::Stop() const {
    // Paused sources too, or a later resume would bring them back for good.
    if (BeginAudioSource) BeginAudioSource->Stop();
    LoopAudioSource->Stop();
    // A second stop doesn't start the end clip again.
    if (EndAudioSource && !EndAudioSource->IsPlaying()) EndAudioSource->Play();
}

void LoopingSFX::Kill() const {
    ForEach(*this, [](AudioSource& source) { source.Stop(); });
}

void LoopingSFX::Pause() const {
    ForEach(*this, [](AudioSource& source) { source.Pause(); });
}

void LoopingSFX::Resume() const {
    // A loop that awaits the end of its begin clip was paused with it and goes on waiting.
    ForEach(*this, [](AudioSource& source) { source.Resume(); });
}

void LoopingSFX::SetVolume(float volume) const {
    ForEach(*this, [=](AudioSource& source) { source.SetVolume(volume); });
}

bool LoopingSFX::IsUnderWay() const {
    bool isUnderWay = false;
    ForEach(*this,
            [&](AudioSource& source) { isUnderWay |= source.IsPlaying() || source.GetTimeSamples() > 0; });
    return isUnderWay;
}

void LoopingSFX::DestroySources() const {
    ForEach(*this, [](AudioSource& source) {
        source.Stop();
        Engine::Destroy(source);
    });
}

}  // namespace Vexly::Audio
