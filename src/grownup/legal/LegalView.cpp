/*
 * A step in the start-up flow that shows the legal notice if it is due and otherwise goes straight
 * on. Confirming saves the notice as shown and closes the prompt; this view moves on when it gains
 * focus.
 */
#include "grownup/legal/LegalView.h"

#include "flow_ui/dialogs/DialogBuilder.h"
#include "grownup/legal/LegalPopupTelemetry.h"
#include "grownup/legal/LegalPromptView.h"
#include "grownup/legal/LegalRequirementsManager.h"

namespace Vexly::Legal {

using Flow::Prompts::DialogBuilder;

void LegalView::OnViewOpened() {
    View::OnViewOpened();
    // Loaded again, so that the decision and the dialog use the present values.
    if (auto* configuration = LegalRequirementsManager::GetConfiguration()) configuration->Load();
    LegalRequirementsManager::ShouldShowPopup() ? ShowPopup() : GoOn();
}

void LegalView::OnFocusGain() {
    View::OnFocusGain();
    // Doesn't ask again whether the notice is due, so closing it unconfirmed doesn't hold up the
    // flow.
    GoOn();
}

void LegalView::GoOn() const {
    DialogBuilder::TriggerFlowAction(GetParameter(NextActionParameter).Get<std::string>());
}

void LegalView::ShowPopup() const {
    // Never null here, since ShouldShowPopup has tested it.
    LegalPopupConfiguration& configuration = *LegalRequirementsManager::GetConfiguration();
    DialogBuilder dialog;
    dialog.FlowAction = PromptAction;
    dialog.IsLocalized = true;
    dialog.TitleText = configuration.GetTitleKey();
    dialog.MessageText = configuration.GetMessageKey();
    dialog.ConfirmButtonText = "LEGAL_CONFIRM";
    dialog.IsCloseButtonActive = configuration.ShowsCloseButton();
    // Only its own buttons leave the notice; a page that it opens doesn't.
    dialog.IsBackgroundButtonEnabled = false;
    dialog.StaysWhenUncovered = true;
    // LegalPromptView reads its links and logo from this entry.
    dialog.FlowParameters->Set(LegalPromptView::ConfigurationParameter,
                               Engine::Value::Object(Engine::Ref(configuration)));
    dialog.Confirmed.Add([] {
        // Saved before the prompt closes, so the record is in place when the flow moves on.
        LegalRequirementsManager::SaveLastShown();
        DialogBuilder::TriggerFlowAction(LegalPromptView::CloseAction);
    });
    LegalPopupTelemetry::LogEvent(LegalPopupTelemetry::Events::PopupShown);
    dialog.ShowDialog();
}

}  // namespace Vexly::Legal
