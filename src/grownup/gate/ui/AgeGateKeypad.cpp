/*
 * Turns taps on the keypad's buttons into the signals of IAgeGateKeypad: a value for a key, and
 * plain notices for OK and for clearing the input. It listens only while the component is enabled.
 * Any button reference may be empty, and each use checks for that.
 */
#include "grownup/gate/ui/AgeGateKeypad.h"

#include "flow_ui/widgets/VUIEventSystem.h"

namespace Vexly::AgeGates::UI {

void AgeGateKeypad::Fields(Engine::FieldVisitor& f) {
    f("_buttons", _buttons);
    f("_buttonDigitTexts", _buttonDigitTexts);
    f("_resetInputButton", _resetInputButton);
    f("_okButton", _okButton);
}

// OnDisabled must mirror this, button by button, or a keypad that is off would still be called.
void AgeGateKeypad::OnEnabled() {
    for (const ButtonRef& button : _buttons) {
        if (button) button->Released.Add(this, &AgeGateKeypad::OnKeyReleased);
    }
    if (_okButton) _okButton->Released.Add(this, &AgeGateKeypad::OnOkReleased);
    if (_resetInputButton) _resetInputButton->Released.Add(this, &AgeGateKeypad::OnResetInputReleased);
}

void AgeGateKeypad::OnDisabled() {
    for (const ButtonRef& button : _buttons) {
        if (button) button->Released.Remove(this, &AgeGateKeypad::OnKeyReleased);
    }
    if (_okButton) _okButton->Released.Remove(this, &AgeGateKeypad::OnOkReleased);
    if (_resetInputButton) _resetInputButton->Released.Remove(this, &AgeGateKeypad::OnResetInputReleased);
}

void AgeGateKeypad::OnKeyReleased(IVUIButton& button) {
    // The cast to a reference throws on a mismatch, but this handler is only added to buttons held
    // as VUIButton.
    const VUIText* text = dynamic_cast<VUIButton&>(button).GetText();
    const std::string caption = text ? text->GetValue() : "";
    // A numbered key sends its number and, second, its caption, so key 7 sends "7" even if it
    // shows another script's digit. A picture button sends its caption as the value, which is how
    // a tapped shape names itself.
    if (const auto* key = dynamic_cast<AgeGateKeypadButton*>(&button))
        ButtonReleased(std::to_string(key->ButtonNumber), caption);
    else
        ButtonReleased(caption, "");
}

void AgeGateKeypad::SetInteractable(bool isInteractable) {
    // Remembered apart from the buttons, so IsInteractable tells the last request even where
    // buttons are missing.
    _isInteractable = isInteractable;
    for (const ButtonRef& button : _buttons) {
        if (button) button->SetInteractable(isInteractable);
    }
    for (const ButtonRef& button : {_okButton, _resetInputButton}) {
        if (button) button->SetInteractable(isInteractable);
    }
}

void AgeGateKeypad::SetOkButtonEnabled(bool isEnabled) {
    // Takes the whole button off the screen, unlike SetInteractable, which leaves it there.
    if (_okButton) _okButton->GetObject().SetActive(isEnabled);
}

void AgeGateKeypad::SetResetInputButtonEnabled(bool isEnabled) {
    if (_resetInputButton) _resetInputButton->GetObject().SetActive(isEnabled);
}

void AgeGateKeypad::PressButton(int buttonId) {
    auto index = static_cast<std::size_t>(buttonId);
    // The id is a place in _buttons, not a ButtonNumber: 0 presses the first button in the list,
    // whatever digit it types.
    if (buttonId < 0 || index >= _buttons.size() || !_buttons[index]) return;
    VUIButton& button = *_buttons[index];
    Vexly::UI::VUIEventSystem::SetSelectedSceneNode(&button.GetObject());
    // Going through the pointer's steps in their natural order, rather than calling OnKeyReleased,
    // lets the button itself react as it does to a tap.
    button.OnPointerEnter({});
    button.OnPointerDown({});
    button.OnPointerUp({});
}

}  // namespace Vexly::AgeGates::UI
