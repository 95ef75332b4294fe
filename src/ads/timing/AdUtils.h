#pragma once

#include "ads/configurations/AdConfig.h"
#include "core/ntp/ValidatedTime.h"
#include "engine/base/Clock.h"

namespace Vexly::Advertising {

/// Times in whole Unix seconds.
namespace AdUtils {

using Engine::Clock::Instant;

inline double GetSeconds(Instant from, Instant to) {
    return AdExtensions::TruncateDouble(std::chrono::duration<double>(to - from).count());
}

inline Instant FromUnixTimeStamp(double timestamp) {
    return Instant(std::chrono::duration_cast<Instant::duration>(std::chrono::duration<double>(timestamp)));
}
inline double GetUnixTimestamp() {
    return GetSeconds({}, Engine::Clock::UtcNow());
}
/// By the clock that the player can't set. A float, as it is saved: exact to a minute.
inline float GetValidatedUnixTimestamp() {
    return static_cast<float>(GetSeconds({}, Ntp::ValidatedTime::GetUtcTime()));
}
inline double GetSecondsSinceDisplayed(double lastShownTime) {
    return GetSeconds(FromUnixTimeStamp(lastShownTime), Engine::Clock::UtcNow());
}
inline double GetValidatedSecondsSinceDisplayed(double lastShownTime) {
    return GetSeconds(FromUnixTimeStamp(lastShownTime), Ntp::ValidatedTime::GetUtcTime());
}
inline double GetSecondsSinceInitialization(double initializationTime) {
    return GetSecondsSinceDisplayed(initializationTime);
}

}  // namespace AdUtils

}  // namespace Vexly::Advertising
