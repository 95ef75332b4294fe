#pragma once

#include "core/utilities/Timer.h"
#include "crosspromo/drawer/CrossPromoController.h"
#include "touch_ui/layout/RepositionToResizeCam.h"
#include "touch_ui/panels/UIPanel.h"
#include "touch_ui/text/BoundedText.h"

namespace Vexly::CrossPromo {

/// What is seen of the drawer: a tray that slides in from an edge of the screen, and a handle on its inner
/// side, which stays when the tray is closed.
class CrossPromoUI : public Engine::Component {
public:
    /// The tray begins to open, or to close.
    Engine::Event<> TrayOpened;
    Engine::Event<> TrayClosed;
    /// Whether it can be seen at all from now on, and whether that came at once.
    Engine::Event<bool, bool> VisibilityChanged;
    Engine::Event<float> TrayScaleChange;
    Engine::Event<> TrayButtonFired;
    Engine::Event<> HideButtonFired;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override { m_TimeSpentInView.Update(); }

    void Configure(CrossPromoConfiguration& configuration);
    void SetToAnchor(eScreenPosition screenPosition);

    void Show();
    void Hide(bool hideImmediately, bool hideTrayButton, bool trayHasContent);
    bool IsVisible() const { return m_IsVisible; }
    void SetVisible(bool isVisible, bool instant);

private:
    using Panel = Engine::Ref<UI::Components::UIPanel>;
    using Anchor = Engine::Ref<UI::Components::RepositionToResizeCam>;
    using Object = Engine::Ref<Engine::SceneObject>;
    using Button = Engine::Ref<UI::Components::UIButton>;

    void SetupBackground() const;
    void UpdateSlideTime() const;
    void UpdateTrayScale();
    void KeepAtEdge() const;
    void UpdateAdvertisementText();
    void UpdateTrayButton();
    void SetCloseButtonVisible(bool isVisible);
    void HideStrips(bool immediately);
    void OnPanelAnimationComplete(bool isHidden);
    void OnTimerDone();
    bool CanClose() const;

    Engine::Ref<CrossPromoController> m_Controller;
    Engine::Ref<CrossPromoConfiguration> m_Configuration;

    Engine::Ref<Engine::Renderer> m_Background;
    std::vector<Engine::Ref<Engine::Renderer>> m_DarkenedBackgrounds;
    Engine::Ref<UI::Components::Text::LocalizedText> m_AdvertisementText;
    Engine::Ref<Engine::Renderer> m_AdvertisementTextBackground;
    /// Moves from edge to edge, and grows with the screen.
    Object m_Root;
    Object m_TopScreenAnchor;
    Object m_BottomScreenAnchor;
    /// Keeps fingers from what lies behind.
    Object m_TouchBlocker;
    Panel m_Panel;
    Panel m_TopPanel;
    Panel m_BottomPanel;
    /// As wide as the screen, whatever the size of the tray.
    Object m_ScrollLimitParent;
    Anchor m_TrayButtonParent;
    Anchor m_AdvertisementTextResize;
    Anchor m_HideButtonResize;
    Engine::Vector3 m_AdTextWithButtonPosition{-735, 65.95f, -2};
    Engine::Vector3 m_AdTextNoButtonPosition{-823.5f, 65.95f, -2};
    Object m_HideButtonAnchor;
    /// Seen while the tray is.
    Object m_HideOffscreenAnchor;
    // The handle's two looks on both sides of the tray: to close it, and to open it.

    Button m_TopShowTrayButton;
    Button m_TopHideTrayButton;
    Button m_BottomShowTrayButton;
    Button m_BottomHideTrayButton;
    Button m_HideButtonTop;
    Button m_HideButtonBottom;

    eScreenPosition m_CurrentPosition = eScreenPosition::BOTTOM;
    float m_InverseTrayScaler = 1;
    bool m_IsVisible = true;
    Utilities::Timer m_TimeSpentInView{1};
    int m_TotalTimeSpent = 0;
};

}  // namespace Vexly::CrossPromo
