/*
 * Opens a headless display and checks that reading the window's events passes the game's wish
 * about the screen saver on to SDL.
 */
#include "engine/platform/WindowEvents.h"

#include <SDL.h>

#include "engine/Fixture.h"
#include "engine/device/Screen.h"
#include "engine/drawing/Display.h"

namespace Engine {
namespace {

TEST(WindowEventsTest, TheScreenStaysOnOnlyAsLongAsTheGameWantsIt) {
    Display::Open({.title = "Test", .width = 64, .height = 64, .isHeadless = true});
    WindowEvents events;
    // Ends as it began, so that switching back is checked as well.
    for (int timeout : {Screen::SystemSleep, Screen::NeverSleep, Screen::SystemSleep}) {
        Screen::SleepTimeout = timeout;
        events.Read();
        EXPECT_EQ(SDL_IsScreenSaverEnabled(), timeout == Screen::SystemSleep);
    }
}

}  // namespace
}  // namespace Engine
