/*
 * Observes its toggle buttons and, when one fires, sets the whole group before telling its own
 * observers, who thus find the buttons already switched.
 */
#include "touch_ui/buttons/ToggleButtonGroup.h"

namespace Vexly::UI::Components {

void ToggleButtonGroup::Fields(Engine::FieldVisitor& f) {
    f("ToggleButtons", ToggleButtons);
    f("Priority", Priority);
}

void ToggleButtonGroup::OnFirstFrame() {
    for (const auto& button : ToggleButtons) {
        // Buttons put in the list after the first frame aren't registered here.
        if (button) button->RegisterObserver(*this);
    }
}

void ToggleButtonGroup::OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) {
    auto* button = dynamic_cast<UIToggleButton*>(&subject);
    auto state = args.As<ButtonComponentState>();
    if (!button || !state || *state != ButtonComponentState::ButtonFire) return;
    SetActiveButton(button->UIButtonID);
    NotifyObservers(button->UIButtonID);
}

void ToggleButtonGroup::SetActiveButton(int btnId) {
    for (const auto& button : ToggleButtons) {
        // The ID decides: an unknown one turns each button off.
        if (button) button->SetButtonOn(button->UIButtonID == btnId);
    }
}

}  // namespace Vexly::UI::Components
