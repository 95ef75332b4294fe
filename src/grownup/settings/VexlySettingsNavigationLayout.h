#pragma once

#include "flow_ui/navigation/NavigationLayout.h"

namespace Vexly::Settings::Navigation {

/// Lets the direction keys walk from row to row, whichever are shown and open.
class VexlySettingsNavigationLayout : public UI::Navigation::NavigationLayout {
public:
    using NavigationGroup = UI::Navigation::NavigationGroup;

    void Fields(Engine::FieldVisitor& f) override;
    void Initialize(CanvasElementEvents& canvasElementEvents) override;
    void UpdateNavigationLinks() override;

private:
    void Link(const NavigationGroup& group, const NavigationGroup* above, const NavigationGroup* below);

    /// Neighbours in this list are linked.
    std::vector<Engine::Ref<NavigationGroup>> _navigationGroups;
    Engine::Ref<Engine::Selectable> _leftNavigationSelectable;
    Engine::Ref<Engine::Selectable> _rightNavigationSelectable;
};

}  // namespace Vexly::Settings::Navigation
