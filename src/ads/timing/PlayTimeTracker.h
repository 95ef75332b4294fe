#pragma once

#include "ads/timing/Countdown.h"

namespace Vexly::Advertisements::Utilities {

/// Counts the minutes that the game was played, over all runs.
class PlayTimeTracker : public Advertising::Utilities::Countdown {
public:
    static constexpr const char* TOTAL_PLAY_TIME = "TotalPlayTime";

    explicit PlayTimeTracker(float period) : Countdown(period, true) {}

protected:
    void OnTimeOut() override;
};

}  // namespace Vexly::Advertisements::Utilities
