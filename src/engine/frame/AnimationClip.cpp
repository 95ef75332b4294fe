/*
 * Names the stored settings of a clip and works out its times: where no length was set, the latest
 * key of its curves ends it.
 */
#include "engine/frame/AnimationClip.h"

#include <algorithm>

#include "engine/base/Time.h"

namespace Engine {

void AnimationClip::Fields(FieldVisitor& f) {
    f("length", _length);
    f("stepsPerSecond", _stepsPerSecond);
    f("wrapMode", _wrapMode);
    f("curves", _curves);
    f("events", _events);
}

float AnimationClip::GetLength() const {
    if (_length) return *_length;
    float end = 0;
    for (const ClipCurve& curve : _curves) {
        if (!curve.keys.GetKeys().empty()) end = std::max(end, curve.keys.GetKeys().back().time);
    }
    return end;
}

float AnimationClip::ToStep(float time) const {
    // From the end on the time stays unrounded, so that the last pose is exact.
    return time < GetLength() ? Time::ToStep(time, _stepsPerSecond) : time;
}

}  // namespace Engine
