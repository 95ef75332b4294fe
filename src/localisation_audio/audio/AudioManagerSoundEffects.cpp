/*
 * Plays short effects on a pool of sources that grows on demand and is then reused in turn, and UI
 * effects on one source of their own. The PlaySFX overloads end in PlaySFXOnAudioSource, at once
 * or after a delay, and TakeSFXSource picks the source. Each group has its own pause flag. While
 * _isPausedSFX is set, PlaySFX drops new requests instead of keeping them for later.
 */
#include <algorithm>

#include "engine/base/Random.h"
#include "engine/objects/SceneObject.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Audio {

using Engine::AudioSource;

namespace {

// The choices must not be empty; both callers check that first.
template <class T>
const T& PickRandom(const std::vector<T>& choices) {
    return choices[static_cast<std::size_t>(Engine::Random::Range(0, static_cast<int>(choices.size())))];
}

}  // namespace

void AudioManager::PlaySFX(std::string_view path, bool localized, float delay, float volume) {
    if (!_isPausedSFX) PlaySFX(LoadSFXClip(path, localized), delay, volume);
}

void AudioManager::PlaySFX(const Clip& clip, float delay, std::optional<float> volume) {
    if (!clip || _isPausedSFX) return;
    if (delay <= 0) return PlaySFXOnAudioSource(clip, volume.value_or(_sfxVolume));
    // There is one handle for delayed effects, so a second delayed request replaces one that is
    // still waiting.
    _delayedSFX.Stop();
    _delayedSFX = Start(PlaySFXWithDelay(clip, delay, volume.value_or(_sfxVolume)));
}

// The clip comes by value because the routine outlives the call that started it.
Engine::Routine AudioManager::PlaySFXWithDelay(Clip clip, float delay, float volume) {
    co_await Engine::Seconds{delay};
    PlaySFXOnAudioSource(clip, volume);
}

void AudioManager::PlayRandomSFX(const std::vector<Clip>& clips) {
    if (!clips.empty()) PlaySFX(PickRandom(clips));
}

void AudioManager::PlayRandomSFX(const std::vector<std::string>& paths, bool localized, float delay) {
    if (!paths.empty()) PlaySFX(PickRandom(paths), localized, delay);
}

void AudioManager::PlaySFXOnAudioSource(const Clip& clip, float volume) {
    AudioSource& source = TakeSFXSource();
    source.Stop();
    source.SetClip(clip);
    // The source may have served another effect before, so pitch and volume are set anew each
    // time. A muted effect still runs, at volume 0.
    source.SetPitch(1);
    source.SetVolume(_isSFXMuted ? 0 : volume);
    source.Play();
}

AudioSource& AudioManager::TakeSFXSource() {
    // Only the latest source is asked whether it is free: the others are older and end first.
    bool isFree = false;
    if (_currentSFXSource >= 0) {
        const AudioSource& latest = *_sfxSources[static_cast<std::size_t>(_currentSFXSource)];
        bool isPausedMidway = latest.GetTimeSamples() > 0;
        isFree = !latest.IsPlaying() && !isPausedMidway;
    }
    // Moves on by one and wraps round, so a full pool gives up its oldest source, which the caller
    // then stops. With 3 sources the index goes 0, 1, 2, 0. A negative index means that none has
    // been used yet.
    if (!isFree) _currentSFXSource = (_currentSFXSource + 1) % MaxSFXSources;
    auto index = static_cast<std::size_t>(_currentSFXSource);
    // The index grows by one at a time, so it is at most one past the end and a single new source
    // is enough.
    if (index == _sfxSources.size()) _sfxSources.push_back(GetObject().Add<AudioSource>());
    return *_sfxSources[index];
}

bool AudioManager::IsSFXPlaying(const Clip& clip) const {
    return std::ranges::any_of(
        _sfxSources, [&](const Source& source) { return source->GetClip() == clip && source->IsPlaying(); });
}

void AudioManager::StopSFX() {
    for (const Source& source : _sfxSources) source->Stop();
}

void AudioManager::StopSFX(const Clip& clip) {
    for (const Source& source : _sfxSources) {
        if (source->GetClip() == clip) source->Stop();
    }
}

void AudioManager::PauseSFX() {
    if (_isPausedSFX) return;
    _isPausedSFX = true;
    for (const Source& source : _sfxSources) source->Pause();
}

void AudioManager::ResumeSFX() {
    _isPausedSFX = false;
    for (const Source& source : _sfxSources) source->Resume();
}

void AudioManager::PauseAllSFX(bool isPaused) {
    if (isPaused) {
        PauseSFX();
        PauseUISFX();
        PauseVOSFX();
    } else {
        ResumeSFX();
        ResumeVOSFX();
        ResumeUISFX();
    }
}

void AudioManager::PlayUISFX(const Clip& clip, bool playOneShot) {
    if (!clip) return;
    _uisfxSource->SetClip(clip);
    if (playOneShot) return _uisfxSource->PlayOneShot(clip);
    // Rewinds, so that the same clip starts from its beginning when asked for again.
    _uisfxSource->SetTimeSamples(0);
    _uisfxSource->Play();
}

void AudioManager::StopUISFX() {
    _uisfxSource->Stop();
    _uisfxSource->SetClip(nullptr);
}

void AudioManager::PauseUISFX() {
    if (_isPausedUISFX) return;
    _isPausedUISFX = true;
    _uisfxSource->Pause();
}

void AudioManager::ResumeUISFX() {
    if (_isPausedUISFX) _uisfxSource->Resume();
    _isPausedUISFX = false;
}

}  // namespace Vexly::Audio
