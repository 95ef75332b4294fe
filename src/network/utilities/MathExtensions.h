/*
 * Cuts numbers or rounds them to hundredths. TruncateToTwoDecimals rounds in spite of its name:
 * 1.778 gives 1.78.
 */
#pragma once

#include <cmath>

namespace Vexly::VexlyNetwork::Extensions {

inline constexpr int PERCENTAGE = 100;

/// Towards zero.
inline double Truncate(double value) {
    return std::trunc(value);
}
/// Halves away from zero.
inline float TruncateToTwoDecimals(float value) {
    return static_cast<float>(std::round(static_cast<double>(value) * PERCENTAGE) / PERCENTAGE);
}
// Cuts instead: 1.778 becomes 177.8, then 177, then 1.77.
inline float TruncateTwoDecimalsNoRounding(float value) {
    return static_cast<float>(Truncate(value * PERCENTAGE)) / PERCENTAGE;
}

}  // namespace Vexly::VexlyNetwork::Extensions
