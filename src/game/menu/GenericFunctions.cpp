/*
 * Gathers helpers for layers, for the reset of all progress and for dialogs. Dialog buttons report
 * to the FlowManager through Close and Confirm, and IsResetPopupConfirmed later reads from it what
 * was pressed and where. A reset clears and saves everything first, and only then tells the player
 * and calls ProgressionReset.
 */
#include "game/menu/GenericFunctions.h"

#include <algorithm>

#include "core/saving/SaveManager.h"
#include "engine/objects/Layers.h"
#include "flow_ui/dialogs/DialogBuilder.h"
#include "flow_ui/flow/FlowManager.h"
#include "game/animals/AnimalData.h"
#include "game/animals/GameConstants.h"
#include "game/animals/PlayerPictures.h"
#include "game/animals/Telemetry.h"
#include "game/narrator/VOData.h"

namespace Vexly::Gameplay {

using Flow::FlowManager;
using Flow::Prompts::DialogBuilder;
using Saving::SaveManager;

void GenericFunctions::ChangeLayersRecursively(Engine::SceneObject& object, const std::string& name,
                                               const std::vector<std::string>& layersToIgnore) {
    // An ignored layer spares just the object itself. Its children are still visited, and each is
    // judged by its own layer.
    if (std::ranges::count(layersToIgnore, Engine::Layers::NameOf(object.GetLayer())) == 0)
        object.SetLayer(Engine::Layers::IndexOf(name));
    for (Engine::SceneObject* child : object.GetChildren())
        ChangeLayersRecursively(*child, name, layersToIgnore);
}

void GenericFunctions::ResetProgression() {
    Telemetry::Game_Reset();
    AnimalData::SetAllCompleted(false);
    AnimalData::SetAllDiscovered(false);
    AnimalData::SetAllDrawingCompleted(false);
    AnimalData::DeleteAllTextures();
    // The painted map is stored apart from the animals' textures. Path and name have to match
    // those that newUpdateGlobeRenderer saves it under.
    PlayerPictures::Delete(GameConstants::GetGlobeDrawingTexturePath(),
                           GameConstants::GLOBE_DRAWING_TEXTURE_NAME);
    SaveManager::GetInstance().Save(GameConstants::SAVE_MANAGER_SEEN_FINAL_PAYOFF, false);
    SaveManager::GetInstance().Save(GameConstants::SAVE_MANAGER_WORLD_MAP_ALPHA_KEY, 1.0f);
    // The pictures are gone at once: a program that is killed now mustn't remember the rainbow either.
    SaveManager::GetInstance().Save();
    TellAboutReset();
    // Comes after all data is cleared, so whoever reacts to it finds the progress already empty.
    ProgressionReset();
}

void GenericFunctions::TellAboutReset() {
    DialogBuilder dialog;
    dialog.IsLocalized = true;
    dialog.MessageText = "RESET_CONFIRM";
    dialog.ConfirmButtonText = GameConstants::CONFIRM_BUTTON_MSG;
    // The narrator speaks once the dialog has opened, not when it is built.
    dialog.Opened.Add([] { VOController::GetInstance().PlayVO(VOData::ANIMALS_RESET_DONE); });
    // A dialog that is closed has left the flow: another "CLOSE" would take the globe away.
    dialog.Confirmed.Add(Close);
    dialog.ShowDialog();
}

void GenericFunctions::ShowMessageBox(const std::string& message, const std::string& title,
                                      const std::string& confirmButtonText,
                                      const std::string& cancelButtonText, Action closeAction,
                                      Action confirmAction, bool isLocalized) {
    DialogBuilder dialog;
    dialog.IsLocalized = isLocalized;
    dialog.TitleText = title;
    dialog.MessageText = message;
    dialog.ConfirmButtonText = confirmButtonText;
    dialog.CancelButtonText = cancelButtonText;
    dialog.Cancelled.Add(Close);
    dialog.Confirmed.Add(Confirm);
    dialog.Confirmed.Add(std::move(confirmAction));
    // Tied to the closing of the dialog and not to the cancel button, which by itself only
    // triggers the flow's close action.
    dialog.Closed.Add(std::move(closeAction));
    dialog.ShowDialog();
}

// Both must hold: the last action was OK, and the last view was one of the two reset popups. An OK
// pressed in another view doesn't count. The answer reflects the flow's latest state, so ask
// before another action or view replaces it.
bool GenericFunctions::IsResetPopupConfirmed() {
    const FlowManager& flow = FlowManager::GetInstance();
    const std::string& view = flow.GetLastActiveViewKey();
    return flow.GetLastUsedActionKey() == GameConstants::FLOW_OK &&
           (view == GameConstants::RESET_POPUP_SETTINGS || view == GameConstants::RESET_POPUP_PAYOFF);
}

// Takes no arguments, as does Confirm, so that both can be added to a dialog's events directly.
void GenericFunctions::Close() {
    FlowManager::GetInstance().TriggerAction(GameConstants::FLOW_CLOSE);
}

void GenericFunctions::Confirm() {
    FlowManager::GetInstance().TriggerAction(GameConstants::FLOW_OK);
}

}  // namespace Vexly::Gameplay
