#pragma once

#include "crosspromo/apps/IconResolution.h"
#include "crosspromo/drawer/TrayItems.h"
#include "engine/base/Clock.h"
#include "touch_ui/scrolling/ScrollItemController.h"

namespace Vexly::CrossPromo {

class CrossPromoUI;

/// Decides when the drawer opens and closes, and fills it with icons.
class CrossPromoController : public Engine::Component {
public:
    enum class eState {
        HIDE_WITH_TRAY_BUTTON,
        HIDE_IMMEDIATE_WITH_TRAY_BUTTON,
        HIDE_WITHOUT_TRAY_BUTTON,
        HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON,
        SHOW
    };

    /// The drawer hides; with the codes of the apps that were tapped since it last did.
    Engine::Event<const std::vector<std::string>&> OnCrossPromoControllerCloseAction;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;

    /// Begins to download the icons.
    void Initialize(CrossPromoConfiguration& configuration);
    /// Nothing happens for a place that the configuration doesn't name.
    void Enable(const std::string& location);
    void Disable();

    bool IsActive() const { return m_CurrentLocation != nullptr; }
    /// None while the drawer isn't wanted.
    const CrossPromoLocation* GetCurrentLocation() const { return m_CurrentLocation.get(); }
    const std::string& GetCurrentLocationName() const { return m_CurrentLocationName; }
    eState GetCurrentState() const { return m_State; }
    static bool IsRunning2xResolution() { return VexlyNetwork::Hub::IconResolution::IsRunning2x(); }
    /// Also closed, behind its handle.
    bool IsHandleWanted() const;
    CrossPromoUI& GetUI() const { return *m_UI; }

private:
    /// Told by these names.
    enum class eTelemetryReason { automatic, player, startOpen };
    friend constexpr auto EnumNames(eTelemetryReason) {
        using enum eTelemetryReason;
        return std::to_array<Engine::EnumName<eTelemetryReason>>(
            {{automatic, "automatic"}, {player, "player"}, {startOpen, "startOpen"}});
    }

    void EvaluateStartState();
    void ChangeState(eState newState, bool forceChange = false);
    void Show();
    void Hide(bool hideImmediately, bool hideTrayButton);
    void Open(eTelemetryReason reason);
    void Close(eTelemetryReason reason, eState newState);
    bool HasContent() const;

    void OnTrayButtonFired();
    void OnHideButtonFired() { Close(eTelemetryReason::player, eState::HIDE_WITH_TRAY_BUTTON); }
    void OnVisibilityChanged(bool isVisible, bool instant);
    void OnTrayScaleChange(float scale);
    void OnInternetReachabilityChanged(bool isReachable);

    void ScrollByItself();
    void StopScrolling();
    void ResetScroller();

    void DownloadTextures();
    void OnDownloadComplete();
    void FollowContent(bool hadContent);
    void OnIconItemFired(const std::string& app);

    Engine::Ref<CrossPromoConfiguration> m_Configuration;
    Engine::Ref<CrossPromoUI> m_UI;
    Engine::Ref<UI::Scrollers::ScrollItemController> m_ScrollItemController;
    Engine::Ref<Engine::SceneObject> m_ScrollTouchController;
    float m_ScrollSpeed = 50;
    float m_InitialScrollItemPadding = 0;

    eState m_State = eState::HIDE_WITHOUT_TRAY_BUTTON;
    std::shared_ptr<CrossPromoLocation> m_CurrentLocation;
    std::string m_CurrentLocationName;
    /// Idle time before the next scroll.
    float m_ScrollTimer = 3;
    float m_AutoOpenTimer = 0;
    bool m_PauseAutoOpen = true;
    bool m_ResetScrollControllerUponVisible = false;

    TrayItems m_Items;
    std::vector<std::string> m_CurrentAppNamesTapped;
    eTelemetryReason m_CurrentOpenReason = eTelemetryReason::automatic;
    Engine::Clock::Instant m_TrayOpenTime;
};

}  // namespace Vexly::CrossPromo
