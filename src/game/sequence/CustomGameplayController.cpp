/*
 * Adds play-time telemetry, a preloaded advertisement and a store of lasting objects to the
 * sequence control of GameplayController. The overrides for loading, quitting and completing make
 * their own reports first and then hand over to the base class, which does the opening and
 * closing. The timer that LoadMinigame starts is ended on both ways out, by quitting and by
 * completing.
 */
#include "game/sequence/CustomGameplayController.h"

#include "ads/helper/AdvertisementHelper.h"
#include "game/animals/GameConstants.h"
#include "game/animals/Telemetry.h"

namespace Vexly::Gameplay {

using namespace Engine;

CustomGameplayController::CustomGameplayController() {
    // The base class leaves this key empty and triggers it both after the last minigame and on
    // quitting.
    m_QuitActionKey = GameConstants::FLOW_GO_TO_MAIN_MENU;
}

bool CustomGameplayController::LoadMinigame(const std::string& sceneName, const std::string& sequenceID,
                                            bool resetMinigameIndex, const TablePtr& parameters) {
    Telemetry::MiniGame_Selected(sequenceID);
    Telemetry::Timer_MiniGame_AnimalName_Timer_Start(sequenceID);
    return GameplayController::LoadMinigame(sceneName, sequenceID, resetMinigameIndex, parameters);
}

void CustomGameplayController::QuitGamePlay() {
    Telemetry::Timer_MiniGame_AnimalName_Timer_End(GetCurrentSequence());
    GameplayController::QuitGamePlay();
}

void CustomGameplayController::OnAllMinigamesCompleted() {
    // On the globe nobody waits for it.
    Advertising::Helpers::AdvertisementHelper::PreloadAdvertisement("MainMenu");
    Telemetry::MiniGame_Completed(GetCurrentSequence());
    Telemetry::Timer_MiniGame_AnimalName_Timer_End(GetCurrentSequence());
    GameplayController::OnAllMinigamesCompleted();
}

void CustomGameplayController::OnAppPaused(bool isPaused) {
    if (isPaused) Telemetry::Timer_Game_Timer_End();
}

void CustomGameplayController::AddPersistentObject(const std::string& key, SceneObject& object) {
    // Initialize keeps the controller's object across scenes, and as its child this one stays too.
    object.SetParent(&GetObject());
    m_PersistentObjects.Set(key, Value::Object(Ref(object)));
}

SceneObject* CustomGameplayController::GetPersistentObject(const std::string& key) const {
    const Value* value = m_PersistentObjects.Find(key);
    return value ? value->Get<Ref<SceneObject>>().Get() : nullptr;
}

}  // namespace Vexly::Gameplay
