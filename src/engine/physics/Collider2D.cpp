/*
 * Answers whether a point of the x-y plane lies in a flat shape, and how far that shape reaches in
 * the world. Boxes and polygons supply only their corners in the object's space, and the shared
 * base moves these into the world and counts crossed sides. Circles compare a distance with a
 * scaled radius instead. World positions are worked out anew for each question.
 */
#include "engine/physics/Collider2D.h"

#include "engine/objects/Fields.h"
#include "engine/objects/Transform.h"

namespace Engine {

void Collider2D::Fields(FieldVisitor& f) {
    f("offset", _offset);
}

std::vector<Vector3> CorneredCollider2D::GetWorldCorners() const {
    std::vector<Vector3> corners;
    // The offset is added before the transform, so it turns and scales with the object.
    for (Vector2 corner : GetCorners()) corners.push_back(GetTransform().ToWorld(corner + GetOffset()));
    return corners;
}

/// By the even-odd rule: inside when a line to the right crosses an odd number of sides.
bool CorneredCollider2D::Covers(Vector2 point) const {
    auto corners = GetWorldCorners();
    bool isInside = false;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        Vector3 from = corners[i];
        Vector3 to = corners[(i + 1) % corners.size()];
        // A corner exactly at the point's height counts as not above it, so a line through a
        // corner isn't counted twice by the two sides that pass there. Level sides are skipped
        // too, which keeps the division below from dividing by zero.
        if ((from.y > point.y) == (to.y > point.y)) continue;
        // For a side from (0,0) to (2,4) and a point at height 1, the crossing is at 0 + 2 * 1 / 4
        // = 0.5.
        float crossing = from.x + (to.x - from.x) * (point.y - from.y) / (to.y - from.y);
        if (point.x < crossing) isInside = !isInside;
    }
    return isInside;
}

Bounds CorneredCollider2D::GetWorldBounds() const {
    auto corners = GetWorldCorners();
    if (corners.empty()) return {};
    Bounds bounds{corners[0], corners[0]};
    for (Vector3 corner : corners) bounds.Enclose(corner);
    return bounds;
}

void BoxCollider2D::Fields(FieldVisitor& f) {
    Collider2D::Fields(f);
    f("size", _size);
}

std::vector<Vector2> BoxCollider2D::GetCorners() const {
    Vector2 half = _size / 2;
    // The corners go around the box, because neighbours in the list are joined by a side.
    return {{-half.x, -half.y}, {half.x, -half.y}, half, {-half.x, half.y}};
}

void PolygonCollider2D::Fields(FieldVisitor& f) {
    Collider2D::Fields(f);
    f("points", _points);
}

void CircleCollider2D::Fields(FieldVisitor& f) {
    Collider2D::Fields(f);
    f("radius", _radius);
}

float CircleCollider2D::GetWorldRadius() const {
    Vector3 scale = GetTransform().GetWorldScale();
    // A mirrored object has a negative scale: radius 0.5 with scale (-3, 2) gives 1.5.
    return _radius * std::max(std::abs(scale.x), std::abs(scale.y));
}

bool CircleCollider2D::Covers(Vector2 point) const {
    return Distance(point, GetTransform().ToWorld(GetOffset()).XY()) <= GetWorldRadius();
}

Bounds CircleCollider2D::GetWorldBounds() const {
    float diameter = 2 * GetWorldRadius();
    return Bounds::FromCenter(GetTransform().ToWorld(GetOffset()), {diameter, diameter, 0});
}

}  // namespace Engine
