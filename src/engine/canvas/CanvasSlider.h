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

/// A control whose handle is dragged along the rectangle around the handle. Keys move it, too.
class TrackControl : public Selectable, public DragTarget {
public:
    /// Raised when code changes it, too.
    Event<float> ValueChanged;

    void Fields(FieldVisitor& f) override;
    void OnEnabled() override;
    void OnPointerDown(const PointerEvent& event) override;
    void OnMove(SelectableDirection direction) override;
    void OnDrag(const PointerEvent& event) override;

    /// From 0 where the track begins to 1 at its end.
    float GetValue() const { return _value; }
    void SetValue(float value);
    void SetDirection(SliderDirection direction);

protected:
    /// The share of the track that the handle fills.
    virtual float GetHandleLength() const { return 0; }

    virtual void Show();
    /// Makes a rectangle reach over part of the track.
    void Span(Rectangle& rectangle, float from, float to) const;

private:
    Axis GetAxis() const;
    bool IsReversed() const;
    std::optional<float> FindValueAt(Vector2 screenPosition) const;

    float _value = 0;
    Ref<Rectangle> _handle;
    SliderDirection _direction = SliderDirection::LeftToRight;
    /// Between the pointer and the handle's middle, as it was taken.
    float _grip = 0;
};

/// Chooses a number.
class CanvasSlider : public TrackControl {
public:
    void Fields(FieldVisitor& f) override;

protected:
    void Show() override;

private:
    Ref<Rectangle> _fill;
};

/// Shows and changes which part of something long is seen.
class CanvasScrollbar : public TrackControl {
public:
    CanvasScrollbar() { SetDirection(SliderDirection::BottomToTop); }

    /// The share that is seen at once.
    void SetSize(float size);

protected:
    float GetHandleLength() const override { return _size; }

private:
    float _size = 0.2f;
};

}  // namespace Engine
