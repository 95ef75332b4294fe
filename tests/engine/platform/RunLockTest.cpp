#include "engine/platform/RunLock.h"

#include <gtest/gtest.h>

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

}  // namespace
}  // namespace Engine
