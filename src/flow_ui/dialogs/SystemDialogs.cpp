/*
 * Builds ready-made dialogs by filling a DialogBuilder with localisation keys and handlers and
 * showing it at once. Each confirm handler closes its dialog, as the button doesn't do so by
 * itself. What follows either waits for a delay, as when quitting, or hangs on the closed event,
 * as with the network dialog.
 */
#include "flow_ui/dialogs/SystemDialogs.h"

#include "core/networking/VexlyInternetReachability.h"
#include "core/utilities/DelayCall.h"
#include "engine/device/Bridge.h"
#include "flow_ui/dialogs/DialogBuilder.h"

namespace Vexly::Flow::Prompts {

void AppQuitConfirmationDialog::Show() {
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.MessageText = "QUIT_CONFIRMATION_MESSAGE";
    dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
    dialog.CancelButtonText = "CANCEL_BUTTON_MSG";
    dialog.Confirmed.Add(SuspendProcessAfterDelay);
    dialog.Cancelled.Add(DialogBuilder::TriggerCloseAction);
    dialog.ShowDialog();
}

void AppQuitConfirmationDialog::SuspendProcessAfterDelay() {
    DialogBuilder::TriggerCloseAction();
    constexpr float seconds = 0.5f;
    // The call is scheduled together with the flow manager, so without one the dialog is closed
    // but the game stays in front.
    if (!FlowManager::IsInstanceNull())
        Utilities::DelayCall::BySeconds(seconds, SuspendProcess, &FlowManager::GetInstance());
}

void AppQuitConfirmationDialog::SuspendProcess() {
    // On Android this moves the whole task to the background without ending it; true allows it
    // even when the activity isn't the root of its task.
    Engine::Bridge::GetActivity().Call("moveTaskToBack", {true});
}

bool NetworkReachabilityDialog::IsNetworkReachable() {
    return Networking::VexlyInternetReachability::GetInstance().IsInternetReachable();
}

// The result comes at once, but the two actions differ in time: the first has run before true is
// returned, while the second waits until the player has closed the dialog. The first may be empty.
bool NetworkReachabilityDialog::EvaluateConnectivity(const Action& onNetworkReachable,
                                                     const Action& onNetworkUnreachable) {
    if (!IsNetworkReachable()) {
        ShowNetworkUnreachable(onNetworkUnreachable);
        return false;
    }
    if (onNetworkReachable) onNetworkReachable();
    return true;
}

void NetworkReachabilityDialog::ShowNetworkUnreachable(const Action& onClosed) {
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
    dialog.MessageText = "NO_INTERNET2_POPUP_MSG_2";
    dialog.TitleText = "NO_INTERNET2_POPUP_MSG";
    dialog.Confirmed.Add(DialogBuilder::TriggerCloseAction);
    // Tied to closing and not to the confirm button, so it also runs when the dialog goes away by
    // other means.
    dialog.Closed.Add(onClosed);
    dialog.ShowDialog();
}

void NativeListener::BuildDialogBox(const std::string& confirmationButtonText, const std::string& message) {
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.ConfirmButtonText = confirmationButtonText;
    dialog.MessageText = message;
    dialog.Confirmed.Add(DialogBuilder::TriggerCloseAction);
    dialog.ShowDialog();
}

}  // namespace Vexly::Flow::Prompts
