/*
 * Works out what cuts the objects below a mask: a copy of the outer clipping, with the mask's own
 * shape or rectangle added. ClipWithin has to come first, as it makes the inner clipping that
 * UpdateClipping writes to. Later updates refill that same object, so whoever holds it sees the
 * mask move.
 */
#include "engine/canvas/CanvasMask.h"

#include "engine/canvas/CanvasGraphic.h"

namespace Engine {

namespace {

// Areas that don't meet give an empty one, never one turned inside out: 0 to 10 and 20 to 30
// become 20 to 20.
Bounds Overlap(const Bounds& a, const Bounds& b) {
    Vector3 min{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y), 0};
    return {min, {std::max(min.x, std::min(a.max.x, b.max.x)), std::max(min.y, std::min(a.max.y, b.max.y))}};
}

}  // namespace

void CanvasMask::OnEnabled() {
    GetObject().GetOrAdd<Rectangle>().MarkForLayout();
}

const std::shared_ptr<Clipping>& CanvasMask::ClipWithin(std::shared_ptr<const Clipping> outer) {
    _outer = std::move(outer);
    _inner = std::make_shared<Clipping>();
    UpdateClipping();
    return _inner;
}

void CanvasMask::UpdateClipping() {
    *_inner = _outer ? *_outer : Clipping{};
    if (const auto* shape = GetObject().Get<CanvasGraphic>()) _inner->masks.emplace_back(shape);
}

void CanvasRectMask::UpdateClipping() {
    GetInner() = GetOuter() ? *GetOuter() : Clipping{};
    Bounds own = GetObject().GetOrAdd<Rectangle>().GetWorldBounds();
    GetInner().area = GetInner().area ? Overlap(*GetInner().area, own) : own;
}

}  // namespace Engine
