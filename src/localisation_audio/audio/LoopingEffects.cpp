/*
 * Keeps looping effects by tag, each with up to three sources on the owner's scene object, from
 * PlayLoopingSFX until RemoveLoopingSFX destroys them. A tag has at most one stepper, which either
 * fades the effect or waits for its last sound and then removes it. Starting, stopping or removing
 * an effect therefore goes through StopStepper first. The muted state is read from the shared
 * levels, while the general pause is a flag of this class.
 */
#include "localisation_audio/audio/LoopingEffects.h"

#include "core/debugging/Devevid.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Audio {

using Engine::AudioSource;

void LoopingEffects::PlayLoopingSFX(const std::string& tag, const Clip& beginClip, const Clip& loopClip,
                                    const Clip& endClip, float volume, bool fadeIn) {
    if (!loopClip) return;
    // A known tag keeps its sources and clips; those passed in now are ignored.
    if (IsLoopingSFXPlaying(tag)) return Restart(tag, volume, fadeIn);

    float level = _levels.IsSFXMuted ? 0 : volume;
    LoopingSFX effect;
    // Stores the wanted volume even when the sources start at 0, so that unmuting can restore it.
    effect.Volume = volume;
    if (beginClip && !fadeIn) effect.BeginAudioSource = AddSource(beginClip, level, false);
    effect.LoopAudioSource = AddSource(loopClip, level, true);
    if (endClip && !fadeIn) effect.EndAudioSource = AddSource(endClip, level, false);
    _loopingSfXs.emplace(tag, effect);
    StartEffect(tag, volume, fadeIn);
}

AudioSource& LoopingEffects::AddSource(const Clip& clip, float volume, bool isLooping) {
    auto& source = _owner.GetObject().Add<AudioSource>();
    source.SetVolume(volume);
    source.SetClip(clip);
    source.SetLooping(isLooping);
    return source;
}

// The effect keeps the Volume it was created with; the one given here serves only as the goal of a
// fade-in.
void LoopingEffects::Restart(const std::string& tag, float volume, bool fadeIn) {
    const LoopingSFX& effect = _loopingSfXs.at(tag);
    effect.Kill();
    // An interrupted fade has left them quieter.
    if (!_levels.IsSFXMuted) effect.RestoreVolume();
    StartEffect(tag, volume, fadeIn);
    Debugging::Devevid::LogWarning(
        "LoopingEffects", "Can't play the looping SFX, \"" + tag + "\" already exists in the AudioManager.");
}

void LoopingEffects::StartEffect(const std::string& tag, float volume, bool fadeIn) {
    const LoopingSFX& effect = _loopingSfXs.at(tag);
    // When muted or paused there is nothing to fade, so the effect starts plainly.
    if (fadeIn && !_levels.IsSFXMuted && !_isPausedLoopingSFX)
        return StartFade(tag, {effect.LoopAudioSource, 0, volume, AudioFade::Direction::In});
    // Also cancels a pending removal, which would destroy the sources of an effect that has just
    // been restarted.
    StopStepper(tag);
    effect.Play();
    // What begins in a pause is heard after it.
    if (_isPausedLoopingSFX) effect.Pause();
}

void LoopingEffects::StartFade(const std::string& tag, AudioFade fade) {
    // Read before the fade is moved from in the next line.
    bool isFadeOut = fade.Way == AudioFade::Direction::Out;
    StartStepper(tag, PlayFade(std::move(fade), &_levels, &AudioLevels::IsSFXMuted), isFadeOut);
}

void LoopingEffects::StartStepper(const std::string& tag, Engine::Routine routine, bool isFadeOut) {
    StopStepper(tag);
    Types::Steppers::StoppableStepper stepper(_owner, std::move(routine));
    // A routine that is over as soon as it has started leaves no entry behind.
    if (stepper.IsRunning()) _steppers[tag] = {stepper, isFadeOut};
}

void LoopingEffects::StopStepper(const std::string& tag) {
    auto place = _steppers.find(tag);
    if (place == _steppers.end()) return;
    place->second.stepper.Stop();
    _steppers.erase(place);
}

// Ignores unknown tags and effects that are already fading out, even if an immediate stop is
// wanted now. Without a fade the end clip may still play, so removal is left to RemoveWhenOver.
void LoopingEffects::StopLoopingSFX(const std::string& tag, bool fadeOut) {
    auto place = _loopingSfXs.find(tag);
    auto stepper = _steppers.find(tag);
    bool isFadingOut = stepper != _steppers.end() && stepper->second.isFadeOut;
    if (place == _loopingSfXs.end() || isFadingOut) return;
    const LoopingSFX& effect = place->second;
    if (fadeOut && !_levels.IsSFXMuted) {
        // It may still be fading in.
        AudioSource& source = effect.KeepPresentSound();
        // Fades from the volume reached so far: an effect stopped at 0.3 on its way to 0.8 goes
        // down from 0.3, without a jump. The tag is captured by value, as the fade goes on after
        // this call.
        StartFade(tag, {source, source.GetVolume(), 0, AudioFade::Direction::Out,
                        [this, tag] { RemoveLoopingSFX(tag); }});
    } else {
        effect.Stop();
        StartStepper(tag, RemoveWhenOver(tag), false);
    }
}

// Looks once a frame. A source paused midway counts as under way, so a paused effect isn't removed
// before it has been resumed and has ended.
Engine::Routine LoopingEffects::RemoveWhenOver(std::string tag) {
    while (IsLoopingSFXPlaying(tag) && _loopingSfXs.at(tag).IsUnderWay()) co_await Engine::NextFrame{};
    RemoveLoopingSFX(tag);
}

void LoopingEffects::RemoveLoopingSFX(const std::string& tag) {
    auto place = _loopingSfXs.find(tag);
    if (place == _loopingSfXs.end()) return;
    // The stepper goes before the sources, or a fade could still reach for a destroyed one.
    StopStepper(tag);
    place->second.DestroySources();
    _loopingSfXs.erase(place);
}

// Takes the first entry again and again, because each removal erases from the map and would break
// a plain loop over it.
void LoopingEffects::RemoveAllLoopingSFX() {
    while (!_loopingSfXs.empty()) RemoveLoopingSFX(std::string(_loopingSfXs.begin()->first));
}

void LoopingEffects::ApplyLoopingSFXVolume() {
    for (const auto& [tag, effect] : _loopingSfXs)
        _levels.IsSFXMuted ? effect.Mute() : effect.RestoreVolume();
}

void LoopingEffects::PauseLoopingSFX(const std::string& tag) {
    if (auto place = _loopingSfXs.find(tag); place != _loopingSfXs.end()) place->second.Pause();
}

void LoopingEffects::ResumeLoopingSFX(const std::string& tag) {
    if (auto place = _loopingSfXs.find(tag); place != _loopingSfXs.end()) place->second.Resume();
}

void LoopingEffects::PauseAllLoopingSFX() {
    if (_isPausedLoopingSFX) return;
    _isPausedLoopingSFX = true;
    for (const auto& [tag, effect] : _loopingSfXs) effect.Pause();
}

// Without a general pause this does nothing, so effects paused by their tag alone stay paused.
// After one, those are resumed along with the rest.
void LoopingEffects::ResumeAllLoopingSFX() {
    if (!_isPausedLoopingSFX) return;
    _isPausedLoopingSFX = false;
    for (const auto& [tag, effect] : _loopingSfXs) {
        if (!_levels.IsSFXMuted) effect.RestoreVolume();
        effect.Resume();
    }
}

}  // namespace Vexly::Audio
