#pragma once

#include "engine/canvas/Selectable.h"

namespace Engine {

enum class SliderDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom };
constexpr auto EnumNames(SliderDirection) {
    using enum SliderDirection;
    return std::to_array<EnumName<SliderDirection>>({{LeftToRight, "LeftToRight"},
                                                     {RightToLeft, "RightToLeft"},
                                                     {BottomToTop, "BottomToTop"},
                                                     {TopToBottom, "TopToBottom"}});
}

/// Chooses a number from 0 to 1, or within another range. Its handle is dragged along the rectangle around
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
    Axis GetAxis() const;
    /// The value grows against the axis: to the left, or downwards.
    bool IsReversed() const;
    /// Within the range, and whole where only such numbers count.
    float Fit(float value) const;
    void Follow(const PointerEvent& event);
    void Show();

    float _value = 0;
    float _minValue = 0;
    float _maxValue = 1;
    bool _hasWholeNumbers = false;
    SliderDirection _direction = SliderDirection::LeftToRight;
    Ref<Rectangle> _handle;
    Ref<Rectangle> _fill;
};

}  // namespace Engine
