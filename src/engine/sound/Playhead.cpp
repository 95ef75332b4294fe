/*
 * Walks through a clip and adds its sound to a stereo buffer at any pitch from 0 up. The place is
 * a whole sample and a part of one, both integers, so long playing gathers no rounding error.
 * AddTo copies directly where clip and mixer run at the same speed, and otherwise draws a curve
 * through four neighbouring samples. IsInside wraps a looping place and has to come before samples
 * are read.
 */
#include "engine/sound/Playhead.h"

#include <algorithm>
#include <cmath>

#include "engine/sound/Mixer.h"

namespace Engine {

namespace {

constexpr std::int64_t PitchSteps = 1024;
// With this many parts, a step at pitch 1 is a whole number for each clip rate: 44100 * 1024 =
// 45158400 of 49152000 parts, or 0.91875 samples.
constexpr std::int64_t PartsPerSample = Mixer::Rate * PitchSteps;

/// A smooth curve through the four samples around a place, `t` of the way from b to c.
float Curve(float a, float b, float c, float d, float t) {
    float slopeB = 0.5f * (c - a);
    float slopeC = 0.5f * (d - b);
    float rise = b - c;
    return ((2 * rise + slopeB + slopeC) * t - 3 * rise - 2 * slopeB - slopeC) * t * t + slopeB * t + b;
}

}  // namespace

void Playhead::SetClip(std::shared_ptr<const AudioClip> clip) {
    _clip = std::move(clip);
    // This copy keeps AudioClip::PutAside from freeing the samples while the playhead uses them.
    _samples = _clip ? _clip->Hold() : nullptr;
    SetSample(0);
}

double Playhead::GetSeconds() const {
    if (!_clip) return 0;
    double parts = static_cast<double>(_part) / PartsPerSample;
    return (static_cast<double>(_sample) + parts) / _clip->GetRate();
}

void Playhead::SetSample(std::int64_t sample) {
    // The length itself is allowed and means the end.
    _sample = _clip ? std::clamp<std::int64_t>(sample, 0, _clip->GetSampleCount()) : 0;
    _part = 0;
}

bool Playhead::IsInside(bool isLooping) {
    std::int64_t length = _clip->GetSampleCount();
    if (_sample < length) return true;
    // The remainder keeps what a large step went too far: in a clip of 1000 samples, 1003 becomes
    // 3. An empty clip is never inside, looping or not, which also avoids dividing by zero.
    if (isLooping && length > 0) _sample %= length;
    return _sample < length;
}

std::size_t Playhead::AddTo(std::span<float> stereo, float pitch, bool isLooping) {
    if (!_clip) return 0;
    auto step = static_cast<std::int64_t>(std::llround(double{pitch} * _clip->GetRate() * PitchSteps));
    // A part left over from another pitch keeps to the curve, as copying would ignore it and shift
    // the sound.
    bool isPlain = step == PartsPerSample && _part == 0;
    bool isMono = _clip->GetChannels() == 1;
    std::size_t filled;
    if (isPlain)
        filled = isMono ? AddPlain<1>(stereo, isLooping) : AddPlain<2>(stereo, isLooping);
    else
        filled = isMono ? AddResampled<1>(stereo, step, isLooping) : AddResampled<2>(stereo, step, isLooping);
    // A looping clip that stopped exactly at its end stands at 0 again, so the position read
    // afterwards is right.
    IsInside(isLooping);
    return filled;
}

template <int Channels>
std::size_t Playhead::AddPlain(std::span<float> stereo, bool isLooping) {
    auto channels = static_cast<std::size_t>(_clip->GetChannels());
    std::size_t filled = 0;
    std::size_t count = stereo.size() / 2;
    while (filled < count && IsInside(isLooping)) {
        auto left = static_cast<std::size_t>(_clip->GetSampleCount() - _sample);
        std::size_t run = std::min(count - filled, left);
        const float* from = _samples.get() + static_cast<std::size_t>(_sample) * channels;
        float* to = stereo.data() + 2 * filled;
        for (std::size_t i = 0; i < run; ++i) {
            to[2 * i] += from[i * channels];
            // For mono this is the same value as on the left. Of more than two channels, the first
            // two are heard.
            to[2 * i + 1] += from[i * channels + Channels - 1];
        }
        filled += run;
        _sample += static_cast<std::int64_t>(run);
    }
    return filled;
}

template <int Channels>
std::size_t Playhead::AddResampled(std::span<float> stereo, std::int64_t step, bool isLooping) {
    std::int64_t wholeStep = step / PartsPerSample;
    std::int64_t partStep = step % PartsPerSample;
    std::size_t count = stereo.size() / 2;
    for (std::size_t i = 0; i < count; ++i) {
        // Fewer than asked for tells the caller that the clip ended within this stretch.
        if (!IsInside(isLooping)) return i;
        Interpolate<Channels>(&stereo[2 * i], isLooping);
        _sample += wholeStep;
        _part += partStep;
        // Both summands are below PartsPerSample, so carrying over once is enough.
        if (_part >= PartsPerSample) {
            _part -= PartsPerSample;
            ++_sample;
        }
    }
    return count;
}

const float* Playhead::FindSample(std::int64_t sample, bool isLooping) const {
    // Two zeros, because Interpolate also reads the second channel.
    static constexpr float silence[2] = {};
    std::int64_t length = _clip->GetSampleCount();
    if (sample < 0 || sample >= length) {
        if (!isLooping) return silence;
        // Adding the length first keeps -1 from giving a negative remainder: with 1000 samples it
        // becomes 999, and 1001 becomes 1.
        sample = (sample + length) % length;
    }
    return _samples.get() + sample * _clip->GetChannels();
}

template <int Channels>
void Playhead::Interpolate(float* stereo, bool isLooping) const {
    const float* before = FindSample(_sample - 1, isLooping);
    const float* from = FindSample(_sample, isLooping);
    const float* to = FindSample(_sample + 1, isLooping);
    const float* after = FindSample(_sample + 2, isLooping);
    float t = static_cast<float>(_part) * (1.0f / PartsPerSample);
    float left = Curve(*before, *from, *to, *after, t);
    stereo[0] += left;
    stereo[1] += Channels == 1 ? left : Curve(before[1], from[1], to[1], after[1], t);
}

}  // namespace Engine
