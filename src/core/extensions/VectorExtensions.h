#pragma once

#include "engine/base/Vector.h"

namespace Vexly::Extensions {

inline namespace VectorExtensions {

/// Component by component, as is Div.
constexpr Engine::Vector3 Mul(Engine::Vector3 self, Engine::Vector3 other) {
    return Engine::Scale(self, other);
}
constexpr Engine::Vector3 Div(Engine::Vector3 self, Engine::Vector3 other) {
    return {self.x / other.x, self.y / other.y, self.z / other.z};
}

}  // namespace VectorExtensions

}  // namespace Vexly::Extensions
