/*
 * Scrolls content within its parent rectangle by finger, by key, by tween or to keep something in
 * sight. All of these end in MoveContent, which holds the content within its limits. While a
 * finger drags, OnAfterFrame turns the way it went into a speed; afterwards that speed carries the
 * content on and dies down. Setting a position clears both the speed and what was to be kept in
 * sight, and so does each step of a tween.
 */
#include "engine/canvas/CanvasScrollView.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/UICanvas.h"
#include "engine/frame/Tween.h"
#include "engine/objects/Scene.h"

namespace Engine {

namespace {

/// Share of the speed that is left after a second.
constexpr float LeftAfterSecond = 0.08f;
// In units a second. Below this the content stops instead of creeping on.
constexpr float LeastSpeed = 5;
/// Of the window's height, for each press of a key.
constexpr float KeyStep = 1 / 3.0f;
constexpr float KeySeconds = 0.2f;
/// Between what is shown and the edge of the window.
constexpr float Margin = 16;

}  // namespace

void CanvasScrollView::Fields(FieldVisitor& f) {
    f("content", _content);
}

const Rectangle* CanvasScrollView::GetWindow() const {
    return _content ? _content->GetParent() : nullptr;
}

float CanvasScrollView::GetHiddenBelow() const {
    const Rectangle* window = GetWindow();
    // Both bottoms are measured from the window's origin: with the window's at -100 and the
    // content's at -150, 50 is hidden.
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
    // Content that fits the window counts as shown from its top.
    return excess > 0 ? Clamp01(GetHiddenBelow() / excess) : 1;
}

void CanvasScrollView::SetVerticalNormalizedPosition(float position) {
    _speed = 0;
    _keptTop = nullptr;
    // Moves by the difference between what is hidden now and what shall be: with an excess of 200
    // and 150 hidden, position 0.25 wants 50 hidden, so the content goes up by -(50 - 150) = 100.
    MoveContent(GetHiddenBelow() - GetExcess() * Clamp01(position));
}

void CanvasScrollView::ScrollTo(float position, float seconds, Ease ease) {
    Tweens::Kill(*this);
    Tweens::Value(*this, GetVerticalNormalizedPosition(), Clamp01(position), seconds, [this](float now) {
        SetVerticalNormalizedPosition(now);
    }).SetEase(ease);
}

float CanvasScrollView::FindPositionShowing(const Rectangle& shown, float position) const {
    float excess = GetExcess();
    if (excess <= 0) return position;
    auto heightOf = [&](Vector3 place) {
        return _content->GetTransform().ToLocal(place).y - _content->GetRect().y;
    };
    Bounds bounds = shown.GetWorldBounds();
    // The highest position leaves the margin below the rectangle, the lowest leaves it above. With
    // content of 1000, a window of 400 and a rectangle from 500 to 600, they are about 0.81 and
    // 0.36. If the rectangle is too high for the window, lowest exceeds highest and wins, which
    // shows the top.
    float highest = (heightOf(bounds.min) - Margin) / excess;
    float lowest = (heightOf(bounds.max) + Margin - GetWindow()->GetHeight()) / excess;
    return Clamp01(std::max(lowest, std::min(highest, position)));
}

bool CanvasScrollView::ReadOn(SelectableDirection direction, const Selectable* next) {
    if (direction == SelectableDirection::Left || direction == SelectableDirection::Right) return false;
    // Stops at the first view that scrolls, so one key press moves a single view.
    return std::ranges::any_of(FindComponents<CanvasScrollView>(), [&](CanvasScrollView* view) {
        return view->IsRunning() && CanvasGroup::IsReachable(view->GetObject()) &&
               view->ReadPart(direction == SelectableDirection::Up, next);
    });
}

bool CanvasScrollView::ReadPart(bool isUpwards, const Selectable* next) {
    const float position = GetVerticalNormalizedPosition();
    if (GetExcess() < 1 || position == (isUpwards ? 1 : 0)) return false;
    // As a share of the excess, like positions: a window of 300 with an excess of 500 gives 100 /
    // 500 = 0.2.
    const float step = GetWindow()->GetHeight() * KeyStep / GetExcess();
    if (next) {
        if (next->GetObject().GetAbove<CanvasScrollView>() != this) return false;
        const Rectangle& place = next->GetObject().GetOrAdd<Rectangle>();
        // A control that comes into sight within one step doesn't need this scrolling, so the key
        // is left to the caller.
        if (std::abs(FindPositionShowing(place, position) - position) <= step) return false;
    }
    ScrollTo(position + (isUpwards ? step : -step), KeySeconds, Ease::OutQuad);
    return true;
}

/// Never shows more than there is; what fits the window stands at its top.
void CanvasScrollView::MoveContent(float up) {
    const Rectangle* window = GetWindow();
    if (!window) return;
    float hidden = GetHiddenBelow();
    float missing = std::min(0.0f, _content->GetHeight() - window->GetHeight());
    // Content of 200 in a window of 300 gives missing = -100. Both limits are then -100, which
    // holds the content's top at that of the window.
    float wanted = Clamp(hidden - up, missing, missing < 0 ? missing : GetExcess());
    constexpr float roundingError = 0.01f;
    // This is called every frame, also at rest, and would otherwise set the position again for
    // mere rounding.
    if (std::abs(wanted - hidden) <= roundingError) return;
    Vector3 place = _content->GetTransform().GetLocalPosition();
    _content->GetTransform().SetLocalPosition(place + Vector3{0, hidden - wanted});
}

void CanvasScrollView::OnBeginDrag(const PointerEvent&) {
    Tweens::Kill(*this);
    _isDragged = true;
    _keptTop = nullptr;
    _speed = _draggedBy = 0;
}

void CanvasScrollView::OnDrag(const PointerEvent& event) {
    const UICanvas* canvas = UICanvas::FindFor(GetObject());
    const Rectangle* window = GetWindow();
    if (!canvas || !window) return;
    // Both ends are found on the window's plane, so the way between them is in the window's units
    // and not in those of the screen.
    auto from = canvas->FindOnPlane(window->GetTransform(), event.Position - event.Delta);
    auto to = canvas->FindOnPlane(window->GetTransform(), event.Position);
    if (!from || !to) return;
    // Added up, as several drags may arrive before the frame ends.
    _draggedBy += to->y - from->y;
    MoveContent(to->y - from->y);
}

void CanvasScrollView::OnEndDrag(const PointerEvent&) {
    _isDragged = false;
}

void CanvasScrollView::KeepInSight(Rectangle& top, Rectangle& bottom) {
    Tweens::Kill(*this);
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
    // Goes up far enough to show the bottom, but no further than the top allows: with 80 hidden
    // below and room for 50 above, it moves by 50. When the top is already out of sight the room
    // is negative, and the content comes down.
    MoveContent(std::min(std::max(hiddenBelow, 0.0f), roomAbove));
}

void CanvasScrollView::OnAfterFrame() {
    float seconds = Time::UnscaledDelta();
    if (seconds <= 0) return;
    if (_isDragged) {
        // Taking the way resets it, so a finger that rests adds 0 and the speed fades before it
        // lets go. From rest, 12 units in 0.02 seconds are 600 a second, of which 0.3 count: 180.
        _speed = Mix(_speed, std::exchange(_draggedBy, 0.0f) / seconds, 0.3f);
        return;
    }
    // The power makes the loss independent of the frame rate: two halves of a second leave as much
    // as a whole one.
    _speed *= std::pow(LeftAfterSecond, seconds);
    if (std::abs(_speed) < LeastSpeed) _speed = 0;
    // Even at rest: the content may have changed its size.
    MoveContent(_speed * seconds);
    ShowKept();
}

}  // namespace Engine
