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

    float GetValue() const { return _value; }
    SliderDirection GetDirection() const { return _direction; }
    void SetDirection(SliderDirection direction);

protected:
    /// Shows it and tells about it, unless it is the same.
    void TakeValue(float value);
    /// From 0 where the track begins to 1 at its end.
    virtual float GetShare() const = 0;
    virtual void SetShare(float share) = 0;
    /// What a key moves it by.
    virtual float GetStep() const { return 0.1f; }
    /// The share of the track that the handle fills.
    virtual float GetHandleLength() const { return 0; }

    virtual void Show();
    Axis GetAxis() const;
    /// Makes a rectangle reach over part of the track.
    void Span(Rectangle& rectangle, float from, float to) const;

private:
    bool IsReversed() const;
    std::optional<float> FindShareAt(Vector2 screenPosition) const;

    float _value = 0;
    Ref<Rectangle> _handle;
    SliderDirection _direction = SliderDirection::LeftToRight;
    /// Between the pointer and the handle's middle, as it was taken.
    float _grip = 0;
};

/// Chooses a number from a range.
class CanvasSlider : public TrackControl {
public:
    void Fields(FieldVisitor& f) override;

    void SetValue(float value);
    float GetMinValue() const { return _minValue; }
    float GetMaxValue() const { return _maxValue; }
    void SetRange(float min, float max);
    void SetWholeNumbers(bool hasWholeNumbers);

protected:
    float GetShare() const override;
    void SetShare(float share) override { SetValue(Mix(_minValue, _maxValue, share)); }
    float GetStep() const override;
    void Show() override;

private:
    float ToAllowed(float value) const;

    float _minValue = 0;
    float _maxValue = 1;
    bool _hasWholeNumbers = false;
    Ref<Rectangle> _fill;
};

/// Shows and changes which part of something long is seen.
class CanvasScrollbar : public TrackControl {
public:
    CanvasScrollbar() { SetDirection(SliderDirection::BottomToTop); }

    /// 0 at the track's begin, 1 at its end.
    void SetValue(float value) { TakeValue(Clamp01(value)); }
    /// The share that is seen at once.
    float GetSize() const { return _size; }
    void SetSize(float size);

protected:
    float GetShare() const override { return GetValue(); }
    void SetShare(float share) override { SetValue(share); }
    float GetHandleLength() const override { return _size; }

private:
    float _size = 0.2f;
};

}  // namespace Engine
