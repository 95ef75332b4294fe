#include "engine/frame/Ease.h"

namespace Engine {

namespace {

using Curve = float (*)(float share);

template <int Exponent>
float Power(float t) {
    float result = t;
    for (int i = 1; i < Exponent; ++i) result *= t;
    return result;
}

float Sine(float t) {
    return 1 - std::cos(t * Pi / 2);
}

/// Shifted so that it begins at 0 without a jump.
float Expo(float t) {
    return (std::exp2(10 * t) - 1) / 1023;
}

float Circ(float t) {
    return 1 - std::sqrt(1 - t * t);
}

/// Three and a half swings that grow towards the end.
float Elastic(float t) {
    return Expo(t) * std::cos((1 - t) * 7 * Pi);
}

/// Goes back by a tenth of the way first.
float Back(float t) {
    constexpr float pull = 1.70158f;
    return t * t * ((pull + 1) * t - pull);
}

/// Four hops, each a parabola, that grow towards the end.
float Bounce(float t) {
    constexpr float unit = 1 / 2.75f;
    constexpr struct {
        float center;
        float height;
    } hops[] = {{0, 1}, {1.5f, 0.25f}, {2.25f, 0.0625f}, {2.625f, 0.015625f}};
    float fallen = (1 - t) / unit;
    int hop = fallen < 1 ? 0 : fallen < 2 ? 1 : fallen < 2.5f ? 2 : 3;
    float fromCenter = fallen - hops[hop].center;
    return hops[hop].height - fromCenter * fromCenter;
}

/// The curves from Ease::InSine on, each followed by its two mirrored forms.
constexpr Curve Curves[] = {Sine, Power<2>, Power<3>, Power<4>, Power<5>, Expo, Circ, Elastic, Back, Bounce};

}  // namespace

float Eased(Ease ease, float share) {
    if (ease == Ease::Linear) return share;
    int index = static_cast<int>(ease) - static_cast<int>(Ease::InSine);
    Curve in = Curves[index / 3];
    switch (index % 3) {
        case 0:
            return in(share);
        case 1:
            return 1 - in(1 - share);
        default:
            return share < 0.5f ? in(2 * share) / 2 : 1 - in(2 - 2 * share) / 2;
    }
}

}  // namespace Engine
