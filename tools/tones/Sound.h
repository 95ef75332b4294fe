#pragma once

#include <array>
#include <cmath>
#include <cstddef>
#include <stdexcept>
#include <string>
#include <vector>

/// A mistake in a score or a recording; the text says what is wrong.
class SoundError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

constexpr int Rate = 48000;
/// Left and right at each moment of a sound.
using Moments = std::vector<std::array<double, 2>>;

inline std::size_t ToSamples(double seconds) {
    return static_cast<std::size_t>(std::llround(seconds * Rate));
}

/// What a tool hands on: floats from -1 to 1, the channels of one moment beside each other.
struct Sound {
    std::vector<float> Samples;
    int Channels;
    int Rate;
};
