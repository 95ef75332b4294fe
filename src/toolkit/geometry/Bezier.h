#pragma once

#include "engine/base/Vector.h"

namespace Vexly::Mathematics::Bezier {

// Places on a curve, from 0 at its start to 1 at its end; beyond them the curve goes on.

constexpr Engine::Vector3 Cubic(float t, Engine::Vector3 p0, Engine::Vector3 p1, Engine::Vector3 p2,
                                Engine::Vector3 p3) {
    float s = 1 - t;
    return p0 * (s * s * s) + p1 * (3 * s * s * t) + p2 * (3 * s * t * t) + p3 * (t * t * t);
}

constexpr Engine::Vector2 Quadratic(float t, Engine::Vector2 p0, Engine::Vector2 p1, Engine::Vector2 p2) {
    float s = 1 - t;
    return p0 * (s * s) + p1 * (2 * s * t) + p2 * (t * t);
}

}  // namespace Vexly::Mathematics::Bezier
