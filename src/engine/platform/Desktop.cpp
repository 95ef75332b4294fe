#include "engine/platform/Desktop.h"

#include <SDL.h>

#include "engine/base/Log.h"
#include "engine/device/Application.h"

namespace Engine {

void UseDesktop() {
    Application::UrlOpened.Add(ShowAddress);
    Application::WentToBackground.Add([] { SDL_MinimizeWindow(SDL_GL_GetCurrentWindow()); });
}

void ShowAddress(const std::string& url) {
    // It becomes one argument of the system's opener, and no shell reads it.
    if (SDL_OpenURL(url.c_str()) != 0)
        Log::Error(std::string("The address can't be opened: ") + SDL_GetError());
}

}  // namespace Engine
