/*
 * Plays short effects on a pool of sources that grows on demand, and sounds of the interface on a
 * source of their own. Effects, delayed or not, end in PlaySFXOnAudioSource, which gets its source
 * from TakeSource and sets it up afresh. The two groups have separate pause flags.
 * CreateUISFXSource has to run before the interface's source is used.
 */
#include "localisation_audio/audio/SoundEffects.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Audio {

using Engine::AudioSource;

namespace {

// The choices must not be empty; both callers check that first.
template <class T>
const T& PickRandom(const std::vector<T>& choices) {
    return choices[Engine::Random::Index(choices.size())];
}

}  // namespace

void SoundEffects::PlaySFX(std::string_view path, bool localized, float delay, float volume) {
    // Checked here as well, so that no clip is looked up while effects are paused.
    if (!_isPausedSFX) PlaySFX(LoadSFXClip(path, localized), delay, volume);
}

void SoundEffects::PlaySFX(const Clip& clip, float delay, std::optional<float> volume) {
    if (!clip || _isPausedSFX) return;
    if (delay <= 0) return PlaySFXOnAudioSource(clip, volume.value_or(_levels.SFXVolume));
    _delayedSFX.Stop();
    _delayedClip = clip;
    _delayedSFX = _owner.Start(PlaySFXWithDelay(clip, delay, volume.value_or(_levels.SFXVolume)));
}

// Takes the clip by value, since the routine outlives the call that started it and a reference
// could dangle by then. The volume is settled at the call, but muting is looked at only when the
// sound starts.
Engine::Routine SoundEffects::PlaySFXWithDelay(Clip clip, float delay, float volume) {
    co_await Engine::Seconds{delay};
    PlaySFXOnAudioSource(clip, volume);
}

void SoundEffects::PlayRandomSFX(const std::vector<Clip>& clips) {
    if (!clips.empty()) PlaySFX(PickRandom(clips));
}

void SoundEffects::PlayRandomSFX(const std::vector<std::string>& paths, bool localized, float delay) {
    if (!paths.empty()) PlaySFX(PickRandom(paths), localized, delay);
}

void SoundEffects::PlaySFXOnAudioSource(const Clip& clip, float volume) {
    AudioSource& source = TakeSource();
    source.Stop();
    source.SetClip(clip);
    // The source may have served another effect before, so pitch and volume are set each time.
    source.SetPitch(1);
    source.SetVolume(_levels.IsSFXMuted ? 0 : volume);
    source.Play();
}

// Starts at -1, so the first call moves to 0 and creates that source. While the latest is busy the
// index moves on by one; after 9 it wraps, (9 + 1) % 10 = 0, and source 0 is cut off for the new
// effect.
AudioSource& SoundEffects::TakeSource() {
    // Only the latest source is asked whether it is free: the others are older and end first.
    bool isFree = false;
    if (_currentSFXSource >= 0) {
        const AudioSource& latest = *_sfxSources[static_cast<std::size_t>(_currentSFXSource)];
        // A paused source doesn't play either, but it stands past its first sample and must be
        // kept for ResumeSFX.
        bool isPausedMidway = latest.GetTimeSamples() > 0;
        isFree = !latest.IsPlaying() && !isPausedMidway;
    }
    if (!isFree) _currentSFXSource = (_currentSFXSource + 1) % MaxSources;
    auto index = static_cast<std::size_t>(_currentSFXSource);
    // The index is never beyond the size, because it grows by one at a time and wraps only once
    // all ten sources exist.
    if (index == _sfxSources.size()) _sfxSources.push_back(_owner.GetObject().Add<AudioSource>());
    return *_sfxSources[index];
}

bool SoundEffects::IsSFXPlaying(const Clip& clip) const {
    return std::ranges::any_of(
        _sfxSources, [&](const auto& source) { return source->GetClip() == clip && source->IsPlaying(); });
}

void SoundEffects::StopSFX() {
    _delayedSFX.Stop();
    for (const auto& source : _sfxSources) source->Stop();
}

void SoundEffects::StopSFX(const Clip& clip) {
    if (clip == _delayedClip) _delayedSFX.Stop();
    for (const auto& source : _sfxSources) {
        if (source->GetClip() == clip) source->Stop();
    }
}

void SoundEffects::PauseSFX() {
    if (_isPausedSFX) return;
    _isPausedSFX = true;
    for (const auto& source : _sfxSources) source->Pause();
}

void SoundEffects::ResumeSFX() {
    _isPausedSFX = false;
    for (const auto& source : _sfxSources) source->Resume();
}

void SoundEffects::SetSFXVolumes(float effects, float uiEffects) {
    _uisfxSource->SetVolume(uiEffects);
    for (const auto& source : _sfxSources) source->SetVolume(effects);
}

void SoundEffects::CreateUISFXSource() {
    _uisfxSource = _owner.GetObject().Add<AudioSource>();
    _uisfxSource->SetVolume(_levels.SFXVolume);
}

void SoundEffects::PlayUISFX(const Clip& clip, bool playOneShot) {
    if (!clip) return;
    _uisfxSource->SetClip(clip);
    if (playOneShot) return _uisfxSource->PlayOneShot(clip);
    // Without one-shot the clip plays on the source itself, so it is rewound to start from the
    // beginning.
    _uisfxSource->SetTimeSamples(0);
    _uisfxSource->Play();
}

void SoundEffects::StopUISFX() {
    _uisfxSource->Stop();
    _uisfxSource->SetClip(nullptr);
}

void SoundEffects::PauseUISFX() {
    if (_isPausedUISFX) return;
    _isPausedUISFX = true;
    _uisfxSource->Pause();
}

void SoundEffects::ResumeUISFX() {
    if (_isPausedUISFX) _uisfxSource->Resume();
    _isPausedUISFX = false;
}

}  // namespace Vexly::Audio
