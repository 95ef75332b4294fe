#include "flow_ui/flow/LoadingScreen.h"

#include <utility>

#include "engine/base/Try.h"
#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Flow {

void LoadingScreen::Fields(Engine::FieldVisitor& f) {
    f("_destroyOnHidden", _destroyOnHidden);
    f("DeactivateAfterLoading", _deactivateAfterLoading);
}

void LoadingScreen::Show(const Callback& show, const Engine::TablePtr& flowParameters) {
    ShowDelegate.Add(show);
    _flowParameters = flowParameters;
    GetObject().SetActive(true);
    SetIsBusy(true);
    StartShowSequence();
}

void LoadingScreen::Hide(const Callback& hide) {
    HideDelegate.Add(hide);
    SetIsBusy(true);
    StartHideSequence();
}

void LoadingScreen::OnShown() {
    SetIsBusy(false);
    Engine::Try("What waits for the loading screen", std::exchange(ShowDelegate, {}));
}

void LoadingScreen::OnHidden() {
    Engine::Try("What waits for the end of the loading screen", std::exchange(HideDelegate, {}));
    SetIsBusy(false);
    if (_deactivateAfterLoading) GetObject().SetActive(false);
    if (_destroyOnHidden) Engine::Destroy(GetObject());
}

}  // namespace Vexly::Flow
