/*
 * Finds the two keys around a place by binary search, which relies on their ascending order, and
 * mixes their colours.
 */
#include "engine/drawing/Gradient.h"

#include <algorithm>

#include "engine/base/Vector.h"

namespace Engine {

void Gradient::Key::Fields(FieldVisitor& f) {
    f("place", place);
    f("color", color);
}

void Gradient::Fields(FieldVisitor& f) {
    f("keys", _keys);
}

Color Gradient::Evaluate(float place) const {
    if (_keys.empty()) return Color::White;
    auto next = std::ranges::upper_bound(_keys, place, {}, &Key::place);
    if (next == _keys.begin()) return next->color;
    const Key& last = next[-1];
    if (next == _keys.end()) return last.color;
    // The next key lies strictly beyond the last, so the divisor is above zero. Keys at 0 and 0.5
    // mix evenly at 0.25.
    return Mix(last.color, next->color, (place - last.place) / (next->place - last.place));
}

}  // namespace Engine
