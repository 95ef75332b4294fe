/*
 * Turns the dialog that is being loaded into a yes-or-no question, by copying a builder's
 * description into the view's parameters. The answers lead to Confirm and Close in
 * GenericFunctions.
 */
#include "game/menu/ResetPopup.h"

#include "flow_ui/dialogs/DialogBuilder.h"
#include "game/animals/GameConstants.h"
#include "game/menu/GenericFunctions.h"

namespace Vexly::Gameplay {

void ResetPopup::Fields(Engine::FieldVisitor& f) {
    ViewComponent::Fields(f);
    f("_messageKey", _messageKey);
}

void ResetPopup::OnViewLoading(const Engine::TablePtr& parameters) {
    if (!parameters) return;
    Flow::Prompts::DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.MessageText = _messageKey;
    dialog.ConfirmButtonText = GameConstants::YES_BUTTON_MSG;
    dialog.CancelButtonText = GameConstants::NO_BUTTON_MSG;
    dialog.Confirmed.Add(GenericFunctions::Confirm);
    dialog.Cancelled.Add(GenericFunctions::Close);
    const Engine::TablePtr description = dialog.CreateFlowParameters();
    // The caller's table is filled in place, since nothing is returned; without a table there is
    // nothing to do.
    for (const auto& [key, value] : *description) parameters->Set(key, value);
}

}  // namespace Vexly::Gameplay
