/*
 * Works out the size and position of a rectangle from its anchors, pivot, offset and extra size.
 * Follow turns these into the remembered size and place and writes the place to the transform.
 * Setters call it at once through Changed and then mark the canvas, while PlaceAlong only changes
 * the values and leaves the rest to Follow. A transform that no longer stands at the remembered
 * place counts as moved, and AdoptMove has to take that into the offset before Follow runs, or a
 * rectangle with a parent is put back.
 */
#include "engine/canvas/Rectangle.h"

#include "engine/canvas/UICanvas.h"
#include "engine/objects/Fields.h"

namespace Engine {

namespace {

/// Smaller changes are rounding errors of a layout.
constexpr float LeastChange = 0.01f;

/// Component by component.
constexpr Vector2 Scaled(Vector2 a, Vector2 b) {
    return {a.x * b.x, a.y * b.y};
}

}  // namespace

void Rectangle::Fields(FieldVisitor& f) {
    f("anchorMin", _anchorMin);
    f("anchorMax", _anchorMax);
    f("pivot", _pivot);
    f("offset", _offset);
    f("size", _extraSize);
}

void Rectangle::SetAnchors(Vector2 min, Vector2 max) {
    if (min == _anchorMin && max == _anchorMax) return;
    // Has to come before the new anchors: under another parent the offset is worked out from the
    // old ones.
    AdoptMove();
    _anchorMin = min;
    _anchorMax = max;
    Changed();
}

void Rectangle::SetPivot(Vector2 pivot) {
    AdoptMove();
    _pivot = pivot;
    Changed();
}

Vector2 Rectangle::GetOffset() const {
    if (!WasMoved()) return _offset;
    Vector2 position = GetTransform().GetLocalPosition().XY();
    const Rectangle* parent = GetParent();
    // Under the same parent the move is added to the offset: offset 5, place 20 and a transform
    // now at 26 give 11.
    if (parent == _followed) return _offset + position - _place;
    return parent ? position - GetAnchorPoint(parent->GetRect()) : _offset;
}

void Rectangle::SetOffset(Vector2 offset) {
    if (offset == GetOffset()) return;
    _offset = offset;
    Changed();
}

Vector2 Rectangle::GetSize() const {
    // Once placed, the size from the last Follow counts, even if the parent has changed since.
    if (_isPlaced) return _size;
    const Rectangle* parent = GetParent();
    return parent ? Scaled(parent->GetSize(), _anchorMax - _anchorMin) + _extraSize : _extraSize;
}

void Rectangle::SetSize(Vector2 size) {
    Vector2 change = size - GetSize();
    if (change.Length() < LeastChange) return;
    AdoptMove();
    // Only the part beyond the anchors changes. Anchors across a whole parent of 200 with an extra
    // size of -20 give 180; asking for 150 makes the extra size -50.
    _extraSize += change;
    Changed();
}

Rect Rectangle::GetRect() const {
    Vector2 size = GetSize();
    return {-size.x * _pivot.x, -size.y * _pivot.y, size.x, size.y};
}

std::array<Vector3, 4> Rectangle::GetWorldCorners() const {
    Rect r = GetRect();
    const Matrix& toWorld = GetTransform().GetMatrix();
    return {toWorld.Point({r.x, r.y}), toWorld.Point({r.x, r.y + r.height}),
            toWorld.Point({r.x + r.width, r.y + r.height}), toWorld.Point({r.x + r.width, r.y})};
}

Bounds Rectangle::GetWorldBounds() const {
    Rect r = GetRect();
    return Bounds{{r.x, r.y}, {r.x + r.width, r.y + r.height}}.Transformed(GetTransform().GetMatrix());
}

Rectangle* Rectangle::GetParent() const {
    const SceneObject* parent = GetObject().GetParent();
    return parent ? parent->Get<Rectangle>() : nullptr;
}

void Rectangle::MarkForLayout() const {
    if (UICanvas* canvas = UICanvas::FindFor(GetObject())) canvas->MarkForLayout();
}

void Rectangle::PlaceAlong(Axis axis, float start, float length) {
    // Lists begin at the left and at the top.
    bool isDown = axis == Axis::Vertical;
    Along(_anchorMin, axis) = Along(_anchorMax, axis) = isDown ? 1 : 0;
    Along(_extraSize, axis) = length;
    float pivot = Along(_pivot, axis) * length;
    // Upwards is positive, so a distance from the top becomes negative. Start 10, length 40 and
    // pivot 0.5 give 20 - 10 - 40 = -30, the middle of the stretch from 10 to 50.
    Along(_offset, axis) = isDown ? pivot - start - length : start + pivot;
}

Vector2 Rectangle::GetAnchorPoint(const Rect& room) const {
    // Anchors at 0.2 and 0.6 with a pivot of 0.5 give the share 0.4.
    Vector2 between = _anchorMin + Scaled(_anchorMax - _anchorMin, _pivot);
    return Vector2{room.x, room.y} + Scaled({room.width, room.height}, between);
}

bool Rectangle::WasMoved() const {
    // Before the first Follow there is no place to compare with, so nothing counts as a move.
    return _isPlaced && !(GetTransform().GetLocalPosition().XY() == _place);
}

void Rectangle::Follow(const Rectangle* parent) {
    _followed = parent;
    if (!parent) {
        // The outermost rectangle stands where its transform stands.
        _size = _extraSize;
        _place = GetTransform().GetLocalPosition().XY();
        _isPlaced = true;
        return;
    }
    // Uses the parent's size as it stands, so a parent has to follow before its children.
    _size = Scaled(parent->GetSize(), _anchorMax - _anchorMin) + _extraSize;
    _place = GetAnchorPoint(parent->GetRect()) + _offset;
    _isPlaced = true;
    Vector3 position = GetTransform().GetLocalPosition();
    if (!(position.XY() == _place)) GetTransform().SetLocalPosition({_place, position.z});
}

void Rectangle::Changed() {
    Follow(GetParent());
    MarkForLayout();
}

// Asking uses up the answer: a second call without a new size in between gives false.
bool Rectangle::WasResized() {
    if (_reportedSize == _size) return false;
    _reportedSize = _size;
    return true;
}

}  // namespace Engine
