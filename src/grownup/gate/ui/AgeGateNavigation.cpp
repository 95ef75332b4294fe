/*
 * Connects the buttons for the direction keys and picks the one where they begin. On each update
 * the visible groups first link their own buttons, and then the close button is joined to them
 * from above. Hidden groups are skipped, so the keys can't lead into a keypad that isn't shown.
 */
#include "grownup/gate/ui/AgeGateNavigation.h"

namespace Vexly::AgeGates {

void AgeGateNavigationLayout::Fields(Engine::FieldVisitor& f) {
    f("_navigationGroups", _navigationGroups);
    f("_closeButton", _closeButton);
}

void AgeGateNavigationLayout::OnFirstFrame() {
    // Without CanvasElementEvents on the same object the layout isn't initialized here.
    if (auto* events = GetObject().Get<CanvasElementEvents>()) Initialize(*events);
}

void AgeGateNavigationLayout::UpdateNavigationLinks() {
    for (const auto& group : _navigationGroups) {
        if (!group || !group->GetObject().IsActiveInScene()) continue;
        // Must come before LinkCloseButton, which recognizes the top row by its missing upward
        // links.
        group->UpdateNavigationLinks();
        if (_closeButton) LinkCloseButton(*group);
    }
}

void AgeGateNavigationLayout::LinkCloseButton(const NavigationGroup& group) const {
    Engine::Navigation navigation = _closeButton->GetNavigation();
    navigation.Mode = Engine::NavigationMode::Explicit;
    // Down holds a single target, so with several visible groups the last one in the list decides
    // it.
    navigation.Down = group.FindNearest(*_closeButton);
    _closeButton->SetNavigation(navigation);
    for (const auto& button : group.GetSelectables()) {
        // A button that already has something above it keeps that link; only those with nothing
        // above lead to the close button.
        if (!button || button->GetNavigation().Up) continue;
        // Starting from the button's own navigation keeps its other three directions.
        navigation = button->GetNavigation();
        navigation.Up = _closeButton;
        button->SetNavigation(navigation);
    }
}

void Initialization::AgeGateEventSystemInitializer::Fields(Engine::FieldVisitor& f) {
    f("_eventSystem", _eventSystem);
    f("_defaultFirstSelected", _defaultFirstSelected);
    f("_shapeGateFirstSelected", _shapeGateFirstSelected);
}

void Initialization::AgeGateEventSystemInitializer::Initialize(AgeGateChallengeType type) {
    if (!_eventSystem) return;
    const auto& first = type == AgeGateChallengeType::Shape ? _shapeGateFirstSelected : _defaultFirstSelected;
    _eventSystem->SetFirstSelected(first.Get());
    // With no object to select, the current selection is left as it is, though the first one has
    // been set to none.
    if (first) _eventSystem->SetSelected(first.Get());
}

}  // namespace Vexly::AgeGates
