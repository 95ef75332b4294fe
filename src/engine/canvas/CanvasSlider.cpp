#include "engine/canvas/CanvasSlider.h"

#include <cmath>

#include "engine/canvas/UICanvas.h"

namespace Engine {

void TrackControl::Fields(FieldVisitor& f) {
    Selectable::Fields(f);
    f("value", _value);
    f("handle", _handle);
    f("direction", _direction);
}

void TrackControl::OnEnabled() {
    Selectable::OnEnabled();
    Show();
}

void TrackControl::SetDirection(SliderDirection direction) {
    _direction = direction;
    if (IsRunning()) Show();
}

void TrackControl::TakeValue(float value) {
    if (value == _value) return;
    _value = value;
    Show();
    ValueChanged(_value);
}

Axis TrackControl::GetAxis() const {
    return _direction == SliderDirection::LeftToRight || _direction == SliderDirection::RightToLeft
               ? Axis::Horizontal
               : Axis::Vertical;
}

bool TrackControl::IsReversed() const {
    return _direction == SliderDirection::RightToLeft || _direction == SliderDirection::TopToBottom;
}

void TrackControl::Span(Rectangle& rectangle, float from, float to) const {
    Vector2 min = rectangle.GetAnchorMin();
    Vector2 max = rectangle.GetAnchorMax();
    Along(min, GetAxis()) = IsReversed() ? 1 - to : from;
    Along(max, GetAxis()) = IsReversed() ? 1 - from : to;
    rectangle.SetAnchors(min, max);
}

void TrackControl::Show() {
    if (!_handle) return;
    float begin = GetShare() * (1 - GetHandleLength());
    Span(*_handle, begin, begin + GetHandleLength());
}

std::optional<float> TrackControl::FindShareAt(Vector2 screenPosition) const {
    const UICanvas* canvas = UICanvas::FindFor(GetObject());
    const Rectangle* track = _handle ? _handle->GetParent() : GetObject().Get<Rectangle>();
    auto place = canvas && track ? canvas->FindOnPlane(track->GetTransform(), screenPosition) : std::nullopt;
    if (!place) return std::nullopt;
    Rect area = track->GetRect();
    float length = Along(track->GetSize(), GetAxis());
    float way = length * (1 - GetHandleLength());
    float from = Along(*place, GetAxis()) - Along(Vector2{area.x, area.y}, GetAxis());
    if (way <= 0) return std::nullopt;
    float share = (from - length * GetHandleLength() / 2) / way;
    return IsReversed() ? 1 - share : share;
}

void TrackControl::OnPointerDown(const PointerEvent& event) {
    Selectable::OnPointerDown(event);
    auto share = FindShareAt(event.Position);
    if (!IsInteractable() || !share) return;
    // A long handle is taken where it is touched; everywhere else it comes to the finger.
    float distance = *share - GetShare();
    float half = GetHandleLength() / std::max(0.01f, 2 * (1 - GetHandleLength()));
    _grip = std::abs(distance) < half ? distance : 0;
    SetShare(Clamp01(*share - _grip));
}

void TrackControl::OnDrag(const PointerEvent& event) {
    auto share = FindShareAt(event.Position);
    if (IsInteractable() && share) SetShare(Clamp01(*share - _grip));
}

void TrackControl::OnMove(SelectableDirection direction) {
    bool isVertical = direction == SelectableDirection::Up || direction == SelectableDirection::Down;
    if (!IsInteractable() || isVertical != (GetAxis() == Axis::Vertical))
        return Selectable::OnMove(direction);
    bool isForward = direction == SelectableDirection::Up || direction == SelectableDirection::Right;
    SetShare(Clamp01(GetShare() + (isForward != IsReversed() ? GetStep() : -GetStep())));
}

void CanvasSlider::Fields(FieldVisitor& f) {
    TrackControl::Fields(f);
    f("minValue", _minValue);
    f("maxValue", _maxValue);
    f("wholeNumbers", _hasWholeNumbers);
    f("fill", _fill);
}

float CanvasSlider::ToAllowed(float value) const {
    value = Clamp(value, _minValue, std::max(_minValue, _maxValue));
    return _hasWholeNumbers ? std::round(value) : value;
}

void CanvasSlider::SetValue(float value) {
    TakeValue(ToAllowed(value));
}

void CanvasSlider::SetRange(float min, float max) {
    _minValue = min;
    _maxValue = max;
    SetValue(GetValue());
    Show();
}

void CanvasSlider::SetWholeNumbers(bool hasWholeNumbers) {
    _hasWholeNumbers = hasWholeNumbers;
    SetValue(GetValue());
}

float CanvasSlider::GetShare() const {
    return _maxValue > _minValue ? Clamp01((GetValue() - _minValue) / (_maxValue - _minValue)) : 0;
}

float CanvasSlider::GetStep() const {
    return _hasWholeNumbers && _maxValue > _minValue ? 1 / (_maxValue - _minValue) : 0.1f;
}

void CanvasSlider::Show() {
    TrackControl::Show();
    if (_fill) Span(*_fill, 0, GetShare());
}

void CanvasScrollbar::SetSize(float size) {
    size = Clamp01(size);
    if (size == _size) return;
    _size = size;
    Show();
}

}  // namespace Engine
