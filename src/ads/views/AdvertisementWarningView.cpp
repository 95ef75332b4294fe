/*
 * Decides whether the player sees a message box, an age gate, both or neither before going on.
 * OnViewOpened picks the first step from the configuration, the saved birth year and the underage
 * check. The dialogs then carry the chain further through their callbacks, and it ends in
 * TriggerNextSceneFlowAction, unless the configuration quits the game after a failed or cancelled
 * gate.
 */
#include "ads/views/AdvertisementWarningView.h"

#include "ads/helper/AdvertisementHelper.h"
#include "core/saving/SaveManager.h"
#include "engine/device/Application.h"
#include "flow_ui/dialogs/DialogBuilder.h"
#include "flow_ui/flow/FlowManager.h"
#include "grownup/gate/AgeGateBuilder.h"

namespace Vexly::Advertising::Views {

using AgeGates::AgeGateChallengeResult;
using AgeGates::AgeGateChallengeType;
using Flow::Prompts::DialogBuilder;
using Helpers::AdvertisementHelper;
using Saving::SaveManager;
using enum Configurations::AdvertisementAdConfig::eWarningViewAction;

namespace {

bool IsBirthYearKnown() {
    return SaveManager::GetInstance().ContainsKey(AdvertisementHelper::BIRTHYEAR);
}

}  // namespace

void AdvertisementWarningView::Fields(Engine::FieldVisitor& f) {
    View::Fields(f);
    f("m_NextSceneActionKey", m_NextSceneActionKey);
    f("m_SceneLoadingMode", m_SceneLoadingMode);
    f("m_DialogMessageKey", m_DialogMessageKey);
}

void AdvertisementWarningView::OnViewOpened() {
    View::OnViewOpened();
    if (!AdvertisementHelper::ShouldShowAdvertisementWarning()) return TriggerNextSceneFlowAction();
    WarningAction action = AdvertisementHelper::GetWarningViewAction();
    if (action == MESSAGE_BOX || action == MESSAGE_BOX_AGE_GATE) return ShowAdvertisementMessageBox(action);
    if (action == NONE) return TriggerNextSceneFlowAction();
    // The remaining actions ask for the age only where the country setting wants it and no birth
    // year is saved.
    if (AdvertisementHelper::IsAdvertisementMixedAudienceGateEnabledByCountry() && !IsBirthYearKnown())
        return ShowAdvertisementAgeGate();
    // MESSAGE_BOX instead of the configured action, so that closing the box goes on and opens no
    // gate.
    if (AdvertisementHelper::IsUnderage()) return ShowAdvertisementMessageBox(MESSAGE_BOX);
    TriggerNextSceneFlowAction();
}

void AdvertisementWarningView::ShowAdvertisementMessageBox(WarningAction action) {
    constexpr int textSize = 32;
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
    dialog.MessageText = m_DialogMessageKey;
    dialog.TextSizeOverride = textSize;
    // Confirming only triggers the close; what comes next hangs on Closed. MESSAGE_BOX_AGE_GATE
    // with a saved birth year skips the gate.
    dialog.Confirmed.Add(DialogBuilder::TriggerCloseAction);
    if (action == MESSAGE_BOX_AGE_GATE && !IsBirthYearKnown())
        dialog.Closed.Add(this, &AdvertisementWarningView::ShowAdvertisementAgeGate);
    else
        dialog.Closed.Add(this, &AdvertisementWarningView::TriggerNextSceneFlowAction);
    dialog.ShowDialog();
}

void AdvertisementWarningView::ShowAdvertisementAgeGate() {
    // The name is used for the title test below: with MESSAGE_BOX_AGE_GATE an Age challenge gets
    // no title, while other challenge types keep theirs.
    std::string_view action = Engine::NameOf(AdvertisementHelper::GetWarningViewAction());
    AgeGates::AgeGateBuilder gate;
    gate.ChallengeType = AdvertisementHelper::GetChallengeType();
    gate.FlowAction = AdvertisementHelper::GetFlowAction();
    gate.FullScreenCloseButtonEnabled = AdvertisementHelper::FullScreenCloseButtonEnabled();
    gate.MaxAttempts = 1;
    gate.SaveBirthYear = true;
    gate.ShowResultMessage = false;
    gate.ShowLeavingAgeGate = false;
    // The message box says already what the question is for.
    gate.ShowTitle = gate.ChallengeType != AgeGateChallengeType::Age ||
                     action.find("MESSAGE_BOX") == std::string_view::npos;
    gate.Succeeded.Add(this, &AdvertisementWarningView::OnAgeGateSucceeded);
    gate.Closed.Add(this, &AdvertisementWarningView::OnAgeGateClosed);
    gate.ShowAgeGate();
}

void AdvertisementWarningView::OnAgeGateSucceeded() {
    // With MESSAGE_BOX_AGE_GATE here and still no birth year, closing the box would open the gate
    // again, in a circle; MESSAGE_BOX prevents that.
    if (AdvertisementHelper::ShouldShowMessageBoxAfterAgeGate() &&
        (!IsBirthYearKnown() || AdvertisementHelper::IsUnderage()))
        ShowAdvertisementMessageBox(MESSAGE_BOX);
    else
        TriggerNextSceneFlowAction();
}

/// A success has already led on.
void AdvertisementWarningView::OnAgeGateClosed(AgeGateChallengeResult result) {
    bool isSuccess = result == AgeGateChallengeResult::Success;
    // A cancelled gate leaves the saved answer as it was.
    if (result != AgeGateChallengeResult::Cancelled)
        SaveManager::GetInstance().Save(PASSED_AGEGATE_KEY, isSuccess);
    if (isSuccess) return;
    // Failed and cancelled attempts both come here, so a cancel can quit the game too.
    if (AdvertisementHelper::ShouldExitOnAgeGateFailure())
        Engine::Application::Quit();
    else
        TriggerNextSceneFlowAction();
}

void AdvertisementWarningView::TriggerNextSceneFlowAction() {
    // Subscribers hear this before the flow is asked to change screens.
    OnDidPassAdWarningView();
    Flow::FlowManager::GetInstance().TriggerAction(m_NextSceneActionKey, {}, {}, m_SceneLoadingMode);
}

}  // namespace Vexly::Advertising::Views
