/*
 * Keeps the parts of an HSL colour in range by clamping them at construction and in the setter, so
 * that conversions can rely on it.
 */
#pragma once

#include "engine/base/Color.h"
#include "engine/base/Vector.h"

namespace Vexly::Colors {

/// A colour by hue (0 to 360 degrees), saturation, lightness and alpha (0 to 1).
class HSLColor {
public:
    // A hue is clamped here, not wrapped: 400 becomes 360, not 40.
    constexpr HSLColor(float h, float s, float l, float a)
        : _h(Engine::Clamp(h, 0, 360)),
          _s(Engine::Clamp01(s)),
          _l(Engine::Clamp01(l)),
          _a(Engine::Clamp01(a)) {}

    static HSLColor FromRGBA(Engine::Color color);
    Engine::Color ToRGBA() const;

    float GetH() const { return _h; }
    float GetS() const { return _s; }
    float GetL() const { return _l; }
    void SetL(float l) { _l = Engine::Clamp01(l); }
    float GetA() const { return _a; }

private:
    float _h;
    float _s;
    float _l;
    float _a;
};

}  // namespace Vexly::Colors
