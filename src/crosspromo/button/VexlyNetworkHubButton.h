#pragma once

#include "crosspromo/apps/AppCycle.h"
#include "crosspromo/apps/IconResolution.h"
#include "crosspromo/button/VexlyNetworkHubButtonConfiguration.h"
#include "touch_ui/buttons/UIButton.h"
#include "touch_ui/panels/UIPanel.h"

namespace Vexly::VexlyNetwork::Hub::Button {

class VexlyNetworkHubButtonUIEffect;
class VexlyNetworkHubButtonUIPanel;

enum class eVexlyNetworkHubButtonStatus {
    UNKNOWN,
    /// At rest where it can be tapped.
    DISPLAYED,
    HIDDEN,
    WILL_DISPLAY,
    SLIDING_OUT,
    SLIDING_IN,
    ACTIVE,
    IN_ACTIVE,
    INTERNAL_ERROR,
    NO_APP_ICONS_FOUND,
    /// An effect wants the next icon now.
    SWITCH_ICON
};

/// What a routine waits for. Real time goes on while the game's time stands still.
struct Delay {
    float seconds;
    bool isRealtime;

    operator Engine::Wait() const {
        return isRealtime ? Engine::Wait(Engine::UnscaledSeconds{seconds})
                          : Engine::Wait(Engine::Seconds{seconds});
    }
};

/// The button that leads to the maker's other games, with one of their icons at a time. It slides in from its
/// panel's hidden place, and an effect tells when the next icon comes.
class VexlyNetworkHubButton : public Engine::Component {
public:
    using eStatus = eVexlyNetworkHubButtonStatus;
    using LocationEntry = VexlyNetworkHubButtonConfiguration::LocationEntry;

    Engine::Event<eStatus> StatusChanged;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    /// Before its first frame: moves in from its place as far as the entry says.
    void InitializeButton(const LocationEntry& entry);
    void ShowButton();
    /// Slides out.
    void Hide();
    void HideImmediately();

    eStatus GetCurrentStatus() const { return m_CurrentStatus; }
    void SetCurrentStatus(eStatus status);
    bool IsVisible() const { return m_IsVisible; }
    /// Fingers only reach a button that is at rest.
    void SetVisible(bool isVisible);
    UI::Components::UIButton& GetButton() const { return *m_Button; }
    /// How large icons should be, in pixels.
    static Engine::Vector3 GetButtonResolution();
    static int GetScreenScale() { return IconResolution::GetScreenScale(); }
    static Delay WaitForSeconds(float duration, bool isRealtime) { return {duration, isRealtime}; }
    /// The app whose turn it is; empty without any.
    std::string GetCurrentImage() const;

private:
    /// The next app that has an icon.
    void SetNextImageIndex();
    void SlideIn();
    bool IsSliding() const {
        return m_CurrentStatus == eStatus::SLIDING_IN || m_CurrentStatus == eStatus::SLIDING_OUT;
    }

    void RestartCycle();
    Engine::Routine WaitAndFlipImage();
    void PutOnIcon();
    void EndShowing();

    /// Lives on while buttons come and go.
    static inline AppCycle s_cycle{VexlyNetworkHubCycle::eType::NoCycle, "VexlyNetworkHubButtonAppPosition"};

    Engine::Ref<UI::Components::UIButton> m_Button;
    Engine::Ref<VexlyNetworkHubButtonUIPanel> m_Panel;
    /// On the same object.
    Engine::Ref<VexlyNetworkHubButtonUIEffect> m_Effect;
    LocationEntry m_LocationEntry;
    eStatus m_CurrentStatus = eStatus::UNKNOWN;
    bool m_IsVisible = true;
    /// The first icon has had its longer time.
    bool m_InitialWaitDone = false;
};

/// What is tapped.
class VexlyNetworkHubButtonUI : public UI::Components::UIButton {
public:
    void OnButtonFire() override;
};

enum class eSlideAxis { HORIZONTAL, VERTICAL };
constexpr auto EnumNames(eSlideAxis) {
    using enum eSlideAxis;
    return std::to_array<Engine::EnumName<eSlideAxis>>({{HORIZONTAL, "HORIZONTAL"}, {VERTICAL, "VERTICAL"}});
}

/// Slides the button, and tells it.
class VexlyNetworkHubButtonUIPanel : public UI::Components::UIPanel {
public:
    void Fields(Engine::FieldVisitor& f) override;

    /// It is shown this much nearer to the middle, and hides where it did.
    void MoveIn(Engine::Vector2 way);

    void Show(bool playSFX, bool canPause, bool useUnscaledTime) override;
    void Hide(bool playSFX, bool canPause, bool useUnscaledTime) override;
    void HideImmediate(bool stopAnimation) override;
    void InterpolationCompleteDelegate(Engine::SceneObject& panel) override;

private:
    eSlideAxis m_CustomSlideAxis = eSlideAxis::HORIZONTAL;
    Engine::Ref<VexlyNetworkHubButton> m_VexlyNetworkHubButton;
};

}  // namespace Vexly::VexlyNetwork::Hub::Button
