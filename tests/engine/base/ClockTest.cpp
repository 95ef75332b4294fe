/*
 * Checks that far-off dates pass through Parse and Format unchanged and that impossible ones give
 * no result.
 */
#include "engine/base/Clock.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(ClockTest, DatesThatMeanNeverAreDates) {
    for (const char* text : {"9999-12-31 23:59:59", "1500-02-03 04:05:06", "1969-12-31 23:59:59"}) {
        auto time = Clock::Parse(text, "%Y-%m-%d %H:%M:%S");
        ASSERT_TRUE(time) << text;
        EXPECT_EQ(Clock::Format(*time, "%Y-%m-%d %H:%M:%S"), text);
    }
    EXPECT_GT(Clock::Parse("9999-12-31", "%Y-%m-%d"), Clock::UtcNow());
    // 2026 is no leap year, and %Y doesn't accept a year of two digits.
    EXPECT_FALSE(Clock::Parse("2026-02-29", "%Y-%m-%d"));
    EXPECT_FALSE(Clock::Parse("30-12-31", "%Y-%m-%d"));
}

}  // namespace
}  // namespace Engine
