/*
 * Turns pointers and keys into a value within a range, and shows it through the anchors of handle
 * and fill. Both kinds of input go through SetValue, which fits the number and shows and raises it
 * if it differs. Follow reads a share of the range from a place on the track, and Show goes the
 * opposite way. Enabling fits and shows the value of the fields without raising the event.
 */
#include "engine/canvas/CanvasSlider.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/UICanvas.h"

namespace Engine {

namespace {

/// Of the range, for each press of a key.
constexpr float KeyStep = 0.1f;

void Span(Rectangle& rectangle, Axis axis, float from, float to) {
    // Copies of both anchors, so the other axis keeps its own.
    Vector2 min = rectangle.GetAnchorMin();
    Vector2 max = rectangle.GetAnchorMax();
    Along(min, axis) = from;
    Along(max, axis) = to;
    rectangle.SetAnchors(min, max);
}

}  // namespace

void CanvasSlider::Fields(FieldVisitor& f) {
    Selectable::Fields(f);
    f("value", _value);
    f("minValue", _minValue);
    f("maxValue", _maxValue);
    f("wholeNumbers", _hasWholeNumbers);
    f("direction", _direction);
    f("handle", _handle);
    f("fill", _fill);
}

void CanvasSlider::OnEnabled() {
    Selectable::OnEnabled();
    _value = Fit(_value);
    Show();
}

Axis CanvasSlider::GetAxis() const {
    bool isAcross = _direction == SliderDirection::LeftToRight || _direction == SliderDirection::RightToLeft;
    return isAcross ? Axis::Horizontal : Axis::Vertical;
}

bool CanvasSlider::IsReversed() const {
    return _direction == SliderDirection::RightToLeft || _direction == SliderDirection::TopToBottom;
}

float CanvasSlider::Fit(float value) const {
    // Rounds before it limits, so rounding can't lead out of the range. If the limits are the
    // wrong way round, _minValue wins, where std::clamp would be undefined.
    return std::max(_minValue, std::min(_maxValue, _hasWholeNumbers ? std::round(value) : value));
}

void CanvasSlider::SetValue(float value) {
    value = Fit(value);
    // Also ends the circle when a handler sets the value it was just given.
    if (value == _value) return;
    _value = value;
    Show();
    // Comes last, so handlers find the value and the handle already in place.
    ValueChanged(_value);
}

void CanvasSlider::Show() {
    const float range = _maxValue - _minValue;
    // A range without extent shows its start and doesn't divide by 0.
    const float share = range > 0 ? (_value - _minValue) / range : 0;
    const float place = IsReversed() ? 1 - share : share;
    if (_handle) Span(*_handle, GetAxis(), place, place);
    // The fill reaches from the end where the value starts to the handle. For 3 out of 0 to 10
    // that is 0 to 0.3, or 0.7 to 1 when reversed.
    if (_fill) Span(*_fill, GetAxis(), IsReversed() ? place : 0, IsReversed() ? 1 : place);
}

void CanvasSlider::OnPointerDown(const PointerEvent& event) {
    Selectable::OnPointerDown(event);
    Follow(event);
}

void CanvasSlider::Follow(const PointerEvent& event) {
    const UICanvas* canvas = UICanvas::FindFor(GetObject());
    const Rectangle* track = _handle ? _handle->GetParent() : GetObject().Get<Rectangle>();
    const float length = track ? Along(track->GetSize(), GetAxis()) : 0;
    if (!IsInteractable() || !canvas || length <= 0) return;
    auto place = canvas->FindOnPlane(track->GetTransform(), event.Position);
    if (!place) return;
    const Rect rect = track->GetRect();
    // Measured from the track's lower end: on a track from -100 to 100 a finger at 50 gives 150 /
    // 200 = 0.75. Fingers beyond the ends count as at the ends.
    const float share = Clamp01(Along(*place - Vector2{rect.x, rect.y}, GetAxis()) / length);
    SetValue(Mix(_minValue, _maxValue, IsReversed() ? 1 - share : share));
}

void CanvasSlider::OnMove(SelectableDirection direction) {
    using enum SelectableDirection;
    const Axis axis = direction == Left || direction == Right ? Axis::Horizontal : Axis::Vertical;
    // Keys across the slider's axis still lead to other controls, as do all keys while it can't be
    // used.
    if (!IsInteractable() || axis != GetAxis()) return Selectable::OnMove(direction);
    // Reversing turns the sense of the key: with RightToLeft, Right means less.
    const bool isMore = (direction == Right || direction == Up) != IsReversed();
    const float step = _hasWholeNumbers ? 1 : (_maxValue - _minValue) * KeyStep;
    SetValue(_value + (isMore ? step : -step));
}

}  // namespace Engine
