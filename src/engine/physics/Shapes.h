#pragma once

#include <optional>

#include "engine/base/Bounds.h"

namespace Engine::Shapes {

/// How far the ray runs until it enters a box that was placed by this matrix. A box that is flat, by its size
/// or by the matrix, is hit like any other.
std::optional<float> EnterBox(const Ray& ray, const Bounds& box, const Matrix& place);

}  // namespace Engine::Shapes
