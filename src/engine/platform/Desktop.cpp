/*
 * Connects the program to the desktop through SDL: addresses open outside, the window is minimized
 * or brought back, and the user's language is read from the environment. UseDesktop has to run
 * before the application's events can have these effects.
 */
#include "engine/platform/Desktop.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>

#include "engine/base/Log.h"
#include "engine/device/Application.h"
#include "engine/drawing/Display.h"

namespace Engine {

void UseDesktop() {
    Application::UrlOpened.Add(ShowAddress);
    Application::WentToBackground.Add([] { SDL_MinimizeWindow(Display::GetWindow()); });
}

void BringToFront() {
    // Raising alone wouldn't bring back a minimized window.
    SDL_RestoreWindow(Display::GetWindow());
    SDL_RaiseWindow(Display::GetWindow());
}

std::string FindDesktopLocale() {
    // The order is that of POSIX, where LC_ALL outranks the others. An empty variable counts as
    // unset.
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(name);
        if (!value || !*value) continue;
        // As in "fr_CA.UTF-8" and "sr_RS@latin".
        std::string locale(value, std::strcspn(value, ".@"));
        std::ranges::replace(locale, '_', '-');
        // The first variable that is set decides, even when it names no language: "C.UTF-8" is cut
        // to "C" and gives "", without a look at the next one.
        return locale == "C" || locale == "POSIX" ? "" : locale;
    }
    return "";
}

void ShowAddress(const std::string& url, const ExitPass&) {
    // It becomes one argument of the system's opener, and no shell reads it.
    if (SDL_OpenURL(url.c_str()) != 0)
        Log::Error(std::string("The address can't be opened: ") + SDL_GetError());
}

}  // namespace Engine
