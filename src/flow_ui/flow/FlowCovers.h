#pragma once

#include "flow_ui/flow/LoadingScreen.h"

namespace Engine {
class SceneObject;
}

namespace Vexly::Flow {

/// What the flow lays over the views: a loading screen over all of them, and an overlay behind popups. Each
/// is made from its template when it is first needed; without a template there is none.
class FlowCovers {
public:
    /// The covers stand below `parent`.
    explicit FlowCovers(Engine::SceneObject& parent) : _parent(parent) {}

    LoadingScreen* GetLoadingScreen() const { return _loadingScreen.Get(); }
    /// Destroys the one before.
    void SetLoadingScreen(LoadingScreen* screen);
    void SetLoadingScreenTemplate(LoadingScreen* original) { _loadingScreenTemplate = original; }
    void SetOverlayTemplate(Engine::SceneObject* original) { _overlayTemplate = original; }

    /// Makes the first loading screen before it is needed, so that it comes without delay.
    void PrepareLoadingScreen();
    /// These end when the loading screen is fully shown, or hidden.
    Engine::Routine ShowLoadingScreen(LoadingScreen::Callback shown, Engine::TablePtr parameters,
                                      float depth);
    Engine::Routine HideLoadingScreen(LoadingScreen::Callback hidden);

    void ShowOverlay(float depth);
    void HideOverlay();

private:
    Engine::SceneObject& _parent;
    Engine::Ref<LoadingScreen> _loadingScreenTemplate;
    Engine::Ref<LoadingScreen> _loadingScreen;
    bool _wasPrepared = false;
    Engine::Ref<Engine::SceneObject> _overlayTemplate;
    Engine::Ref<Engine::SceneObject> _overlay;
};

}  // namespace Vexly::Flow
