/*
 * Links the controls of several groups into one path for moving the focus. When a section opens or
 * closes, UpdateNavigationLinks lets each visible group link its own controls, and Link then joins
 * the open ends to the neighbouring groups. The order of _navigationGroups is taken as their order
 * from top to bottom.
 */
#include "grownup/settings/VexlySettingsNavigationLayout.h"

#include "flow_ui/sections/VUIExpandableLayoutElement.h"

namespace Vexly::Settings::Navigation {

void VexlySettingsNavigationLayout::Fields(Engine::FieldVisitor& f) {
    f("_navigationGroups", _navigationGroups);
    f("_leftNavigationSelectable", _leftNavigationSelectable);
    f("_rightNavigationSelectable", _rightNavigationSelectable);
}

void VexlySettingsNavigationLayout::Initialize(CanvasElementEvents& canvasElementEvents) {
    NavigationLayout::Initialize(canvasElementEvents);
    for (auto* element : GetObject().GetAllBelow<UI::VUIExpandableLayoutElement>()) {
        element->Opened.AddOnce(this, &VexlySettingsNavigationLayout::UpdateNavigationLinks);
        element->Closed.AddOnce(this, &VexlySettingsNavigationLayout::UpdateNavigationLinks);
    }
}

void VexlySettingsNavigationLayout::UpdateNavigationLinks() {
    std::vector<NavigationGroup*> groups;
    for (const auto& group : _navigationGroups) {
        // Hidden groups are left out before neighbours are chosen: if the second of three is
        // hidden, the first leads down to the third.
        if (group && group->GetObject().IsActiveInScene()) groups.push_back(group.Get());
    }
    // Every group links itself before Link runs, since Link fills only empty directions.
    for (NavigationGroup* group : groups) group->UpdateNavigationLinks();
    for (std::size_t i = 0; i < groups.size(); ++i)
        Link(*groups[i], i > 0 ? groups[i - 1] : nullptr, i + 1 < groups.size() ? groups[i + 1] : nullptr);
}

/// Only the ways that lead nowhere within the group.
void VexlySettingsNavigationLayout::Link(const NavigationGroup& group, const NavigationGroup* above,
                                         const NavigationGroup* below) {
    for (const auto& control : group.GetSelectables()) {
        if (!control) continue;
        Engine::Navigation links = control->GetNavigation();
        // In the first group above is null, so an empty Up stays empty.
        if (!links.Up && above) links.Up = above->FindNearest(*control);
        if (!links.Down && below) links.Down = below->FindNearest(*control);
        if (!links.Left) links.Left = _leftNavigationSelectable;
        if (!links.Right) links.Right = _rightNavigationSelectable;
        control->SetNavigation(links);
    }
}

}  // namespace Vexly::Settings::Navigation
