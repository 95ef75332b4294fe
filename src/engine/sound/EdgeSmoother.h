#pragma once

#include <array>
#include <cmath>
#include <span>

namespace Engine {

using StereoSample = std::array<float, 2>;

/// Turns the clicks of sounds that stop or jump into edges of a few milliseconds.
class EdgeSmoother {
public:
    void Add(StereoSample edge) {
        _rest[0] += edge[0];
        _rest[1] += edge[1];
    }
    void Apply(std::span<float> stereo) {
        if (_rest == StereoSample{}) return;
        for (std::size_t i = 0; i < stereo.size(); ++i) {
            float& rest = _rest[i % 2];
            stereo[i] += rest;
            rest *= Decay;
        }
        if (std::abs(_rest[0]) + std::abs(_rest[1]) < 1e-6f) _rest = {};
    }

private:
    static constexpr float Decay = 0.99f;
    StereoSample _rest{};
};

}  // namespace Engine
