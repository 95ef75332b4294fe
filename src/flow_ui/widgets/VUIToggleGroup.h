#pragma once

#include "engine/canvas/CanvasToggle.h"

namespace Vexly::UI {

/// Tells which of its toggles is the one that is on.
class VUIToggleGroup : public Engine::CanvasToggleGroup {
public:
    /// None when all are off.
    Engine::Event<Engine::CanvasToggle*> ActiveToggleChanged;

    /// The toggle must name this group, too.
    void AddToggle(Engine::CanvasToggle* toggle);
    void RemoveToggle(Engine::CanvasToggle* toggle);

private:
    void OnToggleChanged(bool value);

    std::vector<Engine::Ref<Engine::CanvasToggle>> _toggles;
    Engine::Ref<Engine::CanvasToggle> _selectedToggle;
};

}  // namespace Vexly::UI
