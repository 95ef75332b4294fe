/*
 * Declares the keypad that the gate's questions share and the button that types a fixed digit. The
 * buttons belong to the scene and are only referred to here, with the references supplied through
 * Fields. Callers steer the keypad through the interface's setters and hear of taps through its
 * signals, while the getters let them inspect its state.
 */
#pragma once

#include "flow_ui/widgets/VUIButton.h"
#include "grownup/gate/ui/IAgeGateUi.h"

namespace Vexly::AgeGates::UI {

using Vexly::UI::VUIButton;
using Vexly::UI::VUIText;

/// Types a digit, whatever its caption shows. Any other button types its caption.
class AgeGateKeypadButton : public VUIButton {
public:
    // Independent of the button's place in the keypad's list, which is what PressButton counts by.
    int ButtonNumber = 0;

    // The base class must be visited too, or the button's own settings would be skipped.
    void Fields(Engine::FieldVisitor& f) override {
        VUIButton::Fields(f);
        f("ButtonNumber", ButtonNumber);
    }
};

class AgeGateKeypad : public Engine::Component, public IAgeGateKeypad {
public:
    using ButtonRef = Engine::Ref<VUIButton>;

    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;

    const std::vector<ButtonRef>& GetButtons() const { return _buttons; }
    /// From 0 to 9.
    const std::vector<Engine::Ref<VUIText>>& GetButtonDigitTexts() const { return _buttonDigitTexts; }

    void SetInteractable(bool isInteractable) override;
    void SetOkButtonEnabled(bool isEnabled) override;
    void SetResetInputButtonEnabled(bool isEnabled) override;
    bool IsInteractable() const { return _isInteractable; }
    // Enabled means shown here, not interactable; a keypad without the button answers false.
    bool IsOkButtonEnabled() const { return _okButton && _okButton->GetObject().IsActive(); }
    bool IsResetInputButtonEnabled() const {
        return _resetInputButton && _resetInputButton->GetObject().IsActive();
    }
    /// As a tap would. A number that no button has does nothing.
    void PressButton(int buttonId);

private:
    using IVUIButton = Vexly::UI::Interfaces::IVUIButton;

    void OnKeyReleased(IVUIButton& button);
    void OnOkReleased(IVUIButton&) { OkButtonReleased(); }
    void OnResetInputReleased(IVUIButton&) { ResetInputButtonReleased(); }

    // Holds the keys that send a value. OK and the clearing button are kept apart because they
    // send none, so PressButton can't reach them.
    std::vector<ButtonRef> _buttons;
    std::vector<Engine::Ref<VUIText>> _buttonDigitTexts;
    ButtonRef _resetInputButton;
    ButtonRef _okButton;
    // Changed only by SetInteractable; the buttons' own state isn't read back.
    bool _isInteractable = true;
};

}  // namespace Vexly::AgeGates::UI
