/*
 * Produces one voice's share of the sound, stretch by stretch. AddSound adds the clip and the
 * one-shots at full volume; Finish then glides the volume over the stretch and reports the step at
 * its start. The controls merely change state between stretches, and those that may break the
 * waveform set _hasJumped, which the next Finish uses up. EndClip is the common way back to the
 * stopped state, whether by Stop, a new clip or the clip's end.
 */
#include "engine/sound/Voice.h"

#include <algorithm>
#include <utility>

#include "engine/sound/Mixer.h"

namespace Engine {

void Voice::SetControls(float volume, float pitch, bool isLooping) {
    _volume = volume;
    _pitch = pitch;
    _isLooping = isLooping;
}

void Voice::SetClip(std::shared_ptr<const AudioClip> clip) {
    // Setting the same clip again doesn't interrupt it.
    if (clip == _head.GetClip()) return;
    EndClip();
    _hasJumped = true;
    _head.SetClip(std::move(clip));
}

void Voice::Play() {
    if (_state == State::Paused)
        Resume();
    else
        PlayAfter(0);
}

void Voice::PlayAfter(std::int64_t samples) {
    if (!_head.GetClip()) return;
    // Only a clip that is already being heard is rewound. One that is stopped or still waiting
    // keeps its place, so SetSample(1000) followed by Play begins at 1000.
    bool hasBegun = _state == State::Playing && _samplesToWait == 0;
    if (hasBegun) _head.SetSample(0);
    // One-shots of an earlier pause are out of date by now.
    std::erase_if(_oneShots, [](const OneShot& shot) { return shot.isPaused; });
    _state = State::Playing;
    _samplesToWait = samples;
    // Forgets an end set earlier, so EndAt has to come after this call.
    _end = Never;
    _hasJumped = true;
}

void Voice::PlayOneShot(std::shared_ptr<const AudioClip> clip) {
    std::erase_if(_oneShots, [](const OneShot& shot) { return shot.head.IsAtEnd(); });
    _oneShots.emplace_back().head.SetClip(std::move(clip));
}

void Voice::Pause() {
    if (_state == State::Playing) _state = State::Paused;
    // The mark belongs to the single one-shot: one that is added during the pause is heard.
    for (OneShot& shot : _oneShots) shot.isPaused = true;
    _hasJumped = true;
}

void Voice::Resume() {
    if (_state == State::Paused) _state = State::Playing;
    for (OneShot& shot : _oneShots) shot.isPaused = false;
    _hasJumped = true;
}

void Voice::Stop() {
    EndClip();
    _oneShots.clear();
    _hasJumped = true;
}

void Voice::EndClip() {
    _state = State::Stopped;
    _head.SetSample(0);
    _samplesToWait = 0;
    _end = Never;
}

bool Voice::IsPlaying() const {
    if (_state == State::Playing) return true;
    return std::ranges::any_of(_oneShots,
                               [](const OneShot& shot) { return !shot.isPaused && !shot.head.IsAtEnd(); });
}

void Voice::SetSample(std::int64_t sample) {
    _head.SetSample(sample);
    _hasJumped = true;
}

bool Voice::AddSound(std::span<float> stereo, std::int64_t clock) {
    // A sound that begins after silence keeps its attack.
    if (!_isSounding && !IsInsideClip()) _hasJumped = false;
    bool wasSounding = _isSounding;
    // While paused, AddClip isn't called, so neither the wait nor the place in the clip moves on.
    _isSounding = _state == State::Playing && AddClip(stereo, clock);
    for (OneShot& shot : _oneShots) {
        if (!shot.isPaused) _isSounding |= shot.head.AddTo(stereo, _pitch, false) > 0;
    }
    // After silence the volume starts at its target, as there is no earlier sound to glide from.
    if (!wasSounding) _ramp.Jump(_volume);
    return _isSounding;
}

bool Voice::IsInsideClip() const {
    if (_state == State::Playing && _head.GetSample() > 0) return true;
    return std::ranges::any_of(
        _oneShots, [](const OneShot& shot) { return !shot.isPaused && shot.head.GetSample() > 0; });
}

bool Voice::AddClip(std::span<float> stereo, std::int64_t clock) {
    auto count = static_cast<std::int64_t>(stereo.size() / 2);
    // A wait of 700 fills a stretch of 512 with nothing and leaves 188; in the next one the clip
    // begins at moment 188.
    std::int64_t begin = std::min(_samplesToWait, count);
    // An end that has already passed would be negative here; it is raised to the beginning and
    // gives an empty stretch.
    std::int64_t end = std::clamp(_end - clock, begin, count);
    _samplesToWait -= begin;
    auto stretch =
        stereo.subspan(2 * static_cast<std::size_t>(begin), 2 * static_cast<std::size_t>(end - begin));
    _head.AddTo(stretch, _pitch, _isLooping);
    // A clip that still waits for its start isn't ended, even if its place is at the end.
    if (_end - clock <= count || (_samplesToWait == 0 && _head.IsAtEnd())) EndClip();
    return end > begin;
}

StereoSample Voice::Finish(std::span<float> stereo) {
    // Comes before the ramp, since the kept samples are those without the volume.
    KeepLatest(stereo);
    _silentFor = _isSounding ? 0 : _silentFor + stereo.size() / 2;
    // For an unchanged target this returns at once, so calling it for each stretch doesn't start a
    // glide anew.
    _ramp.Glide(_volume, Mixer::Rate / 60);
    _ramp.Apply(stereo);
    StereoSample edge{};
    // Measured after the ramp, as _last is: when 0.5 was the last moment and 0.1 comes next, the
    // edge is 0.4.
    if (std::exchange(_hasJumped, false)) edge = {_last[0] - stereo[0], _last[1] - stereo[1]};
    _last = {stereo[stereo.size() - 2], stereo[stereo.size() - 1]};
    return edge;
}

void Voice::KeepLatest(std::span<const float> stereo) {
    std::size_t count = std::min(stereo.size() / 2, _latest.size());
    // With 100 new moments, 156 old ones move to the front and `kept` points behind them. With 256
    // or more nothing moves, and the loop overwrites everything.
    auto kept = std::shift_left(_latest.begin(), _latest.end(), static_cast<std::ptrdiff_t>(count));
    const float* from = stereo.data() + stereo.size() - 2 * count;
    for (; kept != _latest.end(); ++kept, from += 2) *kept = *from;
}

}  // namespace Engine
