#include "engine/canvas/CanvasScrollView.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/canvas/UICanvas.h"

namespace Engine {

namespace {

/// Share of the speed that is left after a second.
constexpr float LeftAfterSecond = 0.08f;
constexpr float LeastSpeed = 5;

}  // namespace

void CanvasScrollView::Fields(FieldVisitor& f) {
    f("content", _content);
}

const Rectangle* CanvasScrollView::GetWindow() const {
    return _content ? _content->GetParent() : nullptr;
}

float CanvasScrollView::GetHiddenBelow() const {
    const Rectangle* window = GetWindow();
    return window
               ? window->GetRect().y - _content->GetTransform().GetLocalPosition().y - _content->GetRect().y
               : 0;
}

float CanvasScrollView::GetExcess() const {
    const Rectangle* window = GetWindow();
    return window ? std::max(0.0f, _content->GetHeight() - window->GetHeight()) : 0;
}

float CanvasScrollView::GetVerticalNormalizedPosition() const {
    float excess = GetExcess();
    return excess > 0 ? Clamp01(GetHiddenBelow() / excess) : 1;
}

void CanvasScrollView::SetVerticalNormalizedPosition(float position) {
    _speed = 0;
    _keptTop = nullptr;
    MoveContent(GetHiddenBelow() - GetExcess() * Clamp01(position));
}

/// Never shows more than there is; what fits the window stands at its top.
void CanvasScrollView::MoveContent(float up) {
    const Rectangle* window = GetWindow();
    if (!window) return;
    float hidden = GetHiddenBelow();
    float missing = std::min(0.0f, _content->GetHeight() - window->GetHeight());
    float wanted = Clamp(hidden - up, missing, missing < 0 ? missing : GetExcess());
    constexpr float roundingError = 0.01f;
    if (std::abs(wanted - hidden) <= roundingError) return;
    Vector3 place = _content->GetTransform().GetLocalPosition();
    _content->GetTransform().SetLocalPosition(place + Vector3{0, hidden - wanted});
}

void CanvasScrollView::OnBeginDrag(const PointerEvent&) {
    _isDragged = true;
    _keptTop = nullptr;
    _speed = _draggedBy = 0;
}

void CanvasScrollView::OnDrag(const PointerEvent& event) {
    const UICanvas* canvas = UICanvas::FindFor(GetObject());
    const Rectangle* window = GetWindow();
    if (!canvas || !window) return;
    auto from = canvas->FindOnPlane(window->GetTransform(), event.Position - event.Delta);
    auto to = canvas->FindOnPlane(window->GetTransform(), event.Position);
    if (!from || !to) return;
    _draggedBy += to->y - from->y;
    MoveContent(to->y - from->y);
}

void CanvasScrollView::OnEndDrag(const PointerEvent&) {
    _isDragged = false;
}

void CanvasScrollView::KeepInSight(Rectangle& top, Rectangle& bottom) {
    _keptTop = top;
    _keptBottom = bottom;
}

void CanvasScrollView::ShowKept() {
    const Rectangle* window = GetWindow();
    if (!window || !_keptTop || !_keptBottom) return;
    const Transform& place = window->GetTransform();
    Rect seen = window->GetRect();
    float roomAbove = seen.y + seen.height - place.ToLocal(_keptTop->GetWorldBounds().max).y;
    float hiddenBelow = seen.y - place.ToLocal(_keptBottom->GetWorldBounds().min).y;
    MoveContent(std::min(std::max(hiddenBelow, 0.0f), roomAbove));
}

void CanvasScrollView::OnAfterFrame() {
    float seconds = Time::UnscaledDelta();
    if (seconds <= 0) return;
    if (_isDragged) {
        _speed = Mix(_speed, std::exchange(_draggedBy, 0.0f) / seconds, 0.3f);
        return;
    }
    _speed *= std::pow(LeftAfterSecond, seconds);
    if (std::abs(_speed) < LeastSpeed) _speed = 0;
    // Even at rest: the content may have changed its size.
    MoveContent(_speed * seconds);
    ShowKept();
}

}  // namespace Engine
