#pragma once

#include "core/ntp/ValidatedTime.h"

namespace Vexly::Downloads::Requests {

/// The current time.
namespace Timestamp {

using Instant = Engine::Clock::Instant;

/// Whole seconds since 1970, as the device tells it.
inline double GetUnixTimestamp() {
    return std::chrono::floor<std::chrono::seconds>(Engine::Clock::UtcNow()).time_since_epoch().count();
}
inline double GetUnixTimestampUnTruncated() {
    return GetUnixTimestamp();
}

// Independent of the device's clock, which the player can set.

inline Instant GetUTCDateTime() {
    return Ntp::ValidatedTime::GetUtcTime();
}
/// The day's beginning.
inline Instant GetDateTime() {
    return std::chrono::floor<std::chrono::days>(GetUTCDateTime());
}

}  // namespace Timestamp

}  // namespace Vexly::Downloads::Requests
