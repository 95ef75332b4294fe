/*
 * Turns lists of keys into curves and evaluates them. Reading first collects the keys with the
 * slopes they give, then checks their order, and only then works out the slopes left open, because
 * those depend on the neighbours. A curve that was read therefore has rising times and no open
 * slopes when At blends between two keys.
 */
#include "engine/frame/AnimationCurve.h"

#include <limits>

#include "engine/base/Errors.h"

namespace Engine {

namespace {

// NaN marks a slope that the content left open, since any real number could be a given one.
constexpr float Unset = std::numeric_limits<float>::quiet_NaN();
constexpr float Hold = std::numeric_limits<float>::infinity();

float SlopeBetween(const CurveKey& from, const CurveKey& to) {
    return (to.value - from.value) / (to.time - from.time);
}

/// Level at the ends and at every turn; elsewhere flat enough to stay between the neighbours.
float SmoothSlope(const std::vector<CurveKey>& keys, std::size_t index) {
    if (index == 0 || index + 1 == keys.size()) return 0;
    float before = SlopeBetween(keys[index - 1], keys[index]);
    float after = SlopeBetween(keys[index], keys[index + 1]);
    // Slopes 1 and 3 give 1.5, nearer to the flatter side. The case for 0 also keeps slopes such
    // as 2 and -2 from dividing by zero.
    return before * after <= 0 ? 0 : 2 * before * after / (before + after);
}

CurveKey ReadKey(const Value& value) {
    const List& parts = FieldReading::ListOf(value);
    if (parts.size() < 2 || parts.size() > 4)
        throw FormatError("a key is [time, value] or up to two slopes more");
    auto number = [&](std::size_t i) { return static_cast<float>(FieldReading::Number(parts[i])); };
    CurveKey key{number(0), number(1), Unset, Unset};
    if (parts.size() > 2 && parts[2].As<std::string>()) return key;
    if (parts.size() > 2) key.slopeIn = key.slopeOut = number(2);
    if (parts.size() > 3) key.slopeOut = number(3);
    return key;
}

void LeadOn(std::vector<CurveKey>& keys, std::size_t from, const std::string& way) {
    if (way == "hold")
        keys[from].slopeOut = Hold;
    else if (way != "line")
        throw FormatError("the way to the next key is \"line\" or \"hold\", not \"" + way + "\"");
    else if (from + 1 < keys.size())
        keys[from].slopeOut = keys[from + 1].slopeIn = SlopeBetween(keys[from], keys[from + 1]);
}

}  // namespace

float AnimationCurve::At(float time) const {
    if (_keys.empty()) return 0;
    // The first key later than the time: a time exactly on a key starts from that key, and a held
    // value jumps there.
    auto next = std::ranges::upper_bound(_keys, time, {}, &CurveKey::time);
    if (next == _keys.begin()) return _keys.front().value;
    const CurveKey& from = *std::prev(next);
    if (next == _keys.end() || std::isinf(from.slopeOut)) return from.value;

    float length = next->time - from.time;
    float t = (time - from.time) / length;
    float rest = 1 - t;
    // Slopes count per second while t runs from 0 to 1, hence the factor length. Level keys of 0
    // at 0 s and 10 at 2 s give 1.5625 at 0.5 s and 5 at 1 s.
    return rest * rest * ((1 + 2 * t) * from.value + t * length * from.slopeOut) +
           t * t * ((1 + 2 * rest) * next->value - rest * length * next->slopeIn);
}

void FieldTraits<AnimationCurve>::Read(AnimationCurve& field, const Value& value, FieldReader&) {
    const List& list = FieldReading::ListOf(value);
    std::vector<CurveKey> keys;
    for (const Value& key : list) keys.push_back(ReadKey(key));
    // With less_equal two equal times count as disorder too, so that no slope is divided by a
    // length of 0.
    if (!std::ranges::is_sorted(keys, std::ranges::less_equal{}, &CurveKey::time))
        throw FormatError("the keys of a curve stand in the order of their times");
    for (std::size_t i = 0; i < keys.size(); ++i) {
        const List& parts = FieldReading::ListOf(list[i]);
        if (parts.size() == 3 && parts[2].As<std::string>()) LeadOn(keys, i, *parts[2].As<std::string>());
        if (std::isnan(keys[i].slopeIn)) keys[i].slopeIn = SmoothSlope(keys, i);
        if (std::isnan(keys[i].slopeOut)) keys[i].slopeOut = SmoothSlope(keys, i);
    }
    field = AnimationCurve(std::move(keys));
}

}  // namespace Engine
