/*
 * Kills a build while its cmake is running and starts another at once. The signal doesn't reach
 * that cmake, which works on, so the log shows clean pairs of begin and end only if the second
 * build waits for it.
 */
#include <gtest/gtest.h>

#include <cstdlib>

namespace {

TEST(StartsTest, ABuildWaitsForWhatAKilledOneHasLeftAtWork) {
    // This project's cmake takes a while, and notes when it begins and ends.
    const char* script = R"(
        set -e
        folder=$(mktemp -d)
        trap 'rm -r $folder' EXIT
        mkdir $folder/tools $folder/bin
        cp tools/build tools/alone $folder/tools
        cd $folder
        printf '#!/bin/sh\necho begin >>log; sleep 0.3; echo end >>log\n' >bin/cmake
        chmod +x bin/cmake
        PATH=$folder/bin:$PATH

        tools/build program &
        until [ -f log ]; do sleep 0.01; done
        kill -9 $!
        tools/build program
        printf '%s\n' begin end begin end begin end | cmp - log
    )";
    EXPECT_EQ(std::system(script), 0);
}

}  // namespace
