#include "engine/canvas/CanvasSlider.h"

#include <cmath>

#include "engine/canvas/UICanvas.h"

namespace Engine {

namespace {

/// What a key moves a handle by, as a share of its track.
constexpr float KeyStep = 0.1f;

}  // namespace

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

void TrackControl::SetValue(float value) {
    value = Clamp01(value);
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
    float begin = _value * (1 - GetHandleLength());
    Span(*_handle, begin, begin + GetHandleLength());
}

std::optional<float> TrackControl::FindValueAt(Vector2 screenPosition) const {
    const UICanvas* canvas = UICanvas::FindFor(GetObject());
    const Rectangle* track = _handle ? _handle->GetParent() : GetObject().Get<Rectangle>();
    auto place = canvas && track ? canvas->FindOnPlane(track->GetTransform(), screenPosition) : std::nullopt;
    if (!place) return std::nullopt;
    Rect area = track->GetRect();
    float length = Along(track->GetSize(), GetAxis());
    float way = length * (1 - GetHandleLength());
    float from = Along(*place, GetAxis()) - Along(Vector2{area.x, area.y}, GetAxis());
    if (way <= 0) return std::nullopt;
    float value = (from - length * GetHandleLength() / 2) / way;
    return IsReversed() ? 1 - value : value;
}

void TrackControl::OnPointerDown(const PointerEvent& event) {
    Selectable::OnPointerDown(event);
    auto value = FindValueAt(event.Position);
    if (!IsInteractable() || !value) return;
    // A long handle is taken where it is touched; everywhere else it comes to the finger.
    float distance = *value - _value;
    float half = GetHandleLength() / std::max(0.01f, 2 * (1 - GetHandleLength()));
    _grip = std::abs(distance) < half ? distance : 0;
    SetValue(*value - _grip);
}

void TrackControl::OnDrag(const PointerEvent& event) {
    auto value = FindValueAt(event.Position);
    if (IsInteractable() && value) SetValue(*value - _grip);
}

void TrackControl::OnMove(SelectableDirection direction) {
    bool isVertical = direction == SelectableDirection::Up || direction == SelectableDirection::Down;
    if (!IsInteractable() || isVertical != (GetAxis() == Axis::Vertical))
        return Selectable::OnMove(direction);
    bool isForward = direction == SelectableDirection::Up || direction == SelectableDirection::Right;
    SetValue(_value + (isForward != IsReversed() ? KeyStep : -KeyStep));
}

void CanvasSlider::Fields(FieldVisitor& f) {
    TrackControl::Fields(f);
    f("fill", _fill);
}

void CanvasSlider::Show() {
    TrackControl::Show();
    if (_fill) Span(*_fill, 0, GetValue());
}

void CanvasScrollbar::SetSize(float size) {
    size = Clamp01(size);
    if (size == _size) return;
    _size = size;
    Show();
}

}  // namespace Engine
