/*
 * Collects the controls below the object and links each to its nearest neighbour in four
 * directions. The stored list, refreshed on creation and before each linking, serves FindNearest
 * and GetSelectables; controls added later are absent from it until the next refresh.
 */
#include "flow_ui/navigation/NavigationGroup.h"

namespace Vexly::UI::Navigation {

using Engine::Selectable;
using Engine::SelectableDirection;

Selectable* NavigationGroup::FindNearest(const Selectable& from) const {
    std::vector<Selectable*> controls;
    for (const auto& control : _selectables) controls.push_back(control.Get());
    return Engine::SelectableExtensions::FindNearestSelectable(from, controls);
}

void NavigationGroup::UpdateChildSelectables() {
    auto found = GetObject().GetAllBelow<Selectable>(Engine::Inactive::Included);
    _selectables.assign(found.begin(), found.end());
}

void NavigationGroup::UpdateNavigationLinks() {
    UpdateChildSelectables();
    auto controls = GetObject().GetAllBelow<Selectable>(Engine::Inactive::Included);
    for (Selectable* control : controls) {
        // Skipped as a starting point only: it stays among the candidates that others may link to.
        if (control->GetNavigation().Mode == Engine::NavigationMode::None) continue;
        auto find = [&](SelectableDirection direction) {
            return Engine::SelectableExtensions::FindNearestSelectable(*control, controls, direction);
        };
        // Replaces the whole navigation, so links set by other code are lost and must be set again
        // after this call.
        control->SetNavigation({Engine::NavigationMode::Explicit, find(SelectableDirection::Up),
                                find(SelectableDirection::Down), find(SelectableDirection::Left),
                                find(SelectableDirection::Right)});
    }
}

}  // namespace Vexly::UI::Navigation
