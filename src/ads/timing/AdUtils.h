#pragma once

#include "ads/configurations/AdConfig.h"
#include "core/ntp/ValidatedTime.h"
#include "engine/base/Clock.h"

namespace Vexly::Advertising {

/// Times in whole Unix seconds.
namespace AdUtils {

using Engine::Clock::Instant;

inline double GetSecondsUntil(Instant time, double timestamp = 0) {
    return AdExtensions::TruncateDouble(std::chrono::duration<double>(time.time_since_epoch()).count() -
                                        timestamp);
}

inline Instant FromUnixTimeStamp(double timestamp) {
    return Instant(std::chrono::duration_cast<Instant::duration>(std::chrono::duration<double>(timestamp)));
}
inline double GetUnixTimestamp() {
    return GetSecondsUntil(Engine::Clock::UtcNow());
}
/// By the clock that the player can't set. A float, as it is saved: exact to a minute.
inline float GetValidatedUnixTimestamp() {
    return static_cast<float>(GetSecondsUntil(Ntp::ValidatedTime::GetUtcTime()));
}
inline double GetSecondsSinceDisplayed(double lastShownTime) {
    return GetSecondsUntil(Engine::Clock::UtcNow(), lastShownTime);
}
inline double GetValidatedSecondsSinceDisplayed(double lastShownTime) {
    return GetSecondsUntil(Ntp::ValidatedTime::GetUtcTime(), lastShownTime);
}
inline double GetSecondsSinceInitialization(double initializationTime) {
    return GetSecondsSinceDisplayed(initializationTime);
}

}  // namespace AdUtils

}  // namespace Vexly::Advertising
