/*
 * Builds one height map for the grain of the paper on the first call of Get and shares it from
 * then on. The constructor smooths noise from a fixed seed into a fine and a coarse field, adds
 * them, and replaces each sum by its rank among all texels. Smoothing wraps around the borders,
 * which keeps the repeated pattern seamless.
 */
#include "toolkit/painting/Paper.h"

#include <numeric>
#include <vector>

namespace Vexly::Gameplay::Drawing {

namespace {

constexpr int Count = Paper::Size * Paper::Size;
using Field = std::vector<int>;

/// The same on every machine.
Field Noise() {
    Field noise(Count);
    std::uint32_t seed = 1;
    for (int& value : noise) {
        seed = seed * 1664525 + 1013904223;
        value = static_cast<int>(seed >> 16);
    }
    return noise;
}

/// Each texel mixed with those `reach` away, which goes on across the borders.
Field Smooth(const Field& field, int reach) {
    auto mix = [reach](const Field& from, int texelsAway) {
        Field to(Count);
        for (int i = 0; i < Count; ++i) {
            auto at = [&](int steps) {
                int column = texelsAway == 1 ? (i + steps) % Paper::Size : i % Paper::Size;
                int row = texelsAway == 1 ? i / Paper::Size : (i / Paper::Size + steps) % Paper::Size;
                return from[static_cast<std::size_t>(row * Paper::Size + column)];
            };
            // After the modulo, Size - reach steps forward are reach steps back, without a
            // negative index.
            to[static_cast<std::size_t>(i)] = (at(Paper::Size - reach) + 2 * at(0) + at(reach)) / 4;
        }
        return to;
    };
    return mix(mix(field, 1), Paper::Size);
}

}  // namespace

const Paper& Paper::Get() {
    static const Paper paper;
    return paper;
}

Paper::Paper() {
    Field fine = Smooth(Smooth(Noise(), 1), 1);
    Field coarse = Smooth(Smooth(fine, 2), 4);
    Field rough(Count);
    // Smoothed values stay below 65536, so the sum is at most 196605 and the result at most 4095.
    for (std::size_t i = 0; i < Count; ++i) rough[i] = (2 * fine[i] + coarse[i]) / 48;
    // By rank, so that half the pressure covers half the paper.
    std::vector<int> lower(4097);
    for (int height : rough) ++lower[static_cast<std::size_t>(height) + 1];
    // Since each height was counted one place higher, lower[h] becomes the number of texels
    // strictly below h. That is at most 65535, and divided by 256 it fits a byte.
    std::partial_sum(lower.begin(), lower.end(), lower.begin());
    for (std::size_t i = 0; i < Count; ++i) {
        int rank = lower[static_cast<std::size_t>(rough[i])];
        _heights[i / Size][i % Size] = static_cast<std::uint8_t>(rank / Size);
    }
}

}  // namespace Vexly::Gameplay::Drawing
