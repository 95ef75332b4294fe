/*
 * Holds a rectangle, a box and a ray as plain values, with the tests and sums made on them. The
 * box is kept as two corners from which centre and size are derived, and its Contains relies on
 * min not exceeding max on any axis.
 */
#pragma once

#include <algorithm>

#include "engine/base/Matrix.h"

namespace Engine {

struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    constexpr bool Contains(Vector2 p) const {
        // The far edges are left out, so rectangles side by side do not share a border point: with
        // x 0 and width 10, 0 is inside and 10 is not.
        return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height;
    }
    constexpr bool operator==(const Rect&) const = default;
};

/// An axis-aligned box. A fresh one is a point at the origin.
struct Bounds {
    Vector3 min;
    Vector3 max;

    static Bounds FromCenter(Vector3 center, Vector3 size) { return {center - size / 2, center + size / 2}; }

    constexpr Vector3 Center() const { return (min + max) / 2; }
    constexpr Vector3 Size() const { return max - min; }
    constexpr Vector3 Extents() const { return Size() / 2; }
    /// Borders included.
    constexpr bool Contains(Vector3 p) const {
        return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y && p.z >= min.z && p.z <= max.z;
    }
    void Enclose(Vector3 p) {
        // The box only grows. A fresh one already holds the origin, so for a tight fit start with
        // both corners at the first point.
        min = {std::min(min.x, p.x), std::min(min.y, p.y), std::min(min.z, p.z)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y), std::max(max.z, p.z)};
    }
    void Enclose(const Bounds& o) {
        Enclose(o.min);
        Enclose(o.max);
    }
    /// The axis-aligned box around this one after it was moved, turned and scaled.
    Bounds Transformed(const Matrix& matrix) const {
        Vector3 center = matrix.Point(Center());
        Vector3 half = Extents();
        Vector3 reach;
        for (int axis = 0; axis < 3; ++axis) {
            Vector3 column = matrix.Column(axis) * (axis == 0 ? half.x : axis == 1 ? half.y : half.z);
            // Without absolute values, contributions of opposite sign would cancel out. After a
            // quarter turn about z, half sizes 1, 2, 3 reach 2, 1, 3.
            reach += {std::abs(column.x), std::abs(column.y), std::abs(column.z)};
        }
        return {center - reach, center + reach};
    }
};

struct Ray {
    Vector3 origin;
    Vector3 direction;

    // Counts in lengths of direction, so it is a true distance only if direction has length 1.
    Vector3 At(float distance) const { return origin + direction * distance; }
};

}  // namespace Engine
