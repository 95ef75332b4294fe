#pragma once

#include <cstdint>
#include <memory>
#include <span>

#include "engine/sound/AudioClip.h"

namespace Engine {

/// A moving place in a clip, counted in whole numbers so that it never drifts.
class Playhead {
public:
    const std::shared_ptr<const AudioClip>& GetClip() const { return _clip; }
    /// Stands at the clip's start.
    void SetClip(std::shared_ptr<const AudioClip> clip);

    std::int64_t GetSample() const { return _sample; }
    double GetSeconds() const;
    void SetSample(std::int64_t sample);

    /// Adds the next stretch to stereo samples, and tells how many moments it filled: fewer at the clip's
    /// end.
    std::size_t AddTo(std::span<float> stereo, float pitch, bool isLooping);
    bool IsAtEnd() const { return !_clip || _sample >= _clip->GetSampleCount(); }

private:
    template <int Channels>
    std::size_t AddResampled(std::span<float> stereo, std::int64_t step, bool isLooping);
    template <int Channels>
    std::size_t AddPlain(std::span<float> stereo, bool isLooping);
    template <int Channels>
    void Interpolate(float* stereo, bool isLooping) const;
    const float* FindSample(std::int64_t sample, bool isLooping) const;
    /// False at the end of a clip that doesn't start over.
    bool IsInside(bool isLooping);

    std::shared_ptr<const AudioClip> _clip;
    AudioClip::Samples _samples;
    std::int64_t _sample = 0;
    std::int64_t _part = 0;  // of the way to the next sample, in PartsPerSample
};

}  // namespace Engine
