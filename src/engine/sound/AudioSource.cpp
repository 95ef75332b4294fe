/*
 * Turns a component's settings and calls into changes of its Voice, which the mixer renders,
 * possibly on the audio thread. Whatever touches _voice therefore holds Mixer::Lock(). Clips are
 * read before the lock is taken, and controls go through PassControls. OnEnabled hands the voice
 * to the mixer and OnDisabled takes it back, and in between IsRunning() decides whether a start
 * has any effect.
 */
#include "engine/sound/AudioSource.h"

#include <algorithm>
#include <cmath>

#include "engine/objects/Fields.h"
#include "engine/sound/Mixer.h"

namespace Engine {

namespace {

/// Rounds to a whole sample; what lies beyond all clocks is never.
std::int64_t ToClock(double seconds) {
    // Half a second is 24000 samples. Limiting to 1e18 either way keeps llround within 64 bits and
    // leaves room to subtract the clock afterwards.
    double samples = seconds * Mixer::Rate;
    return samples < 1e18 ? std::llround(std::max(samples, -1e18)) : Voice::Never;
}

/// Reading a sound takes longer than the mixer can wait.
void ReadBeforeLocking(const AudioClip* clip) {
    if (clip) clip->Hold();
}

}  // namespace

// The visitor gets the members themselves, past the setters, so PassControls limits the volume
// again and OnEnabled hands over the clip again.
void AudioSource::Fields(FieldVisitor& f) {
    f("clip", _clip);
    f("volume", _volume);
    f("pitch", _pitch);
    f("mute", _isMuted);
    f("loop", _isLooping);
    f("playOnCreation", _playsOnCreation);
    f.Operation("Play", this, &AudioSource::Play);
}

void AudioSource::SetClip(std::shared_ptr<AudioClip> clip) {
    _clip = std::move(clip);
    ReadBeforeLocking(_clip.get());
    auto lock = Mixer::Lock();
    _voice.SetClip(_clip);
}

void AudioSource::SetVolume(float volume) {
    _volume = std::clamp(volume, 0.0f, 1.0f);
    PassControls();
}

void AudioSource::SetMuted(bool isMuted) {
    _isMuted = isMuted;
    PassControls();
}

void AudioSource::SetLooping(bool isLooping) {
    _isLooping = isLooping;
    PassControls();
}

void AudioSource::SetPitch(float pitch) {
    _pitch = pitch;
    PassControls();
}

void AudioSource::PassControls() {
    // Muting leaves _volume as it is, so unmuting brings the old volume back. A negative pitch
    // counts as 0.
    float volume = _isMuted ? 0 : std::clamp(_volume, 0.0f, 1.0f);
    auto lock = Mixer::Lock();
    _voice.SetControls(volume, std::max(_pitch, 0.0f), _isLooping);
}

void AudioSource::Play() {
    auto lock = Mixer::Lock();
    if (IsRunning()) _voice.Play();
}

void AudioSource::PlayAfter(float seconds) {
    auto lock = Mixer::Lock();
    if (IsRunning()) _voice.PlayAfter(std::max<std::int64_t>(ToClock(seconds), 0));
}

void AudioSource::PlayAt(double time) {
    auto lock = Mixer::Lock();
    // The clock is read under the same lock that starts the voice, so no block can be rendered in
    // between. For time 2 at clock 90000 the wait is 96000 - 90000 = 6000 samples.
    if (IsRunning()) _voice.PlayAfter(std::max<std::int64_t>(ToClock(time) - Mixer::GetClock(), 0));
}

void AudioSource::EndAt(double time) {
    auto lock = Mixer::Lock();
    _voice.EndAt(ToClock(time));
}

void AudioSource::PlayOneShot(std::shared_ptr<const AudioClip> clip) {
    ReadBeforeLocking(clip.get());
    auto lock = Mixer::Lock();
    if (clip && IsRunning()) _voice.PlayOneShot(std::move(clip));
}

void AudioSource::Pause() {
    auto lock = Mixer::Lock();
    _voice.Pause();
}

void AudioSource::Resume() {
    auto lock = Mixer::Lock();
    _voice.Resume();
}

void AudioSource::Stop() {
    auto lock = Mixer::Lock();
    _voice.Stop();
}

bool AudioSource::IsPlaying() const {
    auto lock = Mixer::Lock();
    return _voice.IsPlaying();
}

float AudioSource::GetTime() const {
    auto lock = Mixer::Lock();
    return static_cast<float>(_voice.GetPlayhead().GetSeconds());
}

void AudioSource::SetTime(float seconds) {
    // Counted at the clip's own rate, not the mixer's: 1.5 seconds at 44100 are sample 66150.
    if (_clip) SetTimeSamples(static_cast<int>(std::lround(double{seconds} * _clip->GetRate())));
}

int AudioSource::GetTimeSamples() const {
    auto lock = Mixer::Lock();
    return static_cast<int>(_voice.GetPlayhead().GetSample());
}

void AudioSource::SetTimeSamples(int sample) {
    auto lock = Mixer::Lock();
    _voice.SetSample(sample);
}

std::array<float, 256> AudioSource::GetLatestOutput() const {
    auto lock = Mixer::Lock();
    return _voice.GetLatest();
}

void AudioSource::OnEnabled() {
    PassControls();
    ReadBeforeLocking(_clip.get());
    {
        auto lock = Mixer::Lock();
        _voice.SetClip(_clip);
        Mixer::Add(_voice, GetObject());
    }
    // Outside the block above, because Play takes the lock itself and a std::mutex can't be locked
    // twice by one thread.
    if (_playsOnCreation) Play();
}

void AudioSource::OnDisabled() {
    auto lock = Mixer::Lock();
    // Before the voice is reset, since Remove still asks it for its last output to fade that out.
    Mixer::Remove(_voice);
    _voice = {};
    _voice.SetClip(_clip);
}

}  // namespace Engine
