#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/frame/Ease.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

/// How long a tween lasts: so many seconds, or as long as the way takes at a speed.
class Pace {
public:
    Pace(float seconds) : _value(seconds) {}
    /// Units or degrees a second.
    static Pace Speed(float perSecond) {
        Pace pace(perSecond);
        pace._isSpeed = true;
        return pace;
    }
    float SecondsFor(float distance) const { return !_isSpeed ? _value : _value > 0 ? distance / _value : 0; }

private:
    float _value;
    bool _isSpeed = false;
};

/// A running change of something over time, to shape as it starts and to kill later. It runs on without this
/// handle:
///     Tweens::Move(bee, flower, 1).SetEase(Ease::InOutSine).OnDone([=] { … });
class Tween {
public:
    /// Ease::OutQuad unless set.
    Tween& SetEase(Ease ease);
    /// A name to kill it by.
    Tween& SetTag(std::string tag);
    /// Runs on real time, whatever the game's time scale.
    Tween& SetUnscaled(bool isUnscaled = true);
    /// Called after each change.
    Tween& OnStep(std::function<void()> step);
    /// Called once the end is reached, never inside the call that starts the tween. It may kill or start
    /// tweens of the same object.
    Tween& OnDone(std::function<void()> done);

    bool IsRunning() const;
    /// It stops where it is and tells nobody.
    void Kill();

    struct Motion;
    Tween() = default;
    explicit Tween(std::weak_ptr<Motion> motion) : _motion(std::move(motion)) {}

private:
    std::weak_ptr<Motion> _motion;
};

/// Tweens read the value they start from at their first step, in the tween phase of the frame. Several may
/// run on one value: the one started last wins. They end silently with their owner.
namespace Tweens {

/// Any number; `apply` gets each value, at the end exactly `to`.
Tween Value(Object& owner, float from, float to, Pace pace, std::function<void(float)> apply);

Tween Move(SceneObject& object, Vector3 to, Pace pace);
Tween MoveLocal(SceneObject& object, Vector3 to, Pace pace);
/// From where it is to each of the points, in straight lines; the ease spreads over the whole way.
Tween MoveAlong(SceneObject& object, std::vector<Vector3> points, Pace pace);
/// Takes the shortest turn.
Tween Rotate(SceneObject& object, Vector3 euler, Pace pace);
Tween RotateLocal(SceneObject& object, Vector3 euler, Pace pace);
Tween Scale(SceneObject& object, Vector3 to, Pace pace);

/// These add to what other tweens do, and take turns of more than 360 degrees. The axes are the parent's.
Tween RotateBy(SceneObject& object, Vector3 degrees, Pace pace);
Tween ScaleBy(SceneObject& object, Vector3 change, Pace pace);

/// Shakes along a vector and comes to rest where it began: `vibrato` swings a second, of which those
/// backwards reach the share `elasticity` of the forward ones.
Tween PunchPosition(SceneObject& object, Vector3 push, float seconds, float vibrato, float elasticity);
Tween PunchScale(SceneObject& object, Vector3 push, float seconds, float vibrato, float elasticity);

/// All tweens of this owner, and with a scene object those of its components; with a tag only those that bear
/// it. Nobody is told.
void Kill(const Object& owner, std::string_view tag = {});

/// For the frame loop alone.
void Advance();

}  // namespace Tweens

}  // namespace Engine
