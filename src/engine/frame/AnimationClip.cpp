#include "engine/frame/AnimationClip.h"

namespace Engine {

void AnimationClip::Fields(FieldVisitor& f) {
    f("length", _length);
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

}  // namespace Engine
