/*
 * Names the three planes between the axes and flattens points onto them by dropping the coordinate
 * that the plane lacks.
 */
#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector.h"

namespace Vexly::Mathematics {

enum class PlaneType { Xy, Yz, Xz };
constexpr auto EnumNames(PlaneType) {
    return std::to_array<Engine::EnumName<PlaneType>>(
        {{PlaneType::Xy, "Xy"}, {PlaneType::Yz, "Yz"}, {PlaneType::Xz, "Xz"}});
}

namespace Plane {

/// The point as seen along the third axis.
constexpr Engine::Vector2 ToVector2(Engine::Vector3 point, PlaneType plane) {
    // The letters give the order of the result: (1, 2, 3) becomes (2, 3) for Yz and (1, 3) for Xz.
    switch (plane) {
        case PlaneType::Xy:
            return {point.x, point.y};
        case PlaneType::Yz:
            return {point.y, point.z};
        case PlaneType::Xz:
            return {point.x, point.z};
    }
    return {};
}

}  // namespace Plane

}  // namespace Vexly::Mathematics
