#pragma once

#include <array>
#include <cstdint>
#include <limits>
#include <memory>
#include <span>
#include <vector>

#include "engine/sound/EdgeSmoother.h"
#include "engine/sound/Playhead.h"
#include "engine/sound/Ramp.h"

namespace Engine {

/// What one audio source plays: its clip, and one-shots over it. The mixer's lock guards it.
class Voice {
public:
    static constexpr std::int64_t Never = std::numeric_limits<std::int64_t>::max();

    void SetControls(float volume, float pitch, bool isLooping);
    /// What plays of the old clip ends; one-shots go on.
    void SetClip(std::shared_ptr<const AudioClip> clip);

    /// Continues what is paused, starts again what plays.
    void Play();
    void PlayAfter(std::int64_t samples);
    void PlayOneShot(std::shared_ptr<const AudioClip> clip);
    void Pause();
    void Resume();
    void Stop();
    /// By the mixer's clock.
    void EndAt(std::int64_t clock) { _end = clock; }

    /// True also while a start is awaited.
    bool IsPlaying() const;
    const Playhead& GetPlayhead() const { return _head; }
    void SetSample(std::int64_t sample);

    /// Adds the stretch that begins at this time, before the volume. False when there was nothing to add.
    bool AddSound(std::span<float> stereo, std::int64_t clock);
    /// Nothing has sounded for so long that there is nothing left to finish.
    bool IsAtRest() const { return _silentFor >= _latest.size(); }
    /// Applies the volume, and gives the edge that a jump left between the last stretch and this one.
    StereoSample Finish(std::span<float> stereo);
    /// The last 256 moments of the first channel, before the volume.
    const std::array<float, 256>& GetLatest() const { return _latest; }
    StereoSample GetLast() const { return _last; }

private:
    enum class State { Stopped, Playing, Paused };
    struct OneShot {
        Playhead head;
        bool isPaused = false;
    };

    void EndClip();
    bool IsInsideClip() const;
    bool AddClip(std::span<float> stereo, std::int64_t clock);
    void KeepLatest(std::span<const float> stereo);

    Playhead _head;
    State _state = State::Stopped;
    std::int64_t _samplesToWait = 0;
    std::int64_t _end = Never;
    std::vector<OneShot> _oneShots;

    float _volume = 1;
    float _pitch = 1;
    bool _isLooping = false;

    Ramp _ramp;
    std::array<float, 256> _latest{};
    StereoSample _last{};
    std::size_t _silentFor = 256;
    bool _isSounding = false;
    bool _hasJumped = false;
};

}  // namespace Engine
