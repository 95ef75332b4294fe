#include "engine/platform/ScreenSleep.h"

#include "engine/drawing/Display.h"

// They take names that others use, so they come last.
#include <SDL_syswm.h>
#include <X11/extensions/scrnsaver.h>

namespace Engine {

namespace {

/// SDL keeps the screen on in another way where the desktop has no service for it, but never ends that.
void EndSuspension() {
    SDL_SysWMinfo system;
    SDL_VERSION(&system.version);
    if (SDL_GetWindowWMInfo(Display::GetWindow(), &system) && system.subsystem == SDL_SYSWM_X11)
        XScreenSaverSuspend(system.info.x11.display, False);
}

}  // namespace

void KeepScreenOn(bool isKept) {
    if (isKept != SDL_IsScreenSaverEnabled()) return;
    isKept ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    if (!isKept) EndSuspension();
}

}  // namespace Engine
