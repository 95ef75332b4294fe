#pragma once

#include "engine/base/Quaternion.h"

namespace Engine {

/// Four by four, column by column as the graphics interface takes it.
struct Matrix {
    float m[16] = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

    static Matrix FromPlacement(Vector3 position, Quaternion rotation, Vector3 scale);
    /// Looks along +z; near and far are distances from the viewer.
    static Matrix Orthographic(float halfWidth, float halfHeight, float near, float far);
    static Matrix Perspective(float verticalDegrees, float aspect, float near, float far);

    Vector3 Point(Vector3 p) const;
    Vector3 Direction(Vector3 d) const;
    Vector3 Column(int index) const { return {m[index * 4], m[index * 4 + 1], m[index * 4 + 2]}; }
    /// A matrix that flattens space has no inverse; it gives the identity.
    Matrix Inverse() const;
    Matrix operator*(const Matrix& o) const;
};

}  // namespace Engine
