#pragma once

#include "engine/canvas/Selectable.h"

namespace Engine {

class CanvasButton : public Selectable {
public:
    Event<> Clicked;

    void OnPointerClick(const PointerEvent& event) override;
    void OnSubmit() override;
};

}  // namespace Engine
