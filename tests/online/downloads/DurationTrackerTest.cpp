/*
 * Sets a pretended clock to check that DurationTracker subtracts whole clock seconds and does not
 * round the time passed.
 */
#include "online/downloads/DurationTracker.h"

#include <gtest/gtest.h>

namespace Vexly::Downloads::Requests {

using namespace std::chrono_literals;
using Engine::Clock::Pretend;

TEST(DurationTrackerTest, CountsWholeSecondsOfTheDevicesClock) {
    const Engine::Clock::Instant start{1000000900ms};
    DurationTracker tracker;
    Pretend(start);
    tracker.Begin(true);
    Pretend(start + 50ms);
    EXPECT_EQ(tracker.CurrentTimeElapsed(true), 0);
    // From 1000000.9 to 1000003.4 seconds only 2.5 pass, but the whole seconds differ by 3. At 50
    // ms both were still in second 1000000.
    Pretend(start + 2500ms);
    EXPECT_EQ(tracker.CurrentTimeElapsed(), 3);
    EXPECT_EQ(tracker.End(), 3);
    // With the start reset to zero, the result is the clock's own second.
    EXPECT_EQ(tracker.End(), 1000003) << "it has forgotten its start";
    Pretend({});
}

}  // namespace Vexly::Downloads::Requests
