#pragma once

#include <array>
#include <cstddef>
#include <vector>

/// A room: eight echoes of unequal length that feed each other and lose their brightness.
class Reverb {
public:
    /// `seconds` until the sound in it has fallen to a thousandth.
    Reverb(double seconds, int rate);

    /// Takes one moment of sound, and gives what the room answers.
    std::array<double, 2> Step(std::array<double, 2> in);

private:
    struct Echo {
        std::vector<double> Samples;
        std::size_t Place = 0;
        double Feedback = 0;
        double Dulled = 0;
    };
    std::array<Echo, 8> _echoes;
};
