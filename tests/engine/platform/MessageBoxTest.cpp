#include "engine/platform/MessageBox.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/device/Application.h"

namespace Engine {
namespace {

TEST(MessageBoxTest, KeysAnswerAlsoWhenAnotherWindowHasThem) {
    // A display that nobody sees.
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0);
    for (SDL_Keycode key : {SDLK_RETURN, SDLK_KP_ENTER}) {
        SDL_Event pressed{.key = {}};
        pressed.type = SDL_KEYDOWN;
        pressed.key.keysym.sym = key;
        SDL_PushEvent(&pressed);
        // Ends the wait for an answer that doesn't come.
        SDL_Event end{.type = SDL_QUIT};
        SDL_PushEvent(&end);
        EXPECT_EQ(ShowMessage("Title", "Message", {"OK"}), 0) << SDL_GetKeyName(key);
        SDL_FlushEvent(SDL_QUIT);
        Application::IsQuitRequested = false;
    }
}

}  // namespace
}  // namespace Engine
