#pragma once

#include <utility>

#include "online/downloads/Timestamp.h"

namespace Vexly::Downloads::Requests {

/// A stopwatch that counts whole seconds, whatever it is asked for.
class DurationTracker {
public:
    void Begin(bool /*unTruncated*/ = false) { m_StartTime = Timestamp::GetUnixTimestamp(); }
    /// Starts anew with the next Begin. One that was never begun has run since 1970.
    double End(bool /*unTruncated*/ = false) {
        return Timestamp::GetUnixTimestamp() - std::exchange(m_StartTime, 0);
    }
    double CurrentTimeElapsed(bool /*unTruncated*/ = false) const {
        return Timestamp::GetUnixTimestamp() - m_StartTime;
    }

private:
    double m_StartTime = 0;
};

}  // namespace Vexly::Downloads::Requests
