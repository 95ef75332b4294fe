/*
 * Checks three debugging aids: a stored switch for debug buttons, a frame rate readout and a
 * button that is drawn and queried in one call. The switch needs nothing but the preferences,
 * while the other two run as components in a world whose frames the tests step by hand.
 */
#include "core/debugging/DebugGui.h"
#include "core/debugging/DisplayDebugButtons.h"
#include "core/debugging/ShowFPS.h"
#include "engine/Fixture.h"
#include "engine/base/Time.h"
#include "engine/device/Preferences.h"
#include "engine/drawing/Display.h"
#include "engine/platform/Input.h"

namespace Vexly::Debugging {
namespace {

TEST(DisplayDebugButtonsTest, ButtonsAreShownUntilThePreferenceSaysOtherwise) {
    // Stored preferences would decide the first check, so they are deleted before it, and again at
    // the end to leave no switch behind.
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
    // Two frames of 0.25 s complete the first half second, and 2 / 0.5 gives 4.00. The next frame
    // lasts 0.5 s and gives 2.00. The average of 3.33 is the mean of the frame rates 4, 4 and 2,
    // not three frames over one second, which would be 3.00.
    Play(1, 0.25f);
    EXPECT_EQ(display.GetOutputText(), "4.00 fps 4.00 avg fps");
    Play(1, 0.5f);
    EXPECT_EQ(display.GetOutputText(), "2.00 fps 3.33 avg fps");
}

/// A dark corner with a button in it.
class ButtonPanel : public Engine::Component {
public:
    void OnDrawGui() override {
        // The result of the call is added as a number, so a press counts as 1.
        Presses += DebugGui::Button({4, 4, 100, 40}, "WWW", {.Size = 30, .Background = {0, 0, 1}});
    }
    int Presses = 0;
};

using DebugGuiTest = Engine::WorldTest;

TEST_F(DebugGuiTest, AButtonIsDrawnAndPressedWhereItStands) {
    Engine::Display::Open({.title = "Test", .width = 200, .height = 100, .isHeadless = true});
    auto& panel = Engine::SceneObject::Create("Panel").Add<ButtonPanel>();
    // Input counts from the bottom and the button from the top. In a window 100 high, y = 80 lies
    // 20 below the top edge, within the button's 4 to 44, while y = 20 lies 80 below it and
    // misses. Hence one press.
    for (Engine::Vector2 place : {Engine::Vector2{50, 80}, {50, 20}}) {
        Engine::Input::Press(Engine::Input::Mouse, place);
        Engine::Input::Advance();
        Engine::Input::Release(Engine::Input::Mouse, place);
        Engine::Input::Advance();
        Engine::FrameLoop::Step(0.1f);
    }
    EXPECT_EQ(panel.Presses, 1);
    auto pixels = Engine::Display::GetScreen().GetPixels();
    // The button covers 100 by 40, or 4000 pixels, so the limit leaves ample room for the letters.
    EXPECT_GT(std::ranges::count(pixels, Engine::Color32(0, 0, 255)), 1000);
    EXPECT_GT(std::ranges::count(pixels, Engine::Color32(255, 255, 255)), 100);
    EXPECT_EQ(Engine::Display::GetScreen().GetPixel(5, 95), Engine::Color32(0, 0, 255));
    Engine::Input::Reset();
}

}  // namespace
}  // namespace Vexly::Debugging
