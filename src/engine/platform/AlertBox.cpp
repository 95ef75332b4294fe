#include "engine/platform/AlertBox.h"

#include <SDL.h>

#include "engine/base/Log.h"
#include "engine/device/Alerts.h"
#include "engine/drawing/Display.h"

namespace Engine {

bool AskPlayer() {
    const Alert* alert = Alerts::GetShown();
    if (!alert) return false;
    std::vector<SDL_MessageBoxButtonData> buttons;
    for (const std::string& text : alert->Buttons)
        buttons.push_back({0, static_cast<int>(buttons.size()), text.c_str()});
    SDL_MessageBoxData box{};
    box.window = Display::GetWindow();
    box.title = alert->Title.c_str();
    box.message = alert->Message.c_str();
    box.numbuttons = static_cast<int>(buttons.size());
    box.buttons = buttons.data();
    int pressed = -1;
    if (SDL_ShowMessageBox(&box, &pressed) != 0) {
        Log::Error(std::string("No alert can be shown, and its first button counts as pressed: ") +
                   SDL_GetError());
        pressed = 0;
    }
    // A box that was closed without an answer may have to come back.
    if (pressed >= 0)
        Alerts::Press(std::string(alert->Buttons.at(static_cast<std::size_t>(pressed))));
    else if (alert->IsCancelable)
        Alerts::Dismiss(alert->Id);
    return true;
}

}  // namespace Engine
