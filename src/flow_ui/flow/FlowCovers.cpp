/*
 * Makes, shows and hides the loading screen and the overlay, both placed below one parent. The two
 * routines start the screen's own sequence and then wait, frame by frame, until it is no longer
 * busy or no longer there.
 */
#include "flow_ui/flow/FlowCovers.h"

#include <utility>

#include "core/debugging/Devevid.h"
#include "engine/content/Resources.h"
#include "engine/content/SceneLoader.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Flow {

void FlowCovers::SetLoadingScreen(LoadingScreen* screen) {
    if (_loadingScreen && _loadingScreen != screen) {
        Debugging::Devevid::LogWarning(
            "FlowManager", "Tried to set a new loading screen while the previous was not destroyed");
        Engine::Destroy(_loadingScreen->GetObject());
    }
    _loadingScreen = screen;
}

void FlowCovers::PrepareLoadingScreen() {
    // The flag is set last, so a call without a template doesn't use up the one preparation.
    // Showing a screen sets it as well, so nothing is prepared after that.
    if (_loadingScreen || !_loadingScreenTemplate || std::exchange(_wasPrepared, true)) return;
    _loadingScreen = Engine::Instantiate(*_loadingScreenTemplate, &_parent);
    Engine::SceneLoader::Prepare({&_loadingScreen->GetObject()});
    _loadingScreen->GetObject().SetActive(false);
}

Engine::Routine FlowCovers::ShowLoadingScreen(LoadingScreen::Callback shown, Engine::TablePtr parameters,
                                              float depth) {
    _wasPrepared = true;
    if (!_loadingScreen && _loadingScreenTemplate)
        _loadingScreen = Engine::Instantiate(*_loadingScreenTemplate, &_parent);
    if (!_loadingScreen) co_return;
    // A screen from SetLoadingScreen may stand elsewhere, and the depth below is relative to the
    // parent.
    _loadingScreen->GetObject().SetParent(&_parent);
    _loadingScreen->GetTransform().SetLocalPosition({0, 0, depth});
    _loadingScreen->Show(shown, parameters);
    while (_loadingScreen && _loadingScreen->IsBusy()) co_await Engine::NextFrame{};
}

Engine::Routine FlowCovers::HideLoadingScreen(LoadingScreen::Callback hidden) {
    if (!_loadingScreen) co_return;
    // Added before Hide, so that even a hide that ends at once clears the reference. The next
    // showing then makes a new screen.
    if (_loadingScreen->IsDestroyedOnHidden())
        _loadingScreen->HideDelegate.Add([this] { _loadingScreen = nullptr; });
    _loadingScreen->Hide(hidden);
    while (_loadingScreen && _loadingScreen->IsBusy()) co_await Engine::NextFrame{};
    // A screen that stays for the next time skips this.
    if (!_loadingScreen) Engine::Resources::ReleaseUnused();
}

void FlowCovers::ShowOverlay(float depth) {
    if (!_overlay && _overlayTemplate) _overlay = Engine::Instantiate(*_overlayTemplate, &_parent);
    if (!_overlay) return;
    _overlay->GetTransform().SetLocalPosition({0, 0, depth});
    _overlay->SetActive(true);
}

void FlowCovers::HideOverlay() {
    if (_overlay) _overlay->SetActive(false);
}

}  // namespace Vexly::Flow
