#pragma once

#include <vector>

#include "engine/objects/Fields.h"

namespace Engine {

/// A number at a time, and how steeply the curve comes and goes there, in units a second. An infinite slope
/// out holds the value until the next key.
struct CurveKey {
    float time;
    float value;
    float slopeIn = 0;
    float slopeOut = 0;
};

/// A number that changes over time.
class AnimationCurve {
public:
    AnimationCurve() = default;
    /// In the order of their times.
    explicit AnimationCurve(std::vector<CurveKey> keys) : _keys(std::move(keys)) {}

    const std::vector<CurveKey>& GetKeys() const { return _keys; }
    /// The first and the last value hold outside the keys.
    float At(float time) const;

private:
    std::vector<CurveKey> _keys;
};

/// Content gives a list of keys. Each is [time, value], which makes a smooth curve that never leaves the
/// range of its keys; or [time, value, slope], [time, value, slopeIn, slopeOut]; or [time, value, "line"] and
/// [time, value, "hold"] for the way to the next key.
template <>
struct FieldTraits<AnimationCurve> {
    static void Read(AnimationCurve& field, const Value& value, FieldReader& reader);
};

}  // namespace Engine
