#pragma once

#include "engine/base/Event.h"

namespace Vexly::UI::Interfaces {

/// What effects and screens hear from the toolkit's buttons and toggles.
class IVUIButton {
public:
    virtual ~IVUIButton() = default;

    Engine::Event<IVUIButton&> Deselected;
    Engine::Event<IVUIButton&> Pressed;
    Engine::Event<IVUIButton&> Released;
    Engine::Event<IVUIButton&> Selected;
};

}  // namespace Vexly::UI::Interfaces
