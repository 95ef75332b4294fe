#pragma once

#include <string>
#include <vector>

#include "engine/frame/AnimationCurve.h"
#include "engine/objects/SettingsAsset.h"

namespace Engine {

/// What happens at the end of a clip. The numbers are those of stored settings.
enum class WrapMode {
    /// What the clip itself says, else once.
    Default = 0,
    Once = 1,
    Loop = 2,
    PingPong = 4,
    /// Holds the last pose and never ends.
    ClampForever = 8,
};

constexpr auto EnumNames(WrapMode) {
    return std::to_array<EnumName<WrapMode>>({{WrapMode::Default, "Default"},
                                              {WrapMode::Once, "Once"},
                                              {WrapMode::Loop, "Loop"},
                                              {WrapMode::PingPong, "PingPong"},
                                              {WrapMode::ClampForever, "ClampForever"}});
}

/// Drives one number.
struct ClipCurve {
    /// A child by its path of names, or empty for the object that plays the clip.
    std::string object;
    /// "position.x", "rotation.z", "scale.y" in the parent's space; "active"; or the name of any field of a
    /// component that is a number, with ".r" or ".x" for a part of a colour or vector.
    std::string value;
    AnimationCurve keys;

    void Fields(FieldVisitor& f) {
        f("object", object);
        f("value", value);
        f("keys", keys);
    }
};

/// Calls an operation of the object that plays the clip, or of the nearest one above it that has it.
struct ClipEvent {
    float time = 0;
    std::string call;

    void Fields(FieldVisitor& f) {
        f("time", time);
        f("call", call);
    }
};

/// A short piece of motion for an object and what is below it.
class AnimationClip : public SettingsAsset {
public:
    void Fields(FieldVisitor& f) override;

    /// In seconds; up to the last key where nobody set it.
    float GetLength() const;
    void SetLength(float seconds) { _length = seconds; }
    /// The time whose pose is shown now. Calm motion in few steps a second looks the same and draws less.
    float ToStep(float time) const;
    WrapMode GetWrapMode() const { return _wrapMode; }
    const std::vector<ClipCurve>& GetCurves() const { return _curves; }
    void AddCurve(ClipCurve curve) { _curves.push_back(std::move(curve)); }
    const std::vector<ClipEvent>& GetEvents() const { return _events; }
    void AddEvent(ClipEvent event) { _events.push_back(std::move(event)); }

private:
    std::optional<float> _length;
    /// 0 for every frame.
    float _stepsPerSecond = 0;
    WrapMode _wrapMode = WrapMode::Default;
    std::vector<ClipCurve> _curves;
    std::vector<ClipEvent> _events;
};

}  // namespace Engine
