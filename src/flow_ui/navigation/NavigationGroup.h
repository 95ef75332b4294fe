#pragma once

#include <vector>

#include "engine/canvas/Selectable.h"

namespace Vexly::UI::Navigation {

/// Links the controls below it, so that the direction keys go where the eye expects.
class NavigationGroup : public Engine::Component {
public:
    void OnCreated() override { UpdateChildSelectables(); }

    /// Inactive ones, too.
    const std::vector<Engine::Ref<Engine::Selectable>>& GetSelectables() const { return _selectables; }
    /// None when there is nothing to go to.
    Engine::Selectable* FindNearest(const Engine::Selectable& from) const;
    void UpdateChildSelectables();
    /// Controls without navigation stay as they are.
    void UpdateNavigationLinks();

private:
    std::vector<Engine::Ref<Engine::Selectable>> _selectables;
};

}  // namespace Vexly::UI::Navigation
