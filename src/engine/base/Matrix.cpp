/*
 * Builds and combines 4 x 4 transforms stored column by column, so entry (row, column) sits at
 * m[column * 4 + row]. Columns 0 to 2 hold the turned and scaled axes and column 3 the position.
 * The product applies its right operand first, so parent * child places a child within its parent.
 * Point and Direction ignore the bottom row, so they suit placements but not Perspective, whose
 * result needs a division by w.
 */
#include "engine/base/Matrix.h"

namespace Engine {

Matrix Matrix::FromPlacement(Vector3 position, Quaternion rotation, Vector3 scale) {
    Vector3 x = rotation * Vector3{scale.x, 0, 0};
    Vector3 y = rotation * Vector3{0, scale.y, 0};
    Vector3 z = rotation * Vector3{0, 0, scale.z};
    return {{x.x, x.y, x.z, 0, y.x, y.y, y.z, 0, z.x, z.y, z.z, 0, position.x, position.y, position.z, 1}};
}

// Maps z from near..far onto -1..1. With near 1 and far 3, depth is 2: z = 1 gives 1 - 2 = -1, and
// z = 3 gives 3 - 2 = 1. Equal near and far would divide by zero.
Matrix Matrix::Orthographic(float halfWidth, float halfHeight, float near, float far) {
    float depth = far - near;
    return {{1 / halfWidth, 0, 0, 0, 0, 1 / halfHeight, 0, 0, 0, 0, 2 / depth, 0, 0, 0, -(far + near) / depth,
             1}};
}

Matrix Matrix::Perspective(float verticalDegrees, float aspect, float near, float far) {
    float zoom = 1 / std::tan(verticalDegrees * DegreesToRadians / 2);
    float depth = far - near;
    // The single 1 in the third column copies z into w, so dividing by w shrinks what is far away.
    // At z = near the quotient is -1, at z = far it is 1.
    return {{zoom / aspect, 0, 0, 0, 0, zoom, 0, 0, 0, 0, (far + near) / depth, 1, 0, 0,
             -2 * far * near / depth, 0}};
}

Vector3 Matrix::Point(Vector3 p) const {
    return Direction(p) + Column(3);
}

Vector3 Matrix::Direction(Vector3 d) const {
    return Column(0) * d.x + Column(1) * d.y + Column(2) * d.z;
}

Matrix Matrix::operator*(const Matrix& o) const {
    Matrix result;
    for (int column = 0; column < 4; ++column) {
        for (int row = 0; row < 4; ++row) {
            float sum = 0;
            for (int k = 0; k < 4; ++k) sum += m[k * 4 + row] * o.m[column * 4 + k];
            result.m[column * 4 + row] = sum;
        }
    }
    return result;
}

Matrix Matrix::Inverse() const {
    // Cofactors by pairs of rows: twelve 2 x 2 determinants serve all sixteen.
    const float* a = m;
    float b00 = a[0] * a[5] - a[1] * a[4], b01 = a[0] * a[6] - a[2] * a[4], b02 = a[0] * a[7] - a[3] * a[4];
    float b03 = a[1] * a[6] - a[2] * a[5], b04 = a[1] * a[7] - a[3] * a[5], b05 = a[2] * a[7] - a[3] * a[6];
    float b06 = a[8] * a[13] - a[9] * a[12], b07 = a[8] * a[14] - a[10] * a[12];
    float b08 = a[8] * a[15] - a[11] * a[12], b09 = a[9] * a[14] - a[10] * a[13];
    float b10 = a[9] * a[15] - a[11] * a[13], b11 = a[10] * a[15] - a[11] * a[14];
    float determinant = b00 * b11 - b01 * b10 + b02 * b09 + b03 * b08 - b04 * b07 + b05 * b06;
    // Only an exact zero stops here, before the division below.
    if (determinant == 0) return {};
    float d = 1 / determinant;
    return {{(a[5] * b11 - a[6] * b10 + a[7] * b09) * d, (a[2] * b10 - a[1] * b11 - a[3] * b09) * d,
             (a[13] * b05 - a[14] * b04 + a[15] * b03) * d, (a[10] * b04 - a[9] * b05 - a[11] * b03) * d,
             (a[6] * b08 - a[4] * b11 - a[7] * b07) * d, (a[0] * b11 - a[2] * b08 + a[3] * b07) * d,
             (a[14] * b02 - a[12] * b05 - a[15] * b01) * d, (a[8] * b05 - a[10] * b02 + a[11] * b01) * d,
             (a[4] * b10 - a[5] * b08 + a[7] * b06) * d, (a[1] * b08 - a[0] * b10 - a[3] * b06) * d,
             (a[12] * b04 - a[13] * b02 + a[15] * b00) * d, (a[9] * b02 - a[8] * b04 - a[11] * b00) * d,
             (a[5] * b07 - a[4] * b09 - a[6] * b06) * d, (a[0] * b09 - a[1] * b07 + a[2] * b06) * d,
             (a[13] * b01 - a[12] * b03 - a[14] * b00) * d, (a[8] * b03 - a[9] * b01 + a[10] * b00) * d}};
}

}  // namespace Engine
