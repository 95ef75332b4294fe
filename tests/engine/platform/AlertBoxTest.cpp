/*
 * Shows an alert without any display and checks that the question is answered with button 0 and
 * that the log tells of it.
 */
#include "engine/platform/AlertBox.h"

#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/Fixture.h"
#include "engine/device/Alerts.h"

namespace Engine {
namespace {

TEST(AlertBoxTest, WhereNoBoxCanBeShownTheFirstButtonCountsAsPressed) {
    LogRecorder logged;
    for (const char* display : {"DISPLAY", "WAYLAND_DISPLAY"}) unsetenv(display);
    int pressed = -1;
    Alerts::Show({"Title", "Message", {"OK", "Cancel"}, [&](int button) { pressed = button; }});
    EXPECT_TRUE(AskPlayer());
    EXPECT_EQ(pressed, 0);
    EXPECT_TRUE(logged.HasProblem("No alert"));
    // The answer has used up the alert, so there is nothing left to ask.
    EXPECT_FALSE(AskPlayer());
}

}  // namespace
}  // namespace Engine
