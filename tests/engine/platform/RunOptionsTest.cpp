/*
 * Parses command lines into run options and checks the values that come out, or that an
 * ArgumentError is thrown.
 */
#include "engine/platform/RunOptions.h"

#include <gtest/gtest.h>

#include "engine/base/Errors.h"

namespace Engine {
namespace {

TEST(RunOptionsTest, OptionsSetTheRun) {
    RunOptions options =
        ParseRunOptions({"--headless", "--size", "800x1280", "--seed", "18446744073709551615", "--device",
                         "network=none", "--device", "url=a=b"});
    EXPECT_TRUE(options.IsHeadless);
    EXPECT_EQ(options.Width, 800);
    EXPECT_EQ(options.Height, 1280);
    EXPECT_EQ(options.Seed, 18446744073709551615u);
    EXPECT_EQ(options.Device["network"], "none");
    EXPECT_EQ(options.Device["url"], "a=b");
}

TEST(RunOptionsTest, WhatCannotBeUnderstoodIsRefused) {
    // Among them are an unknown option, a missing value, a width of 0 and leftovers behind a
    // number.
    std::vector<std::vector<std::string>> wrong{{"--hedless"},      {"--scene"},          {"--size", "1024"},
                                                {"--size", "0x10"}, {"--size", "10x10x"}, {"--seed", "-1"},
                                                {"--seed", "1e3"},  {"--device", "nokey"}};
    for (const auto& arguments : wrong)
        EXPECT_THROW(ParseRunOptions(arguments), ArgumentError) << arguments[0];
}

}  // namespace
}  // namespace Engine
