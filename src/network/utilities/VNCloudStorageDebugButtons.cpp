/*
 * Draws a debug button and, once it is pressed, has the save manager clear the cloud storage
 * before a dialog asks the tester to close the application.
 */
#include "network/utilities/VNCloudStorageDebugButtons.h"

#include "core/debugging/DebugGui.h"
#include "core/debugging/DisplayDebugButtons.h"
#include "core/saving/SaveManager.h"
#include "engine/device/Screen.h"
#include "flow_ui/dialogs/DialogBuilder.h"

namespace Vexly::VexlyNetwork {

using Flow::Prompts::DialogBuilder;

void VNCloudStorageDebugButtons::OnDrawGui() {
    // Both switches have to be on: the component's own field, which is off by default, and the
    // general one for debug buttons.
    if (!m_ShowOnProdBuild || !Debugging::DisplayDebugButtons::IsDisplayDebugButton()) return;
    // On a screen 1080 high the button starts at 1030 and ends at the lower edge.
    const float top = static_cast<float>(Engine::Screen::Height) - BUTTON_HEIGHT;
    if (Debugging::DebugGui::Button({0, top, BUTTON_WIDTH, BUTTON_HEIGHT}, "Reset Cloud Account"))
        ResetCloudAccount();
}

void VNCloudStorageDebugButtons::ResetCloudAccount() {
    Saving::SaveManager::GetInstance().DebugClearCloudStorage();
    DialogBuilder dialog;
    dialog.TitleText = "Cloud Account Reset";
    dialog.MessageText = "Please close the application Immediately";
    dialog.ConfirmButtonText = "OK";
    dialog.Confirmed.Add(DialogBuilder::TriggerCloseAction);
    dialog.Cancelled.Add(DialogBuilder::TriggerCloseAction);
    dialog.ShowDialog();
}

}  // namespace Vexly::VexlyNetwork
