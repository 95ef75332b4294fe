#include "Reverb.h"

#include <cmath>

Reverb::Reverb(double seconds, int rate) {
    constexpr double milliseconds[] = {23.3, 27.1, 31.7, 35.9, 41.1, 45.7, 51.3, 58.9};
    for (std::size_t i = 0; i < _echoes.size(); ++i) {
        double length = milliseconds[i] / 1000;
        _echoes[i].Samples.resize(static_cast<std::size_t>(length * rate));
        _echoes[i].Feedback = std::pow(0.001, length / seconds);
    }
}

std::array<double, 2> Reverb::Step(std::array<double, 2> in) {
    constexpr double dullness = 0.3;
    std::array<double, 8> heard;
    double sum = 0;
    for (std::size_t i = 0; i < _echoes.size(); ++i) {
        Echo& echo = _echoes[i];
        echo.Dulled += (1 - dullness) * (echo.Samples[echo.Place] - echo.Dulled);
        heard[i] = echo.Dulled * echo.Feedback;
        sum += heard[i];
    }
    std::array<double, 2> out{};
    for (std::size_t i = 0; i < _echoes.size(); ++i) {
        Echo& echo = _echoes[i];
        // Mirrored at their mean, the echoes mix without gaining energy.
        echo.Samples[echo.Place] = in[i % 2] + heard[i] - sum / 4;
        echo.Place = (echo.Place + 1) % echo.Samples.size();
        out[i % 2] += (i / 2 % 2 ? -0.5 : 0.5) * heard[i];
    }
    return out;
}
