#include "game/menu/InGameHomeButton.h"

#include "ads/helper/AdvertisementHelper.h"
#include "engine/platform/Input.h"
#include "flow_ui/flow/FlowManager.h"
#include "game/animals/GameConstants.h"
#include "game/animals/Telemetry.h"
#include "game/sequence/MinigameView.h"

namespace Vexly::Gameplay {

using Flow::FlowManager;

void InGameHomeButton::OnCreated() {
    UIButton::OnCreated();
    m_CanExitTimer.Start();
}

void InGameHomeButton::OnButtonFire() {
    UIButton::OnButtonFire();
    Telemetry::Game_Home();
    Advertising::Helpers::AdvertisementHelper::PreloadAdvertisement("HomeButton");
    GameplayController::GetInstance().QuitGamePlay();
}

void InGameHomeButton::SetEnabled(bool isEnabled) {
    UIButton::SetEnabled(isEnabled);
    GetObject().SetActive(isEnabled);
}

/// Not while screens change or a dialog lies over the minigame.
bool InGameHomeButton::CanQuitByKey() const {
    if (m_CanExitTimer.GetTimeLeft() != 0 || FlowManager::GetInstance().IsBusy()) return false;
    const auto* view = dynamic_cast<MinigameView*>(FlowManager::GetInstance().GetCurrentView());
    return view && view->GetName() != GameConstants::FUN_FACTS_VIEW_NAME;
}

void InGameHomeButton::OnFrame() {
    // The globe would answer the end of a press that has led to it already.
    if (Engine::Input::WentUp(Engine::Key::Back) && CanQuitByKey())
        GameplayController::GetInstance().QuitGamePlay();
    m_CanExitTimer.Update();
}

}  // namespace Vexly::Gameplay
