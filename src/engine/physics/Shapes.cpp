/*
 * Holds the geometry behind ray hits: where a ray enters a placed box, and where it meets a
 * triangle. The box is treated as three pairs of parallel faces, and the ray hits it if the
 * stretches between each pair overlap. Neither function changes anything or keeps state.
 */
#include "engine/physics/Shapes.h"

#include <limits>

namespace Engine {

namespace {

/// Half of a box, along each of its axes in the world.
struct Sides {
    Vector3 axes[3];
    float lengths[3];
};

Sides FindSides(const Bounds& box, const Matrix& place) {
    Vector3 extents = box.Extents();
    Sides sides{{place.Column(0), place.Column(1), place.Column(2)}, {extents.x, extents.y, extents.z}};
    // A box scaled flat still has its face: the axis that was lost stands upright on the other two.
    for (int i = 0; i < 3; ++i) {
        // With a z scale of 0, the third column is zero and is replaced by the cross product of
        // the other two, with length 0. If two axes are lost, that product is zero as well, and
        // EnterBox reports no hit.
        if (sides.axes[i].SquaredLength() > 0) continue;
        sides.axes[i] = Cross(sides.axes[(i + 1) % 3], sides.axes[(i + 2) % 3]);
        sides.lengths[i] = 0;
    }
    return sides;
}

}  // namespace

std::optional<float> Shapes::EnterBox(const Ray& ray, const Bounds& box, const Matrix& place) {
    const auto [axes, lengths] = FindSides(box, place);
    Vector3 toCenter = place.Point(box.Center()) - ray.origin;
    float enter = 0;
    float leave = std::numeric_limits<float>::infinity();
    for (int i = 0; i < 3; ++i) {
        // This normal isn't of length 1, but reach, distance and approach all carry the same
        // factor, which cancels in the divisions below.
        Vector3 normal = Cross(axes[(i + 1) % 3], axes[(i + 2) % 3]);
        if (normal.SquaredLength() == 0) return {};
        float reach = std::abs(Dot(normal, axes[i]) * lengths[i]);
        float distance = Dot(normal, toCenter);
        float approach = Dot(normal, ray.direction);
        // The ray runs parallel to this pair of faces: it is either outside them for good, or they
        // set no limit.
        if (approach == 0) {
            if (std::abs(distance) > reach) return {};
            continue;
        }
        float first = (distance - reach) / approach;
        float second = (distance + reach) / approach;
        // Faces between 4 and 6 along the ray give enter 4 and leave 6. As enter starts at 0, a
        // ray from inside yields 0, and a box behind the ray has a negative leave and is missed.
        enter = std::max(enter, std::min(first, second));
        leave = std::min(leave, std::max(first, second));
    }
    if (enter > leave) return {};
    return enter;
}

std::optional<Shapes::TriangleHit> Shapes::MeetTriangle(const Ray& ray, Vector3 a, Vector3 b, Vector3 c) {
    Vector3 toB = b - a;
    Vector3 toC = c - a;
    Vector3 across = Cross(ray.direction, toC);
    float volume = Dot(toB, across);
    // Zero means that the ray is parallel to the triangle or that the triangle has no area. The
    // sign isn't looked at, so both sides can be hit.
    if (volume == 0) return {};
    Vector3 fromA = ray.origin - a;
    Vector3 along = Cross(fromA, toB);
    float shareOfB = Dot(fromA, across) / volume;
    float shareOfC = Dot(ray.direction, along) / volume;
    float distance = Dot(toC, along) / volume;
    if (shareOfB < 0 || shareOfC < 0 || shareOfB + shareOfC > 1 || distance < 0) return {};
    return TriangleHit{distance, {1 - shareOfB - shareOfC, shareOfB, shareOfC}};
}

}  // namespace Engine
