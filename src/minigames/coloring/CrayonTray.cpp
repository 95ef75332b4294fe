/*
 * Turns presses on the crayons of a scrolling tray into a choice of colour. New scroll data
 * rebuilds the list of buttons, and the tray then observes them; a notice from a button that is
 * down makes it the selection. Registering has to follow the new data, because it goes over the
 * buttons gathered there.
 */
#include "minigames/coloring/CrayonTray.h"

#include "core/debugging/Devevid.h"
#include "engine/base/Random.h"

namespace Vexly::Gameplay {

using UI::Components::ButtonComponentState;

void CrayonTray::Fields(Engine::FieldVisitor& f) {
    SubjectObserver::Fields(f);
    f("m_ScrollItemController", m_ScrollItemController);
    f("m_CrayonToolAnchor", m_CrayonToolAnchor);
}

void CrayonTray::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    UnregisterButtons();
}

void CrayonTray::SetScrollData(ColoringScrollData& data) {
    if (!m_ScrollItemController) return;
    m_ScrollItemController->SetScrollData(&data);
    m_Buttons.clear();
    for (CrayonTrayButton* button : m_ScrollItemController->GetObject().GetAllBelow<CrayonTrayButton>())
        m_Buttons.emplace_back(button);
}

void CrayonTray::RegisterButtons() {
    for (const auto& button : m_Buttons) button->RegisterObserver(*this);
}

void CrayonTray::UnregisterButtons() {
    for (const auto& button : m_Buttons) {
        // This also runs while the tray is being destroyed, when a reference may already be empty.
        if (button) button->UnregisterObserver(*this);
    }
}

void CrayonTray::OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) {
    SubjectObserver::OnNotify(subject, args);
    auto* button = dynamic_cast<CrayonTrayButton*>(&subject);
    if (button && button->IsDown(subject, args)) SetSelection(button);
}

void CrayonTray::SetSelection(CrayonTrayButton* button) {
    if (!button) return Debugging::Devevid::LogError("CrayonTray", GetName() + ": CrayonTrayButton is null.");
    m_CurrentCrayonButtonSelected = button;
    // The selection is stored first, because this call compares the buttons with it: when the
    // second of three is chosen, the first and third are shown and the second is hidden.
    SetButtonTrayPosition(false);
    OnColorSelected(button->GetColor());
}

void CrayonTray::SetButtonTrayPosition(bool noneSelected) {
    for (const auto& button : m_Buttons)
        button->GetObject().SetActive(noneSelected || button != m_CurrentCrayonButtonSelected);
}

void CrayonTray::ChooseRandomTrayItem() {
    // An empty tray keeps its selection, and no index is drawn from an empty range.
    if (!m_Buttons.empty()) SetSelection(m_Buttons[Engine::Random::Index(m_Buttons.size())].Get());
}

}  // namespace Vexly::Gameplay
