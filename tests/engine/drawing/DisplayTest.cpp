/*
 * Checks how the screen is fitted into a window, and that showing a frame also finishes what was
 * drawn off screen.
 */
#include "engine/device/Screen.h"
#include "engine/drawing/DrawingFixture.h"
#include "engine/drawing/Gl.h"

namespace Engine {
namespace {

using DisplayTest = DrawingTest;

TEST_F(DisplayTest, TheScreenKeepsItsProportionsInAnyWindow) {
    Display::Open({.title = "Test", .width = 200, .height = 100, .isHeadless = true});
    Display::FitWindow(400, 400);
    EXPECT_EQ(Screen::Width, 400);
    EXPECT_EQ(Screen::Height, 200);
    // A screen 200 high in a window 400 high leaves bands of 100. Window y counts down and screen
    // y up, so the upper edge at 100 becomes 200.
    EXPECT_EQ(Display::FromWindow({0, 100}), Vector2(0, 200));
    EXPECT_EQ(Display::FromWindow({400, 300}), Vector2(400, 0));
}

/// The driver would keep what is drawn until then.
TEST_F(DisplayTest, AFrameOffScreenIsFinishedAlsoWhenTheScreenHasNotChanged) {
    Display::Show();
    RenderTexture texture(512, 512);
    texture.Clear(Color(Red));
    GLsync drawn = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
    Display::Show();
    // A timeout of 0 only asks and doesn't wait, so Show must already have finished the commands
    // before the fence.
    EXPECT_EQ(glClientWaitSync(drawn, 0, 0), GLenum{GL_ALREADY_SIGNALED});
    glDeleteSync(drawn);
}

}  // namespace
}  // namespace Engine
