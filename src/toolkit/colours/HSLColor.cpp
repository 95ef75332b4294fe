/*
 * Converts between RGB and HSL by way of the lowest and highest channel, whose mean is the
 * lightness.
 */
#include "toolkit/colours/HSLColor.h"

#include <algorithm>
#include <cmath>

namespace Vexly::Colors {

namespace {

float WrapDegrees(float degrees) {
    // Rounding down instead of towards zero brings negatives into range, too: -60 gives -60 + 360
    // = 300.
    return degrees - 360 * std::floor(degrees / 360);
}

/// A channel runs between a low and a high value as the hue goes round.
float ChannelAt(float low, float high, float hue) {
    hue = WrapDegrees(hue);
    if (hue < 60) return low + (high - low) * hue / 60;
    if (hue < 180) return high;
    if (hue < 240) return low + (high - low) * (240 - hue) / 60;
    return low;
}

}  // namespace

HSLColor HSLColor::FromRGBA(Engine::Color color) {
    auto [r, g, b, a] = color;
    auto [min, max] = std::minmax({r, g, b});
    float l = (min + max) * 0.5f;
    // Grey has no hue, and going on would divide by a range of 0.
    if (min == max) return {0, 0, l, a};
    float range = max - min;
    float s = range / (l <= 0.5f ? min + max : 2 - min - max);
    float sixths = r == max ? (g - b) / range : g == max ? 2 + (b - r) / range : 4 + (r - g) / range;
    return {WrapDegrees(sixths * 60), s, l, a};
}

Engine::Color HSLColor::ToRGBA() const {
    if (_s == 0) return {_l, _l, _l, _a};
    float high = _l <= 0.5f ? _l * (1 + _s) : _l + _s - _l * _s;
    float low = 2 * _l - high;
    // The channels follow one curve, a third of a turn apart: for hue 0, red reads it at 120 and
    // gets high.
    return {ChannelAt(low, high, _h + 120), ChannelAt(low, high, _h), ChannelAt(low, high, _h - 120), _a};
}

}  // namespace Vexly::Colors
