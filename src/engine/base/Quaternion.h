#pragma once

#include "engine/base/Vector.h"

namespace Engine {

struct Quaternion {
    float x = 0;
    float y = 0;
    float z = 0;
    float w = 1;

    /// Degrees; the turn about z comes first, then x, then y.
    static Quaternion FromEuler(Vector3 degrees);
    static Quaternion FromAxis(Vector3 axis, float degrees);
    /// The shortest turn that brings one direction onto the other.
    static Quaternion Between(Vector3 from, Vector3 to);
    static Quaternion LookAlong(Vector3 forward);

    /// Degrees in [0, 360).
    Vector3 ToEuler() const;
    Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Quaternion Normalized() const;

    Quaternion operator*(Quaternion o) const;
    Vector3 operator*(Vector3 v) const;
    bool operator==(Quaternion o) const;
};

/// The share is clamped to 0..1: callers pass speeds that overshoot at low frame rates.
Quaternion Slerp(Quaternion from, Quaternion to, float share);

}  // namespace Engine
