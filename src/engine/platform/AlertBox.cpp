#include "engine/platform/AlertBox.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/device/Alerts.h"
#include "engine/device/Application.h"
#include "engine/platform/MessageBox.h"

namespace Engine {

namespace {

std::optional<int> Ask(const Alert& alert) {
    try {
        std::optional<int> pressed = ShowMessage(alert.Title, alert.Message, alert.Buttons);
        // Closing is an answer, too, where there is only one.
        const bool hasChoice = alert.IsCancelable || alert.Buttons.size() > 1;
        return pressed || hasChoice || Application::IsQuitRequested ? pressed : 0;
    } catch (const InvalidOperationError& error) {
        Log::Exception("No alert can be shown, and its first button counts as pressed", error);
        return 0;
    }
}

}  // namespace

bool AskPlayer() {
    const Alert* alert = Alerts::GetShown();
    if (!alert) return false;
    std::optional<int> pressed = Ask(*alert);
    // A box that was closed without an answer may have to come back.
    if (pressed)
        Alerts::Press(std::string(alert->Buttons.at(static_cast<std::size_t>(*pressed))));
    else if (alert->IsCancelable)
        Alerts::Dismiss(alert->Id);
    return true;
}

}  // namespace Engine
