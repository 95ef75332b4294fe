/*
 * Checks that one run at a time holds a folder, and that a later start can call the run that holds
 * it.
 */
#include "engine/platform/RunLock.h"

#include <gtest/gtest.h>

#include <future>
#include <optional>

#include "engine/base/Errors.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

TEST(RunLockTest, AFolderBelongsToOneRunUntilItEnds) {
    TemporaryFolder folder;
    std::optional<RunLock> first(folder / "home");
    EXPECT_THROW(RunLock second(folder / "home"), InvalidOperationError);
    first.reset();
    EXPECT_NO_THROW(RunLock second(folder / "home"));
}

TEST(RunLockTest, AnotherStartCallsTheRunThatHasTheFolder) {
    TemporaryFolder folder;
    EXPECT_FALSE(RunLock::CallOther(folder / "missing"));
    EXPECT_FALSE(RunLock::CallOther(folder.GetPath())) << "nobody has it";
    RunLock run(folder.GetPath());
    EXPECT_FALSE(run.WasCalled());
    // Calls from another thread, so that this one can go on looking for the call. The loop also
    // ends if the call returns unnoticed, instead of hanging.
    auto other = std::async(std::launch::async, [&] { return RunLock::CallOther(folder.GetPath()); });
    while (!run.WasCalled() && other.wait_for(std::chrono::milliseconds(1)) != std::future_status::ready) {
    }
    EXPECT_TRUE(other.get());
    // Asking whether it was called also clears the call.
    EXPECT_FALSE(run.WasCalled()) << "it was called only once";
}

}  // namespace
}  // namespace Engine
