#pragma once

#include "engine/text/TextMesh.h"
#include "grownup/gate/ui/IAgeGateUi.h"
#include "touch_ui/buttons/UIButton.h"

// What gates need of their screen, on screens made of touch buttons and texts in the world.
namespace Vexly::AgeGates::Legacy::UI {

using ButtonRef = Engine::Ref<Vexly::UI::Components::UIButton>;

/// Types the UIButtonID of whatever is tapped. It has no other keys.
class LegacyAgeGateKeypad : public Engine::Component, public AgeGates::UI::IAgeGateKeypad {
public:
    const std::vector<ButtonRef>& GetButtons() const { return _uiButtons; }
    void SetButtons(const std::vector<ButtonRef>& buttons);
    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool isInteractable) override;
    void SetOkButtonEnabled(bool) override {}
    void SetResetInputButtonEnabled(bool) override {}
    /// As a tap would. A number that no button has does nothing.
    void PressButton(int buttonId);

private:
    std::vector<ButtonRef> _uiButtons;
    std::vector<std::pair<ButtonRef, Engine::HandlerId>> _observed;
    bool _isInteractable = true;
};

class LegacyAgeGateLabels : public Engine::Component, public AgeGates::UI::IAgeGateLabels {
public:
    using AgeGateLabel = AgeGates::UI::AgeGateLabel;

    void Set(AgeGateLabel label, const Engine::Ref<Engine::TextMesh>& text) { _texts[label] = text; }
    /// Empty without such a label.
    std::string GetText(AgeGateLabel label) const;
    void SetText(AgeGateLabel label, const std::string& text) override;

private:
    std::map<AgeGateLabel, Engine::Ref<Engine::TextMesh>> _texts;
};

class LegacyAgeGateViewUi : public Engine::Component, public AgeGates::UI::IAgeGateViewUi {
public:
    void SetUp(const ButtonRef& closeButton, const ButtonRef& fullScreenCloseButton,
               const Engine::Ref<Engine::SceneObject>& leavingAppDisclaimer);

    void Show(AgeGates::UI::AgeGateBlock block, bool isShown) override;
    /// The button stays in sight.
    void SetFullScreenCloseButtonEnabled(bool isEnabled) override;

private:
    ButtonRef _closeButton;
    ButtonRef _fullScreenCloseButton;
    Engine::Ref<Engine::SceneObject> _leavingAppDisclaimer;
};

}  // namespace Vexly::AgeGates::Legacy::UI
