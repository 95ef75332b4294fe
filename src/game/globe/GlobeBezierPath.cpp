/*
 * Lays a route over the globe as a straight line on a longitude and latitude map, turned back into
 * points at GLOBE_RADIUS. Callers give world positions, the angles are taken in the globe's space,
 * and the control points are kept in the path's own space.
 */
#include "game/globe/GlobeBezierPath.h"

#include <cmath>

#include "engine/objects/SceneObject.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

/// In radians, between two control points: closer than a curve between them could sag into the globe.
constexpr float ControlPointDistance = 0.07f;

/// As on a map: longitude and latitude, in radians.
Vector2 ToMap(Vector3 direction) {
    // Rounding can push y slightly past 1, where asin gives no number.
    return {std::atan2(direction.x, -direction.z), std::asin(Clamp(direction.y, -1, 1))};
}

Vector3 ToDirection(Vector2 map) {
    return {std::cos(map.y) * std::sin(map.x), std::sin(map.y), -std::cos(map.y) * std::cos(map.x)};
}

}  // namespace

void GlobeBezierPath::Fields(FieldVisitor& f) {
    BezierPath::Fields(f);
    f("m_Globe", m_Globe);
}

void GlobeBezierPath::Lead(Vector3 from, Vector3 to) {
    const Transform& globe = m_Globe->GetTransform();
    Vector2 start = ToMap(globe.ToLocal(from).Normalized());
    Vector2 way = ToMap(globe.ToLocal(to).Normalized()) - start;
    // Takes the short way round: from 170 to -170 degrees is 20, not -340.
    way.x = std::remainder(way.x, 2 * Pi);
    // A way of 1 radian gives 1 / 0.21, rounded up to 5 curves, so 16 points.
    int curves = std::max(1, static_cast<int>(std::ceil(way.Length() / (3 * ControlPointDistance))));
    std::vector<Vector3>& points = GetPoints();
    points.clear();
    for (int i = 0; i <= 3 * curves; ++i) {
        Vector2 place = start + way * (static_cast<float>(i) / static_cast<float>(3 * curves));
        points.push_back(GetTransform().ToLocal(globe.ToWorld(ToDirection(place) * GLOBE_RADIUS)));
    }
    UpdateLength();
}

void GlobeBezierPath::SnapToGlobe() {
    Vector3 center = m_Globe->GetTransform().GetPosition();
    for (Vector3& point : GetPoints()) {
        Vector3 place = GetTransform().ToWorld(point);
        point = GetTransform().ToLocal((place - center).Normalized() * GLOBE_RADIUS);
    }
}

}  // namespace Vexly::Gameplay
