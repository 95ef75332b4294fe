/*
 * Keeps a graphic's own colour apart from a tint that fades, and takes its bounds from the
 * rectangle on the same object. The canvas hands over itself and the clipping through JoinCanvas;
 * without a canvas the drawing place is that of any renderer. Switching the graphic on or off
 * marks the rectangle for layout.
 */
#include "engine/canvas/CanvasGraphic.h"

#include "engine/canvas/UICanvas.h"
#include "engine/frame/Tween.h"

namespace Engine {

void CanvasGraphic::Fields(FieldVisitor& f) {
    Renderer::Fields(f);
    f("color", _color);
    f("raycastTarget", _isRaycastTarget);
}

void CanvasGraphic::OnEnabled() {
    Renderer::OnEnabled();
    GetRectangle().MarkForLayout();
}

void CanvasGraphic::OnDisabled() {
    Renderer::OnDisabled();
    GetRectangle().MarkForLayout();
}

void CanvasGraphic::CrossFadeColor(Color tint, float seconds) {
    // A fade that is already on its way to this tint runs on undisturbed. Without a duration the
    // call goes through all the same, so it can cut that fade short.
    if (tint == _wantedTint && seconds > 0) return;
    constexpr const char* tag = "tint";
    Tweens::Kill(*this, tag);
    _wantedTint = tint;
    if (seconds <= 0 || !IsRunning()) {
        _tint = tint;
        return;
    }
    // Starts from the tint reached so far, so a fade that replaces another one doesn't jump.
    Tweens::Value(*this, 0, 1, seconds, [this, from = _tint](float t) { _tint = Mix(from, _wantedTint, t); })
        .SetEase(Ease::Linear)
        .SetTag(tag)
        .SetUnscaled(true);
}

Rectangle& CanvasGraphic::GetRectangle() const {
    if (!_rectangle) _rectangle = GetObject().GetOrAdd<Rectangle>();
    return *_rectangle;
}

Bounds CanvasGraphic::GetLocalBounds() const {
    Rect r = GetRectangle().GetRect();
    return {{r.x, r.y}, {r.x + r.width, r.y + r.height}};
}

Vector3 CanvasGraphic::GetDrawingPlace() const {
    return _canvas ? _canvas->GetTransform().GetPosition() : Renderer::GetDrawingPlace();
}

void CanvasGraphic::JoinCanvas(UICanvas& canvas, std::shared_ptr<const Clipping> clipping) {
    _canvas = canvas;
    _clipping = std::move(clipping);
}

}  // namespace Engine
