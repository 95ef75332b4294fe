#pragma once

#include <cmath>

namespace Vexly::VexlyNetwork::Extensions {

/// Halves away from zero.
inline float TruncateToTwoDecimals(float value) {
    return static_cast<float>(std::round(static_cast<double>(value) * 100) / 100);
}
inline float TruncateTwoDecimalsNoRounding(float value) {
    return std::trunc(value * 100) / 100;
}

}  // namespace Vexly::VexlyNetwork::Extensions
