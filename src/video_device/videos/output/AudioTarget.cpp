/*
 * Passes a video's playback events on to an audio source, so that the source's own clip follows
 * the video. The handlers ask the virtual GetAudioSource anew each time, so a subclass can change
 * the source by overriding that alone. A null source turns an event into nothing.
 */
#include "video_device/videos/output/AudioTarget.h"

#include <algorithm>

#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Videos::Output::Audio {

void AudioTarget::Fields(Engine::FieldVisitor& f) {
    f("_volume", _volume);
}

void AudioSourceTarget::Fields(Engine::FieldVisitor& f) {
    AudioTarget::Fields(f);
    f("_audioSource", _audioSource);
}

void AudioSourceTarget::OnPlaybackStarted() {
    auto* source = GetAudioSource();
    if (source && !source->IsPlaying()) source->Play();
}

void AudioSourceTarget::OnPlaybackPaused() {
    if (auto* source = GetAudioSource()) source->Pause();
}

void AudioSourceTarget::OnPlaybackResumed() {
    if (auto* source = GetAudioSource()) source->Resume();
}

void AudioSourceTarget::OnPlaybackStopped() {
    if (auto* source = GetAudioSource()) source->Stop();
}

// With a clip of length 40, a ratio of 0.25 sets the time to 10; a ratio of 1.2 counts as 1.
void AudioSourceTarget::OnPlaybackPositionModified(float ratio) {
    auto* source = GetAudioSource();
    if (source && source->GetClip())
        source->SetTime(source->GetClip()->GetLength() * std::clamp(ratio, 0.0f, 1.0f));
}

Engine::AudioSource* AudioManagerTarget::GetAudioSource() const {
    auto* audio = Vexly::Audio::AudioManager::GetInstance();
    return audio ? &audio->GetVideoAudioSource() : nullptr;
}

}  // namespace Vexly::Videos::Output::Audio
