/*
 * Represents turns as unit quaternions and converts them from and to axes, directions and Euler
 * angles. A product applies its right operand first, and turning a vector relies on unit length,
 * which is why constructions that don't yield it by themselves end in Normalized. LookAlong is
 * built from two calls of Between, and ToEuler undoes the order of turns that FromEuler sets.
 */
#include "engine/base/Quaternion.h"

#include <algorithm>

namespace Engine {

namespace {

// Brings an angle into [0, 360): -30 becomes 330. Values within 0.0001 of 360 become 0, because
// adding 360 to a tiny negative angle can round to 360 itself.
float Wrapped(float degrees) {
    float wrapped = std::fmod(degrees, 360.0f);
    if (wrapped < 0) wrapped += 360.0f;
    return wrapped >= 360.0f - 1e-4f ? 0.0f : wrapped;
}

float Dot4(Quaternion a, Quaternion b) {
    return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
}

}  // namespace

Quaternion Quaternion::FromAxis(Vector3 axis, float degrees) {
    Vector3 unit = axis.Normalized();
    float half = degrees * DegreesToRadians / 2;
    float sine = std::sin(half);
    return {unit.x * sine, unit.y * sine, unit.z * sine, std::cos(half)};
}

Quaternion Quaternion::FromEuler(Vector3 degrees) {
    return FromAxis({0, 1, 0}, degrees.y) * FromAxis({1, 0, 0}, degrees.x) * FromAxis({0, 0, 1}, degrees.z);
}

Quaternion Quaternion::Between(Vector3 from, Vector3 to) {
    Vector3 a = from.Normalized();
    Vector3 b = to.Normalized();
    float cosine = Dot(a, b);
    // For opposite directions the cross product and 1 + cosine both vanish and leave no axis, so
    // any line across a serves for the half turn. The y axis steps in when a lies along x.
    if (cosine < -0.99999f) {
        Vector3 side = Cross({1, 0, 0}, a);
        if (side.SquaredLength() < 1e-6f) side = Cross({0, 1, 0}, a);
        return FromAxis(side, 180);
    }
    Vector3 axis = Cross(a, b);
    // The cross product has length sin(angle) and w is 1 + cos(angle); normalizing turns these
    // into the sine and cosine of half the angle. At 90 degrees both are 1 and become 0.707.
    return Quaternion{axis.x, axis.y, axis.z, 1 + cosine}.Normalized();
}

Quaternion Quaternion::LookAlong(Vector3 forward) {
    Vector3 z = forward.Normalized();
    if (z.SquaredLength() == 0) return {};
    Quaternion turn = Between({0, 0, 1}, z);
    constexpr Vector3 up{0, 1, 0};
    Vector3 wantedUp = (up - z * z.y).Normalized();
    if (wantedUp.SquaredLength() == 0) return turn;
    // The first turn leaves the roll open. Both vectors here lie across z, so the second turn
    // rolls about it and keeps the direction. Straight up or down has no wanted up and returned
    // earlier.
    return Between(turn * up, wantedUp) * turn;
}

Vector3 Quaternion::ToEuler() const {
    // Rounding can push the sine slightly past 1, where asin would give NaN.
    float sineX = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
    float angleX = std::asin(sineX);
    float angleY;
    float angleZ;
    if (std::abs(sineX) > 0.99999f) {
        // Looking straight up or down, y and z turn about the same line: all of it counts as y.
        angleY = std::atan2(2 * (w * y - x * z), 1 - 2 * (y * y + z * z));
        angleZ = 0;
    } else {
        angleY = std::atan2(2 * (x * z + w * y), 1 - 2 * (x * x + y * y));
        angleZ = std::atan2(2 * (x * y + w * z), 1 - 2 * (x * x + z * z));
    }
    return {Wrapped(angleX * RadiansToDegrees), Wrapped(angleY * RadiansToDegrees),
            Wrapped(angleZ * RadiansToDegrees)};
}

Quaternion Quaternion::Normalized() const {
    float length = std::sqrt(Dot4(*this, *this));
    return length > 0 ? Quaternion{x / length, y / length, z / length, w / length} : Quaternion{};
}

Quaternion Quaternion::operator*(Quaternion o) const {
    return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y + y * o.w + z * o.x - x * o.z,
            w * o.z + z * o.w + x * o.y - y * o.x, w * o.w - x * o.x - y * o.y - z * o.z};
}

Vector3 Quaternion::operator*(Vector3 v) const {
    Vector3 axis{x, y, z};
    Vector3 twice = Cross(axis, v) * 2;
    return v + twice * w + Cross(axis, twice);
}

bool Quaternion::operator==(Quaternion o) const {
    // A quaternion and its negative are the same turn, hence the absolute value. For unit
    // quaternions the tolerance is about 0.16 degrees.
    return std::abs(Dot4(*this, o)) > 1 - 1e-6f;
}

Quaternion Slerp(Quaternion from, Quaternion to, float share) {
    share = Clamp01(share);
    float cosine = Dot4(from, to);
    // Negating one end keeps its turn but makes the path the shorter one.
    if (cosine < 0) {
        to = {-to.x, -to.y, -to.z, -to.w};
        cosine = -cosine;
    }
    float a = 1 - share;
    float b = share;
    // For nearly equal turns sin(angle) nears zero, so the plain shares are used and the final
    // Normalized restores the length.
    if (cosine < 0.9995f) {
        float angle = std::acos(cosine);
        a = std::sin(a * angle) / std::sin(angle);
        b = std::sin(b * angle) / std::sin(angle);
    }
    return Quaternion{from.x * a + to.x * b, from.y * a + to.y * b, from.z * a + to.z * b,
                      from.w * a + to.w * b}
        .Normalized();
}

}  // namespace Engine
