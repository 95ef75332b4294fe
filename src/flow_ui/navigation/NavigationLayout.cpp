/*
 * Renews the links between controls each time the canvas events report a completed layout or a
 * rebuild. Initialize stores the event source, links once and subscribes; destruction
 * unsubscribes. In a dialog, the button group links its controls first and the close button is
 * joined to them afterwards, because the group's pass overwrites their links.
 * InitializeFirstSelected works on its own and clears the selection on creation.
 */
#include "flow_ui/navigation/NavigationLayout.h"

namespace Vexly::UI::Navigation {

using Engine::Selectable;

void NavigationLayout::Initialize(CanvasElementEvents& canvasElementEvents) {
    // Unsubscribing reaches only the source stored here, so a second call with another one would
    // leave the first subscribed.
    _canvasElementEvents = canvasElementEvents;
    UpdateNavigationLinks();
    SetupCanvasElementEvents();
}

void NavigationLayout::SetupCanvasElementEvents() {
    if (!_canvasElementEvents) return;
    // The pointer names a virtual method, so the derived class's version is what runs.
    _canvasElementEvents->LayoutCompleted.Add(this, &NavigationLayout::UpdateNavigationLinks);
    _canvasElementEvents->Rebuilt.Add(this, &NavigationLayout::UpdateNavigationLinks);
}

void NavigationLayout::ClearCanvasElementEvents() {
    if (!_canvasElementEvents) return;
    _canvasElementEvents->LayoutCompleted.Remove(this, &NavigationLayout::UpdateNavigationLinks);
    _canvasElementEvents->Rebuilt.Remove(this, &NavigationLayout::UpdateNavigationLinks);
}

void DialogNavigationLayout::Fields(Engine::FieldVisitor& f) {
    f("_buttonNavigationGroup", _buttonNavigationGroup);
    f("_closeButton", _closeButton);
}

void DialogNavigationLayout::UpdateNavigationLinks() {
    if (!_buttonNavigationGroup) return;
    _buttonNavigationGroup->UpdateNavigationLinks();
    if (_closeButton && _closeButton->GetObject().IsActiveInScene()) SetCloseButtonNavigation();
}

void DialogNavigationLayout::SetCloseButtonNavigation() {
    // Changes a copy of the current navigation, so the other directions keep their links. Down
    // becomes empty if the group finds no candidate.
    Engine::Navigation navigation = _closeButton->GetNavigation();
    navigation.Mode = Engine::NavigationMode::Explicit;
    navigation.Down = _buttonNavigationGroup->FindNearest(*_closeButton);
    _closeButton->SetNavigation(navigation);
    for (const auto& button : _buttonNavigationGroup->GetSelectables()) {
        if (!button) continue;
        navigation = button->GetNavigation();
        // Replaces the upward link of every button, even one with another button above it. The
        // mode stays as it was.
        navigation.Up = _closeButton;
        button->SetNavigation(navigation);
    }
}

void InitializeFirstSelected::OnCreated() {
    auto* events = GetObject().Get<Engine::EventSystem>();
    if (!events) return;
    events->SetFirstSelected(nullptr);
    events->SetSelected(nullptr);
}

void ScrollInputModifier::Fields(Engine::FieldVisitor& f) {
    f("_scrollActionsPerSecond", _scrollActionsPerSecond);
    f("_scrollRepeatDelay", _scrollRepeatDelay);
    f("_initialActionsPerSecond", _initialActionsPerSecond);
    f("_initialRepeatDelay", _initialRepeatDelay);
    f("_eventSystem", _eventSystem);
    f("_inputModule", _inputModule);
    f("_lastSelected", _lastSelected);
}

}  // namespace Vexly::UI::Navigation
