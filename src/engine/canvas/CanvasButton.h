#pragma once

#include "engine/canvas/Selectable.h"
#include "engine/objects/ControlEvent.h"

namespace Engine {

class CanvasButton : public Selectable {
public:
    Event<> Clicked;

    void Fields(FieldVisitor& f) override;
    void OnPointerClick(const PointerEvent& event) override;
    void OnSubmit() override;

private:
    void Click();

    /// What content binds to a click, after the handlers above.
    ControlEvent _calls;
};

}  // namespace Engine
