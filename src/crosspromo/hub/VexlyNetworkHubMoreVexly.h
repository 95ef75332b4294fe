#pragma once

#include "core/utilities/Timer.h"
#include "crosspromo/hub/HubWidgets.h"
#include "crosspromo/hub/MoreVexlyView.h"
#include "engine/canvas/CanvasGroup.h"
#include "flow_ui/widgets/VUIEventSystem.h"

namespace Vexly::VexlyNetwork::Hub::Services {

/// The hub on the screen: a popup over whatever the game shows, for one advertisement. It is no screen of the
/// flow, so it takes the back key and keeps fingers away from the game by itself.
class VexlyNetworkHubMoreVexly : public Engine::Component {
public:
    static constexpr const char* HUB_CAMERA_NAME = "HubCamera";

    // Each at most once.

    Engine::Event<> OnAdCacheSucceeded;
    Engine::Event<> OnAdCacheFailed;
    Engine::Event<> OnAdDisplayed;
    Engine::Event<> OnAdDismissed;
    Engine::Event<const IconMetadata&> OnDownloadTapped;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnDestroyed() override;
    void OnFrame() override;
    void OnAppPaused(bool isPaused) override;

    /// Builds the sections, which bring what they need.
    void CacheAd(const CachedAdPtr& ad);
    bool IsReady() const { return !_sections.empty() && _waitingSections == 0; }
    void Show();
    bool IsShowing() const { return _isShowing; }
    /// Gives the game back what the popup took. Nothing happens unless it is showing.
    void OnClosePressed();

    void SetTouchable(bool isTouchable);
    Engine::Camera& GetHubCamera() const { return *_camera; }
    /// Out of sight, it leaves the screen to the game's own cameras.
    void SetVisible(bool isVisible);

private:
    MoreVexlyView* LoadSection(const std::string& name) const;
    void CacheSucceeded();
    void CacheFailed();

    void SetupCamera();
    void LayOutSections();
    void HideCloseButton(int seconds);
    void ShowCloseButton();
    void TurnOffOtherCameras();
    void TurnOnOtherCameras();
    void OnBackButtonPressed();
    void OnInternetStatusChanged(bool isReachable);

    Engine::Ref<Engine::SceneObject> _layoutContainer;
    Engine::Ref<UI::VUIEventSystem> _eventSystem;
    Engine::Ref<Engine::CanvasGroup> _canvasGroup;
    Engine::Ref<UI::VUIButton> _closeButton;
    Engine::Ref<UIImageAlpha> _closeButtonImageAlpha;
    Engine::Ref<Engine::Camera> _camera;
    Engine::Ref<UIMoreVexlyHeader> _header;
    Engine::Ref<UI::VUIImage> _blurbHeader;
    Engine::Ref<UILocalizedAdText> _adText;

    std::vector<Engine::Ref<MoreVexlyView>> _sections;
    std::size_t _waitingSections = 0;
    /// Nothing else is to be drawn, as during a film.
    bool _coversScreen = false;
    std::vector<Engine::Ref<Engine::Camera>> _disabledCameras;
    Vexly::Utilities::Timer _closeButtonTimer;
    Vexly::Utilities::Timer _skipTimeTracker{30};
    bool _isShowing = false;
    bool _didHandleFocusChange = true;
};

}  // namespace Vexly::VexlyNetwork::Hub::Services
