/*
 * Supplies small vectors passed by value, with the arithmetic that the turns and matrices build
 * on. Operators return new vectors, and the compound assignments go through them. Lengths too
 * small to give a direction normalize to zero instead of dividing, so callers can test the result
 * for zero.
 */
#pragma once

#include <cmath>

namespace Engine {

inline constexpr float Pi = 3.14159265358979f;
inline constexpr float DegreesToRadians = Pi / 180.0f;
inline constexpr float RadiansToDegrees = 180.0f / Pi;

struct Vector2 {
    float x = 0;
    float y = 0;

    constexpr Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2 operator*(float s) const { return {x * s, y * s}; }
    constexpr Vector2 operator/(float s) const { return {x / s, y / s}; }
    constexpr Vector2& operator+=(Vector2 o) { return *this = *this + o; }
    constexpr Vector2& operator-=(Vector2 o) { return *this = *this - o; }
    // Comparing squares saves the root, but the limit must be squared too: 1e-10 here stands for a
    // distance of 1e-5.
    constexpr float SquaredLength() const { return x * x + y * y; }
    float Length() const { return std::sqrt(SquaredLength()); }
    Vector2 Normalized() const {
        float length = Length();
        return length > 1e-5f ? *this / length : Vector2{};
    }
    /// Positions that differ by rounding alone are the same place.
    constexpr bool operator==(Vector2 o) const { return (*this - o).SquaredLength() < 1e-10f; }
};

struct Vector3 {
    float x = 0;
    float y = 0;
    float z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    // Converts implicitly, so a Vector2 can be passed where a Vector3 is expected and lies at z =
    // 0. The way back has to be asked for with XY.
    constexpr Vector3(Vector2 v, float z = 0) : x(v.x), y(v.y), z(z) {}

    constexpr Vector2 XY() const { return {x, y}; }
    constexpr Vector3 operator+(Vector3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vector3 operator-(Vector3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    constexpr Vector3 operator*(float s) const { return {x * s, y * s, z * s}; }
    constexpr Vector3 operator/(float s) const { return {x / s, y / s, z / s}; }
    constexpr Vector3& operator+=(Vector3 o) { return *this = *this + o; }
    constexpr Vector3& operator-=(Vector3 o) { return *this = *this - o; }
    constexpr float SquaredLength() const { return x * x + y * y + z * z; }
    float Length() const { return std::sqrt(SquaredLength()); }
    Vector3 Normalized() const {
        float length = Length();
        return length > 1e-5f ? *this / length : Vector3{};
    }
    // Nearness doesn't carry over: x values 0, 0.000008 and 0.000016 equal their neighbours, yet
    // the first and last differ. Don't build hashing or sorting on it.
    constexpr bool operator==(Vector3 o) const { return (*this - o).SquaredLength() < 1e-10f; }
};

constexpr float Dot(Vector2 a, Vector2 b) {
    return a.x * b.x + a.y * b.y;
}
// For unit vectors this is the cosine of the angle between them, which Quaternion::Between uses.
constexpr float Dot(Vector3 a, Vector3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
// The order matters: x cross y gives z, and y cross x gives -z. Parallel vectors give zero.
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
/// Component by component.
constexpr Vector3 Scale(Vector3 a, Vector3 b) {
    return {a.x * b.x, a.y * b.y, a.z * b.z};
}

inline float Distance(Vector2 a, Vector2 b) {
    return (a - b).Length();
}
inline float Distance(Vector3 a, Vector3 b) {
    return (a - b).Length();
}

constexpr float Clamp(float value, float low, float high) {
    // Expects low <= high. NaN fails both comparisons and comes back unchanged.
    return value < low ? low : value > high ? high : value;
}
constexpr float Clamp01(float value) {
    return Clamp(value, 0, 1);
}

/// The share t is not clamped: easings overshoot on purpose.
template <class T>
constexpr T Mix(T from, T to, float t) {
    // Mix(10, 20, 1.2) gives 22, beyond the end.
    return from + (to - from) * t;
}

}  // namespace Engine
