#include "engine/device/Screen.h"
#include "engine/drawing/DrawingFixture.h"

namespace Engine {
namespace {

using DisplayTest = DrawingTest;

TEST_F(DisplayTest, TheScreenKeepsItsProportionsInAnyWindow) {
    Display::Open({.title = "Test", .width = 200, .height = 100, .isHeadless = true});
    Display::FitWindow(400, 400);
    EXPECT_EQ(Screen::Width, 400);
    EXPECT_EQ(Screen::Height, 200);
    EXPECT_EQ(Display::FromWindow({0, 100}), Vector2(0, 200));
    EXPECT_EQ(Display::FromWindow({400, 300}), Vector2(400, 0));
}

}  // namespace
}  // namespace Engine
