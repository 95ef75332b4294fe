/*
 * Turns milliseconds since the start of 1970 into a point in time, and a length of time into
 * months.
 */
#pragma once

#include <chrono>
#include <cstdint>

namespace Vexly::Extensions {

inline namespace DateTimeExtensions {

constexpr std::chrono::sys_time<std::chrono::milliseconds> FromUnixTimeInMilliseconds(
    std::int64_t milliseconds) {
    // A negative count gives a time before 1970.
    return std::chrono::sys_time<std::chrono::milliseconds>(std::chrono::milliseconds(milliseconds));
}

}  // namespace DateTimeExtensions

inline namespace TimeSpanExtensions {

/// Whole months of average length.
constexpr int GetTotalMonths(std::chrono::duration<double> timeSpan) {
    constexpr double daysPerMonth = 30.436874389648438;
    // The cast cuts towards zero: 60 days are about 1.97 months and give 1, and minus 60 days give
    // -1.
    return static_cast<int>(std::chrono::duration<double, std::chrono::days::period>(timeSpan).count() /
                            daysPerMonth);
}

}  // namespace TimeSpanExtensions

}  // namespace Vexly::Extensions
