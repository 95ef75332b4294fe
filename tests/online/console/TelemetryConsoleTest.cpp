/*
 * Draws the telemetry console on a headless display and judges it by its pixels. Events and user
 * properties go in through VexlyTelemetry, Tap works the console's buttons, and HasText steps a
 * frame and looks for white or cyan text in a row. The positions are fixed to the 1024 by 768
 * display that the fixture opens.
 */
#include "online/console/TelemetryConsole.h"

#include "core/analytics/VexlyTelemetry.h"
#include "engine/device/Preferences.h"
#include "engine/drawing/Display.h"
#include "engine/platform/Input.h"
#include "online/OnlineFixture.h"

namespace Vexly::Analytics::Debugging {
namespace {

using Engine::Vector2;

class TelemetryConsoleTest : public OnlineTest {
protected:
    TelemetryConsoleTest() {
        Engine::Display::Open({.title = "Test", .width = 1024, .height = 768, .isHeadless = true});
        Engine::SceneObject::Create("Console").Add<TelemetryConsole>();
        VexlyTelemetry::GetConfiguration().IsConsoleEnabled = true;
    }
    // The configuration is shared, so the flag must not stay on for later tests.
    ~TelemetryConsoleTest() override { VexlyTelemetry::GetConfiguration().IsConsoleEnabled = false; }

    enum Colour { White, Cyan };

    /// Whether a text of this colour stands in the row.
    static bool HasText(int row, Colour colour) {
        Engine::Input::Advance();
        Engine::FrameLoop::Step(0.1f);
        // Rows are 20 pixels high and count downwards while y grows upwards: row 0 covers y 640 to
        // 659, row 3 covers 580 to 599.
        int top = 768 - 84 - 24 - row * 20;
        for (int y = top - 20; y < top; ++y) {
            for (int x = 62; x < 860; ++x) {
                auto pixel = Engine::Display::GetScreen().GetPixel(x, y);
                // Both colours are strong in blue; red tells them apart, being high in white and
                // low in cyan.
                if (pixel.b > 150 && (pixel.r > 120) == (colour == White)) return true;
            }
        }
        return false;
    }
    static void Tap(Vector2 place) {
        Engine::Input::Press(Engine::Input::Mouse, place);
        Engine::Input::Advance();
        Engine::Input::Release(Engine::Input::Mouse, place);
        Engine::Input::Advance();
        Engine::FrameLoop::Step(0.1f);
    }
};

TEST_F(TelemetryConsoleTest, ShowsTheLatestAndWhatItIsAskedFor) {
    VexlyTelemetry::LogEvent("Tapped", {{"animal", "lion"}});
    VexlyTelemetry::SetUserProperty("Age", "4");
    EXPECT_TRUE(HasText(0, White));
    EXPECT_TRUE(HasText(1, Cyan));
    // With parameters shown, the event takes a second white row and pushes the cyan property from
    // row 1 to row 2.
    Tap({910, 396});  // "Parameters"
    EXPECT_TRUE(HasText(1, White));
    EXPECT_TRUE(HasText(2, Cyan));
    Tap({910, 280});  // "User Properties"
    EXPECT_FALSE(HasText(2, Cyan));
    Tap({910, 602});  // "Collapse"
    // These entries arrive while the console is collapsed, and must be there when the second tap
    // opens it.
    for (int i = 0; i < 9; ++i) VexlyTelemetry::LogEvent("Again");
    VexlyTelemetry::SetUserProperty("Age", "5");
    VexlyTelemetry::LogEvent("Last");
    Tap({910, 602});
    // Of the four lines that fit, the last is the latest.
    EXPECT_TRUE(HasText(3, White));
    EXPECT_FALSE(HasText(5, White));
}

}  // namespace
}  // namespace Vexly::Analytics::Debugging
