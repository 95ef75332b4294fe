#include "core/debugging/DisplayDebugButtons.h"
#include "core/debugging/ShowFPS.h"
#include "engine/Fixture.h"
#include "engine/base/Time.h"
#include "engine/device/Preferences.h"

namespace Vexly::Debugging {
namespace {

TEST(DisplayDebugButtonsTest, ButtonsAreShownUntilThePreferenceSaysOtherwise) {
    Engine::Preferences::DeleteAll();
    EXPECT_TRUE(DisplayDebugButtons::IsDisplayDebugButton());
    DisplayDebugButtons::SetDisplayDebugButton(false);
    EXPECT_FALSE(DisplayDebugButtons::IsDisplayDebugButton());
    Engine::Preferences::DeleteAll();
}

using ShowFPSTest = Engine::WorldTest;

TEST_F(ShowFPSTest, TheRateIsReadOutEachHalfSecond) {
    auto& display = Engine::SceneObject::Create("Rate").Add<ShowFPS>();
    Play(1, 0);
    Play(1, 0.25f);
    EXPECT_EQ(display.GetOutputText(), "");
    Play(1, 0.25f);
    EXPECT_EQ(display.GetOutputText(), "4.00 fps 4.00 avg fps");
    Play(1, 0.5f);
    EXPECT_EQ(display.GetOutputText(), "2.00 fps 3.33 avg fps");
}

}  // namespace
}  // namespace Vexly::Debugging
