#include "game/menu/SplashView.h"

#include "core/saving/SaveManager.h"
#include "core/utilities/DelayCall.h"
#include "flow_ui/flow/FlowManager.h"
#include "game/animals/GameConstants.h"

namespace Vexly::Gameplay {

void SplashView::Fields(Engine::FieldVisitor& f) {
    View::Fields(f);
    f("seconds", _seconds);
}

void SplashView::OnViewLoaded(const Engine::TablePtr& parameters) {
    View::OnViewLoaded(parameters);
    Saving::SaveManager::GetInstance().Save("NB_OF_LAUNCH", false);
}

void SplashView::OnViewOpened() {
    View::OnViewOpened();
    auto goOn = [] { Flow::FlowManager::GetInstance().TriggerAction(GameConstants::FLOW_GO_TO_MAIN_MENU); };
    Utilities::DelayCall::BySeconds(_seconds, goOn, this);
}

}  // namespace Vexly::Gameplay
