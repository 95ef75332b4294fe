#pragma once

#include <algorithm>
#include <cmath>
#include <span>

namespace Engine {

/// Lowers everything for a moment where many sounds together would exceed full scale. What stays below it
/// passes unchanged.
class Limiter {
public:
    void Apply(std::span<float> stereo) {
        for (std::size_t i = 0; i < stereo.size(); i += 2) {
            float peak = std::max(std::abs(stereo[i]), std::abs(stereo[i + 1]));
            if (peak * _volume > 1) _volume = 1 / peak;
            if (_volume == 1) continue;
            stereo[i] *= _volume;
            stereo[i + 1] *= _volume;
            _volume = std::min(1.0f, _volume + Recovery);
        }
    }

private:
    // Back from half volume in a quarter of a second.
    static constexpr float Recovery = 0.5f / 12000;
    float _volume = 1;
};

}  // namespace Engine
