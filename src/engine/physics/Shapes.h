#pragma once

#include <optional>

#include "engine/base/Bounds.h"

namespace Engine::Shapes {

/// How far the ray runs until it enters a box that was placed by this matrix. A box that is flat, by its size
/// or by the matrix, is hit like any other.
std::optional<float> EnterBox(const Ray& ray, const Bounds& box, const Matrix& place);

struct TriangleHit {
    float distance;
    /// How much each corner counts at the point; together 1.
    float shares[3];
};

/// From either side.
std::optional<TriangleHit> MeetTriangle(const Ray& ray, Vector3 a, Vector3 b, Vector3 c);

}  // namespace Engine::Shapes
