/*
 * Keeps a bird in an endless round between the two ends of a path. A routine moves it out along
 * the curve frame by frame, the end of its resting clip sends it home in a straight tween, and the
 * end of that tween starts the routine again. The resting flag links the routine to the sprite's
 * completion event.
 */
#include "samples/MovingSample.h"

#include "core/debugging/Devevid.h"
#include "engine/base/Time.h"
#include "toolkit/animation/InterpolationAnimation.h"

namespace MovingSample {

using namespace Engine;
using Vexly::Animations::Interpolation::InterpolationAnimation;
using Vexly::Animations::Interpolation::InterpolationEaseInOutType;
using Vexly::Curves::Space;
using Vexly::Debugging::Devevid;
using Vexly::Sprites::VexlyAnimatedSprite;

void Bird::Fields(FieldVisitor& f) {
    f("path", _path);
    f("dot", _dot);
}

void Bird::OnFirstFrame() {
    _sprite = GetObject().Get<VexlyAnimatedSprite>();
    _sprite->AnimationEvent.Add(
        [this](auto&, auto&, const auto& frame, int) { Devevid::Log(GetName() + " " + frame.EventInfo); });
    // Completion events come for the flying clip as well. The flag lets just the resting one
    // through and is cleared on the way, so one rest leads to one flight home.
    _sprite->AnimationComplete.Add([this](auto&, int) {
        // A clip that is missing is over at once, "Fly" too.
        if (!std::exchange(_isResting, false)) return;
        Devevid::Log(GetName() + " has rested");
        FlyHome();
    });
    _path->PreCalculatePoints();
    ShowPath();
    Start(FlyOut());
}

void Bird::ShowPath() {
    const Vector3 behindTheBird{0, 0, 40};
    for (Vector3 point : _path->GetPathWorldPoints()) Instantiate(*_dot, point + behindTheBird, {});
}

Routine Bird::FlyOut() {
    constexpr float unitsPerSecond = 420;
    // Speed is constant whatever the path: 840 units take 2 seconds.
    const float duration = _path->GetLength() / unitsPerSecond;
    _sprite->Play("Fly", false);
    for (float seconds = 0; seconds < duration; seconds += Time::Delta()) {
        Vector3 place = _path->GetPointOnPath(seconds / duration, Space::World);
        Vector3 ahead = _path->GetPointOnPath(seconds / duration + 0.05f, Space::World) - place;
        GetTransform().SetPosition(place);
        // The tilt is half the slope towards a point slightly ahead: a climb of 45 degrees turns
        // the bird by 22.5.
        GetTransform().SetEuler({0, 0, std::atan2(ahead.y, ahead.x) * RadiansToDegrees / 2});
        co_await NextFrame{};
    }
    // The loop ends without drawing the fraction 1, so the last place is set here.
    GetTransform().SetPosition(_path->GetPointOnPath(1, Space::World));
    GetTransform().SetEuler({});
    Devevid::Log(GetName() + " has arrived");
    // Set before the clip is played, because a missing clip completes at once and the bird would
    // otherwise never leave.
    _isResting = true;
    _sprite->Play("Rest", false);
}

void Bird::FlyHome() {
    Face(-1);
    _sprite->Play("Fly", false);
    auto& flight = InterpolationAnimation::InterpolateObject(
        GetObject(), _path->GetPointOnPath(0, Space::World), {}, GetTransform().GetLocalScale(), 1.6f,
        InterpolationEaseInOutType::Quad,
        [this](SceneObject&) {
            Devevid::Log(GetName() + " is home");
            Face(1);
            Start(FlyOut());
        },
        true, false);
    // The target is a point in world space, so the flight must not read it as local.
    flight.IsLocal = false;
    flight.StartAnimation();
}

void Register() {
    Types::Register<Bird>();
}

}  // namespace MovingSample
