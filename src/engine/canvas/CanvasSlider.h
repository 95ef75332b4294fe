#pragma once

#include "engine/canvas/Selectable.h"

namespace Engine {

/// Chooses a number from 0 at the left to 1 at the right. Its handle is dragged along the rectangle around
/// the handle; keys move it, too.
class CanvasSlider : public Selectable, public DragTarget {
public:
    /// Raised when code changes it, too.
    Event<float> ValueChanged;

    void Fields(FieldVisitor& f) override;
    void OnEnabled() override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnMove(SelectableDirection direction) override;
    void OnDrag(const PointerEvent& event) override { Follow(event); }

    float GetValue() const { return _value; }
    void SetValue(float value);

private:
    void Follow(const PointerEvent& event);
    void Show();

    float _value = 0;
    Ref<Rectangle> _handle;
    Ref<Rectangle> _fill;
};

}  // namespace Engine
