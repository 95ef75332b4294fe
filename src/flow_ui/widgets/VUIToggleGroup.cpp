/*
 * Watches the toggles it was given and announces when the first active one becomes another.
 */
#include "flow_ui/widgets/VUIToggleGroup.h"

#include <algorithm>

namespace Vexly::UI {

using Engine::CanvasToggle;

void VUIToggleGroup::AddToggle(CanvasToggle* toggle) {
    // A second entry would subscribe the handler twice.
    if (!toggle || std::ranges::count(_toggles, toggle, &Engine::Ref<CanvasToggle>::Get) > 0) return;
    Register(*toggle);
    toggle->ValueChanged.Add(this, &VUIToggleGroup::OnToggleChanged);
    _toggles.emplace_back(toggle);
}

void VUIToggleGroup::RemoveToggle(CanvasToggle* toggle) {
    auto isWanted = [=](const Engine::Ref<CanvasToggle>& other) { return other == toggle; };
    // Erasing comes first: a count of 0 means the toggle was not added here, so there is nothing
    // to unregister.
    if (!toggle || std::erase_if(_toggles, isWanted) == 0) return;
    Unregister(*toggle);
    toggle->ValueChanged.Remove(this, &VUIToggleGroup::OnToggleChanged);
}

void VUIToggleGroup::OnToggleChanged(bool) {
    auto active = GetActiveToggles();
    CanvasToggle* first = active.empty() ? nullptr : active.front();
    if (_selectedToggle == first) return;
    // Stored before the event, so that a listener which changes a toggle meets the new state here.
    _selectedToggle = first;
    ActiveToggleChanged(first);
}

}  // namespace Vexly::UI
