/*
 * Plays looping effects, each under a tag and made of a loop with an optional beginning and ending
 * on sources of their own. _loopingSfXs holds the effects, and _loopingSFXSteppers holds at most
 * one running routine for each tag, which fades the effect or waits for its end. RemoveLoopingSFX
 * stops that routine before it destroys the sources and drops the entry. _isPausedLoopingSFX
 * covers the whole set: an effect added while it is set gets its sources but isn't started.
 */
#include "engine/base/Log.h"
#include "engine/objects/SceneObject.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Audio {

void AudioManager::PlayLoopingSFX(const std::string& tag, const Clip& beginClip, const Clip& loopClip,
                                  const Clip& endClip, float volume, bool fadeIn) {
    if (!loopClip) return;
    // With a tag that is playing already, only the volume and the fade are passed on; the clips
    // given here are not used.
    if (IsLoopingSFXPlaying(tag)) return RestartLoopingSFX(tag, volume, fadeIn);

    float level = _isSFXMuted ? 0 : volume;
    LoopingSFX effect;
    // Keeps the wanted volume even while muted, when the sources are made at 0, so that it can be
    // restored later.
    effect.Volume = volume;
    // A fade-in concerns the loop alone: with three clips and fadeIn set, only the loop gets a
    // source.
    if (beginClip && !fadeIn) effect.BeginAudioSource = AddLoopSource(beginClip, level, false);
    effect.LoopAudioSource = AddLoopSource(loopClip, level, true);
    if (endClip && !fadeIn) effect.EndAudioSource = AddLoopSource(endClip, level, false);
    _loopingSfXs.emplace(tag, effect);
    if (!_isPausedLoopingSFX) StartLoopingSFX(tag, volume, fadeIn);
}

AudioManager::Source AudioManager::AddLoopSource(const Clip& clip, float volume, bool isLooping) {
    Source source = AddSource(volume);
    source->SetClip(clip);
    source->SetLooping(isLooping);
    return source;
}

void AudioManager::RestartLoopingSFX(const std::string& tag, float volume, bool fadeIn) {
    if (!_isPausedLoopingSFX) {
        const LoopingSFX& effect = _loopingSfXs.at(tag);
        effect.Kill();
        // An interrupted fade has left them quieter.
        if (!_isSFXMuted) effect.RestoreVolume();
        StartLoopingSFX(tag, volume, fadeIn);
    }
    Engine::Log::Warning("Can't play the looping SFX, \"" + tag + "\" already exists in the AudioManager.");
}

void AudioManager::StartLoopingSFX(const std::string& tag, float volume, bool fadeIn) {
    const LoopingSFX& effect = _loopingSfXs.at(tag);
    if (fadeIn && !_isSFXMuted) {
        AudioFade fade{effect.LoopAudioSource, 0, volume, AudioFade::Direction::In, tag};
        StartLoopingSFXStepper(tag, Fade(std::move(fade)), false);
    } else {
        StopLoopingSFXStepper(tag);
        effect.Play();
    }
}

void AudioManager::StartLoopingSFXStepper(const std::string& tag, Engine::Routine routine, bool isFadeOut) {
    // The earlier routine has to end first, or two of them would steer the same effect.
    StopLoopingSFXStepper(tag);
    Types::Steppers::StoppableStepper stepper(*this, std::move(routine));
    // A routine can be over by now. It isn't stored then, so that no entry stays behind for a
    // finished one.
    if (stepper.IsRunning()) _loopingSFXSteppers[tag] = {stepper, isFadeOut};
}

void AudioManager::StopLoopingSFXStepper(const std::string& tag) {
    auto place = _loopingSFXSteppers.find(tag);
    if (place == _loopingSFXSteppers.end()) return;
    place->second.stepper.Stop();
    _loopingSFXSteppers.erase(place);
}

void AudioManager::StopLoopingSFX(const std::string& tag, bool fadeOut) {
    auto place = _loopingSfXs.find(tag);
    auto stepper = _loopingSFXSteppers.find(tag);
    // While an effect fades out, a further stop is ignored, even one without a fade. A new fade
    // would begin at effect.Volume and make the fading sound jump up again.
    bool isFadingOut = stepper != _loopingSFXSteppers.end() && stepper->second.isFadeOut;
    if (place == _loopingSfXs.end() || isFadingOut) return;
    const LoopingSFX& effect = place->second;
    if (fadeOut && !_isSFXMuted) {
        AudioFade fade{effect.LoopAudioSource, effect.Volume, 0, AudioFade::Direction::Out, tag};
        StartLoopingSFXStepper(tag, Fade(std::move(fade)), true);
    } else {
        effect.Stop();
        // The sources stay until IsUnderWay turns false; removing them at once would cut off
        // whatever still sounds.
        StartLoopingSFXStepper(tag, RemoveLoopingSFXWhenOver(tag), false);
    }
}

// Takes the tag by value, since the routine goes on over later frames, when a caller's string may
// be gone.
Engine::Routine AudioManager::RemoveLoopingSFXWhenOver(std::string tag) {
    while (IsLoopingSFXPlaying(tag) && _loopingSfXs.at(tag).IsUnderWay()) co_await Engine::NextFrame{};
    RemoveLoopingSFX(tag);
}

void AudioManager::RemoveLoopingSFX(const std::string& tag) {
    auto place = _loopingSfXs.find(tag);
    if (place == _loopingSfXs.end()) return;
    StopLoopingSFXStepper(tag);
    place->second.DestroySources();
    _loopingSfXs.erase(place);
}

// Passes a copy of the tag, because the key itself is destroyed when RemoveLoopingSFX erases the
// entry.
void AudioManager::RemoveAllLoopingSFX() {
    while (!_loopingSfXs.empty()) RemoveLoopingSFX(std::string(_loopingSfXs.begin()->first));
}

void AudioManager::PauseLoopingSFX(const std::string& tag) {
    if (auto place = _loopingSfXs.find(tag); place != _loopingSfXs.end()) place->second.Pause();
}

void AudioManager::ResumeLoopingSFX(const std::string& tag) {
    if (auto place = _loopingSfXs.find(tag); place != _loopingSfXs.end()) place->second.Resume();
}

void AudioManager::PauseAllLoopingSFX() {
    if (_isPausedLoopingSFX) return;
    _isPausedLoopingSFX = true;
    for (const auto& [tag, effect] : _loopingSfXs) effect.Pause();
}

void AudioManager::ResumeAllLoopingSFX() {
    if (!_isPausedLoopingSFX) return;
    _isPausedLoopingSFX = false;
    for (const auto& [tag, effect] : _loopingSfXs) {
        // Volumes are restored before the sound goes on. While muted they are left alone, as
        // restoring them would make the effects audible.
        if (!_isSFXMuted) effect.RestoreVolume();
        effect.Resume();
    }
}

}  // namespace Vexly::Audio
