/*
 * Connects touch buttons and world texts to the interfaces through which an age gate uses its
 * screen. Taps go out through ButtonReleased and CloseButtonAction; texts, visibility and enabled
 * states come in through the setters. Parts that content leaves out are null and are skipped.
 */
#include "ads/legacygates/LegacyAgeGateUi.h"

namespace Vexly::AgeGates::Legacy::UI {

using AgeGates::UI::AgeGateBlock;

void LegacyAgeGateKeypad::SetButtons(const std::vector<ButtonRef>& buttons) {
    // Handlers of the former list go first; otherwise a button that is in both lists would type
    // twice.
    for (const auto& [button, handler] : std::exchange(_observed, {})) {
        if (button) button->ButtonFiredResponse.Remove(handler);
    }
    _uiButtons = buttons;
    for (const auto& button : _uiButtons) {
        if (!button) continue;
        // The text is fixed here, so a button with UIButtonID 7 types "7" wherever it stands in
        // the list.
        auto type = [this, id = std::to_string(button->UIButtonID)] {
            if (IsRunning()) ButtonReleased(id, "");
        };
        _observed.emplace_back(button, button->ButtonFiredResponse.Add(type, this));
    }
}

void LegacyAgeGateKeypad::SetInteractable(bool isInteractable) {
    _isInteractable = isInteractable;
    for (const auto& button : _uiButtons) {
        if (button) button->SetEnabled(isInteractable);
    }
}

void LegacyAgeGateKeypad::PressButton(int buttonId) {
    // The number is a place in the list, not a UIButtonID: 0 presses the first button, which types
    // its own ID.
    auto place = static_cast<std::size_t>(buttonId);
    if (buttonId < 0 || place >= _uiButtons.size() || !_uiButtons[place]) return;
    // A copy, because a handler may call SetButtons and replace the list during the press.
    ButtonRef button = _uiButtons[place];
    button->OnButtonDown();
    button->OnButtonUp();
    button->OnButtonFire();
}

std::string LegacyAgeGateLabels::GetText(AgeGateLabel label) const {
    auto shown = _texts.find(label);
    return shown != _texts.end() && shown->second ? shown->second->GetText() : "";
}

void LegacyAgeGateLabels::SetText(AgeGateLabel label, const std::string& text) {
    auto shown = _texts.find(label);
    if (shown == _texts.end() || !shown->second) return;
    // An empty text hides the whole object, and the next text that isn't empty brings it back.
    shown->second->GetObject().SetActive(!text.empty());
    shown->second->SetText(text);
}

void LegacyAgeGateViewUi::SetUp(const ButtonRef& closeButton, const ButtonRef& fullScreenCloseButton,
                                const Engine::Ref<Engine::SceneObject>& leavingAppDisclaimer) {
    _closeButton = closeButton;
    _fullScreenCloseButton = fullScreenCloseButton;
    _leavingAppDisclaimer = leavingAppDisclaimer;
    // Both buttons close the gate in the same way. Each call of SetUp adds handlers and removes
    // none, so call it once.
    for (const ButtonRef& button : {closeButton, fullScreenCloseButton}) {
        if (button) button->ButtonFiredResponse.Add([this] { CloseButtonAction(); }, this);
    }
}

void LegacyAgeGateViewUi::Show(AgeGateBlock block, bool isShown) {
    if (block == AgeGateBlock::CloseButton && _closeButton) _closeButton->GetObject().SetActive(isShown);
    if (block == AgeGateBlock::LeavingAppDisclaimer && _leavingAppDisclaimer)
        _leavingAppDisclaimer->SetActive(isShown);
}

void LegacyAgeGateViewUi::SetFullScreenCloseButtonEnabled(bool isEnabled) {
    if (_fullScreenCloseButton) _fullScreenCloseButton->SetEnabled(isEnabled);
}

}  // namespace Vexly::AgeGates::Legacy::UI
