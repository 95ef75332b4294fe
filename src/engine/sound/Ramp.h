#pragma once

#include <algorithm>
#include <cstddef>
#include <span>

namespace Engine {

/// A volume that glides to its new value, so that neither a jump nor a fade in steps is heard.
class Ramp {
public:
    void Jump(float target) {
        _value = _target = target;
        _left = 0;
    }
    void Glide(float target, int samples) {
        if (target == _target) return;
        _target = target;
        _left = samples;
        _step = (target - _value) / static_cast<float>(samples);
    }
    void Apply(std::span<float> stereo) {
        std::size_t i = 0;
        for (; _left > 0 && i < stereo.size(); i += 2) {
            _value = --_left > 0 ? _value + _step : _target;
            stereo[i] *= _value;
            stereo[i + 1] *= _value;
        }
        if (_value == 1) return;
        for (; i < stereo.size(); ++i) stereo[i] *= _value;
    }

private:
    float _value = 1;
    float _target = 1;
    float _step = 0;
    int _left = 0;
};

}  // namespace Engine
