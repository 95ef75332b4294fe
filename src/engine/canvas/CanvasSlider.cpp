#include "engine/canvas/CanvasSlider.h"

#include "engine/canvas/UICanvas.h"

namespace Engine {

namespace {

constexpr float KeyStep = 0.1f;

void Span(Rectangle& rectangle, float from, float to) {
    rectangle.SetAnchors({from, rectangle.GetAnchorMin().y}, {to, rectangle.GetAnchorMax().y});
}

}  // namespace

void CanvasSlider::Fields(FieldVisitor& f) {
    Selectable::Fields(f);
    f("value", _value);
    f("handle", _handle);
    f("fill", _fill);
}

void CanvasSlider::OnEnabled() {
    Selectable::OnEnabled();
    Show();
}

void CanvasSlider::SetValue(float value) {
    value = Clamp01(value);
    if (value == _value) return;
    _value = value;
    Show();
    ValueChanged(_value);
}

void CanvasSlider::Show() {
    if (_handle) Span(*_handle, _value, _value);
    if (_fill) Span(*_fill, 0, _value);
}

void CanvasSlider::OnPointerDown(const PointerEvent& event) {
    Selectable::OnPointerDown(event);
    Follow(event);
}

void CanvasSlider::Follow(const PointerEvent& event) {
    const UICanvas* canvas = UICanvas::FindFor(GetObject());
    const Rectangle* track = _handle ? _handle->GetParent() : GetObject().Get<Rectangle>();
    if (!IsInteractable() || !canvas || !track || track->GetWidth() <= 0) return;
    auto place = canvas->FindOnPlane(track->GetTransform(), event.Position);
    if (place) SetValue((place->x - track->GetRect().x) / track->GetWidth());
}

void CanvasSlider::OnMove(SelectableDirection direction) {
    bool isVertical = direction == SelectableDirection::Up || direction == SelectableDirection::Down;
    if (!IsInteractable() || isVertical) return Selectable::OnMove(direction);
    SetValue(_value + (direction == SelectableDirection::Right ? KeyStep : -KeyStep));
}

}  // namespace Engine
