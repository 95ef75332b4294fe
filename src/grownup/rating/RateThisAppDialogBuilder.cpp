/*
 * Asks the player for a rating and, on a yes, obtains the ExitPass that leaving for the store
 * takes. The pass comes from the age gate or, where the configuration does without one, from
 * UngatedExits. Both ways meet in RateApp(), which hands it to RateThisAppManager.
 */
#include "grownup/rating/RateThisAppDialogBuilder.h"

#include "core/services/UngatedExits.h"
#include "flow_ui/dialogs/DialogBuilder.h"
#include "grownup/gate/AgeGateBuilder.h"
#include "grownup/rating/RateThisAppManager.h"

namespace Vexly::Ratings {

using Flow::Prompts::DialogBuilder;

void RateThisAppDialogBuilder::Show() const {
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.IsInternetEnabled = true;
    dialog.ConfirmButtonText = "RATE_THIS_APP_YES";
    dialog.MessageText = "RATE_THIS_APP_MSG";
    dialog.TitleText = "RATE_APP_BTN";
    // Copies the settings, because the builder may be gone by the time the player answers. Changes
    // made to it after Show() have no effect here.
    dialog.Confirmed.Add([useAgeGate = _useAgeGate, maxAttempts = MaxAgeGateAttempts] {
        if (useAgeGate) return AskGrownUp(maxAttempts);
        RateApp(Core::UngatedExits::GetPass());
    });
    // Who thinks better of the gate is back at the question.
    dialog.StaysWhenUncovered = true;
    dialog.Closed.Add([closed = Closed] { closed(); });
    dialog.ShowDialog();
}

void RateThisAppDialogBuilder::AskGrownUp(int maxAttempts) {
    AgeGates::AgeGateBuilder gate;
    gate.MaxAttempts = maxAttempts;
    gate.PassGiven.Add(RateApp);
    // Running out of attempts closes the question too, instead of offering the gate again.
    gate.Failed.Add(DialogBuilder::TriggerCloseAction);
    gate.ShowAgeGate();
}

// The close action follows even when there is no manager to open the store.
void RateThisAppDialogBuilder::RateApp(const Engine::ExitPass& pass) {
    if (!RateThisAppManager::IsInstanceNull()) RateThisAppManager::GetInstance().HandleRateItPressed(pass);
    DialogBuilder::TriggerCloseAction();
}

}  // namespace Vexly::Ratings
