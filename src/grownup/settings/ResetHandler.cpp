/*
 * Asks the player to confirm before the reset actions run. Either answer closes the dialog, but
 * only the confirming one goes on to the actions.
 */
#include "grownup/settings/ResetHandler.h"

#include "flow_ui/dialogs/DialogBuilder.h"

namespace Vexly::Settings::Configurations {

void ResetHandler::ShowConfirmationPrompt() const {
    using Flow::Prompts::DialogBuilder;
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.CancelButtonText = "CANCEL_BUTTON_MSG";
    dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
    dialog.MessageText = "RESET_ALL_CONFIRM_MSG";
    dialog.Cancelled.Add(DialogBuilder::TriggerCloseAction);
    dialog.Confirmed.Add(DialogBuilder::TriggerCloseAction);
    // Captures a copy of the actions, so the callback doesn't depend on this handler.
    dialog.Confirmed.Add([actions = Actions] { actions(); });
    dialog.ShowDialog();
}

}  // namespace Vexly::Settings::Configurations
