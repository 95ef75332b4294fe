#pragma once

#include "engine/base/Random.h"
#include "engine/base/Vector.h"

namespace Vexly::Mathematics::Triangle {

/// Corners run counter-clockwise; edges and corners count as inside.
constexpr bool IsInside(Engine::Vector2 a, Engine::Vector2 b, Engine::Vector2 c, Engine::Vector2 point) {
    auto isLeftOf = [&](Engine::Vector2 from, Engine::Vector2 to) {
        Engine::Vector2 edge = to - from;
        Engine::Vector2 way = point - from;
        return edge.x * way.y - edge.y * way.x >= 0;
    };
    return isLeftOf(a, b) && isLeftOf(b, c) && isLeftOf(c, a);
}

/// Every place in it is equally likely.
inline Engine::Vector2 GetRandomPoint(Engine::Vector2 a, Engine::Vector2 b, Engine::Vector2 c) {
    float u = Engine::Random::Value();
    float v = Engine::Random::Value();
    if (u + v >= 1) {
        u = 1 - u;
        v = 1 - v;
    }
    return a + (b - a) * u + (c - a) * v;
}

}  // namespace Vexly::Mathematics::Triangle
