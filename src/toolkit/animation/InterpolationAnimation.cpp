/*
 * Carries an object or camera from its present pose to a target pose over a given time. The
 * factory methods put the animation on a child object and fill in its fields; StartAnimation()
 * then runs a routine that takes one step per frame. Each step turns the time passed into a ratio,
 * mixes the start and target poses by it and applies the result. Arrival and StopAnimation() both
 * finish in InterpolateEnd(), which destroys the child and reports to the delegate.
 */
#include "toolkit/animation/InterpolationAnimation.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Time.h"

namespace Vexly::Animations::Interpolation {

using Engine::Vector3;

InterpolationAnimation& InterpolationAnimation::Create(Engine::SceneObject& animatedObj) {
    auto& carrier = Engine::SceneObject::Create(animatedObj.GetName() + "_interpolation", &animatedObj);
    auto& animation = carrier.Add<InterpolationAnimation>();
    animation._animatedObj = animatedObj;
    return animation;
}

InterpolationAnimation& InterpolationAnimation::InterpolateObject(
    Engine::SceneObject& animatedObj, Vector3 newPosition, Vector3 newAngle, Vector3 newScale, float duration,
    InterpolationEaseInOutType easeInOutType, InterpolationCompleteDelegate interpolationCompleteDelegate,
    bool canPause, bool useUnscaleTime) {
    InterpolationAnimation& animation = Create(animatedObj);
    animation.NewPosition = newPosition;
    animation.NewAngle = newAngle;
    animation.NewLocalScale = newScale;
    animation.Duration = duration;
    animation.EaseInOutType = easeInOutType;
    animation.InterpolationCompleted = std::move(interpolationCompleteDelegate);
    animation._canPause = canPause;
    animation._isUsingUnscaledTime = useUnscaleTime;
    return animation;
}

InterpolationAnimation& InterpolationAnimation::InterpolateCamera(
    Engine::Camera& animatedCamera, Vector3 newPosition, Vector3 newAngle, float newSize, float duration,
    InterpolationEaseInOutType easeInOutType, InterpolationCompleteDelegate interpolationCompleteDelegate,
    bool canPause) {
    Engine::SceneObject& object = animatedCamera.GetObject();
    // The present scale is passed as the target, so the camera keeps it. The last argument makes
    // camera animations follow the scaled game time.
    InterpolationAnimation& animation =
        InterpolateObject(object, newPosition, newAngle, object.GetTransform().GetLocalScale(), duration,
                          easeInOutType, std::move(interpolationCompleteDelegate), canPause, false);
    animation._animatedCamera = animatedCamera;
    animation.NewCameraSize = newSize;
    return animation;
}

float InterpolationAnimation::GetInterpolationRatio(float startValue, float endValue, float currentValue,
                                                    InterpolationEaseInOutType type) {
    // Needs an endValue above startValue, as their difference is the divisor. From 2 to 6, a
    // current value of 3 gives t = 0.25, which becomes 0.25 for Linear, about 0.146 for Quad,
    // 0.0625 for Expo, about 0.016 for Cubique and 0.4375 for QuadEaseOut. All five curves lead
    // from 0 to 0 and from 1 to 1.
    float t = Engine::Clamp01((currentValue - startValue) / (std::max(startValue, endValue) - startValue));
    switch (type) {
        case InterpolationEaseInOutType::Linear:
            return t;
        case InterpolationEaseInOutType::Quad:
            return 0.5f - 0.5f * std::cos(Engine::Pi * t);
        case InterpolationEaseInOutType::Expo:
            return t * t;
        case InterpolationEaseInOutType::Cubique:
            return t * t * t;
        case InterpolationEaseInOutType::QuadEaseOut:
            return 2 * t - t * t;
    }
    return t;
}

float InterpolationAnimation::GetUniversalAngle(float currentAngle) {
    // Shifts by one turn at most: -90 becomes 270 and 370 becomes 10, so the input should lie
    // between -360 and 720.
    if (currentAngle < 0) return currentAngle + 360;
    return currentAngle > 360 ? currentAngle - 360 : currentAngle;
}

float InterpolationAnimation::GetUniversalAngle(float currentAngle, float otherAngle) {
    currentAngle = GetUniversalAngle(currentAngle);
    // Only the current angle is shifted; the other one is expected to be from 0 to 360. On the way
    // to 10, 350 becomes -10, and on the way to 350, 10 becomes 370: 20 degrees either way instead
    // of 340.
    if (std::abs(currentAngle - otherAngle) <= 180 || currentAngle == 180) return currentAngle;
    return currentAngle > 180 ? currentAngle - 360 : currentAngle + 360;
}

Vector3 InterpolationAnimation::GetUniversalAngles(Vector3 currentAngle) {
    return {GetUniversalAngle(currentAngle.x), GetUniversalAngle(currentAngle.y),
            GetUniversalAngle(currentAngle.z)};
}

Vector3 InterpolationAnimation::GetUniversalAngles(Vector3 currentAngle, Vector3 otherAngle) {
    return {GetUniversalAngle(currentAngle.x, otherAngle.x), GetUniversalAngle(currentAngle.y, otherAngle.y),
            GetUniversalAngle(currentAngle.z, otherAngle.z)};
}

void InterpolationAnimation::OnEnabled() {
    PausableBehaviour::OnEnabled();
    // A pause may have begun or ended while this was hidden.
    Pause(Pausing::PauseManager::GetInstance().IsPaused());
    if (!_isUnderWay) return;
    // An older stepper must not go on beside the new one, or both would take time off
    // `_remaining`. The start pose and the remaining time are kept, so the way continues where it
    // broke off.
    StopRoutines();
    Start(InterpolateStepper());
}

void InterpolationAnimation::StartAnimation() {
    if (std::exchange(_isStarted, true) || !GetObject().IsActiveInScene()) return;
    _isUnderWay = true;
    Start(InterpolateStepper());
}

void InterpolationAnimation::StopAnimation(bool callCompleteDelegate) {
    // Before StartAnimation() this does nothing. After a start on an inactive object it still ends
    // the animation and destroys the carrier.
    if (!_isStarted || std::exchange(_isStopped, true)) return;
    InterpolateEnd(callCompleteDelegate);
}

float InterpolationAnimation::GetRatio(float passed) const {
    return GetInterpolationRatio(0, Duration, passed, EaseInOutType);
}

Engine::Routine InterpolationAnimation::InterpolateStepper() {
    do {
        co_await Engine::NextFrame{};
    } while (TakeStep());
}

bool InterpolationAnimation::TakeStep() {
    if (!_start) {
        // Read once, at the first step, even during a pause. The target is read anew at each step,
        // so changes to it take effect on the way, but the start angles were chosen for the
        // NewAngle of this moment.
        _start = GetStart();
        _remaining = Duration;
    }
    if (_isPaused) return true;
    if (HasArrived()) {
        // The last step may have been rounded down by StepsPerSecond, so the exact target is shown
        // before the end is reported.
        Show(GetTarget());
        InterpolateEnd(true);
        return false;
    }
    _remaining -= _isUsingUnscaledTime ? Engine::Time::UnscaledDelta() : Engine::Time::Delta();
    float passed = Engine::Time::ToStep(Duration - _remaining, StepsPerSecond);
    Show(_start->Towards(GetTarget(), GetRatio(passed)));
    return true;
}

bool InterpolationAnimation::HasArrived() const {
    // The duration is tested first because GetRatio() divides by it. A start that equals the
    // target ends at the first step, however long the duration. The unrounded time is used, so
    // coarse steps do not put off the end.
    return Duration <= 0 || *_start == GetTarget() || GetRatio(Duration - _remaining) >= 1;
}

InterpolationAnimation::Pose InterpolationAnimation::Pose::Towards(const Pose& target, float ratio) const {
    return {GetInterpolationVector3(position, target.position, ratio),
            GetInterpolationVector3(angles, target.angles, ratio),
            GetInterpolationVector3(scale, target.scale, ratio),
            GetInterpolationFloat(orthographicSize, target.orthographicSize, ratio),
            GetInterpolationFloat(fieldOfView, target.fieldOfView, ratio)};
}

InterpolationAnimation::Pose InterpolationAnimation::GetStart() const {
    const Engine::Transform& transform = _animatedObj->GetTransform();
    // The scale is local even when IsLocal is false, as in Show(). Without a camera both sizes
    // stay 0, which matches an untouched NewCameraSize in the comparison with the target.
    Pose start{IsLocal ? transform.GetLocalPosition() : transform.GetPosition(),
               GetUniversalAngles(IsLocal ? transform.GetLocalEuler() : transform.GetEuler(), NewAngle),
               transform.GetLocalScale()};
    if (_animatedCamera) {
        start.orthographicSize = _animatedCamera->GetOrthographicSize();
        start.fieldOfView = _animatedCamera->GetFieldOfView();
    }
    return start;
}

void InterpolationAnimation::Show(const Pose& pose) {
    Engine::Transform& transform = _animatedObj->GetTransform();
    if (IsLocal) {
        transform.SetLocalPosition(pose.position);
        transform.SetLocalEuler(pose.angles);
    } else {
        transform.SetPosition(pose.position);
        transform.SetEuler(pose.angles);
    }
    transform.SetLocalScale(pose.scale);
    if (_animatedCamera) {
        _animatedCamera->SetOrthographicSize(pose.orthographicSize);
        _animatedCamera->SetFieldOfView(pose.fieldOfView);
    }
}

void InterpolationAnimation::InterpolateEnd(bool callCompleteDelegate) {
    _isUnderWay = false;
    StopRoutines();
    // Members are still used below, so the destruction must not take effect before this method
    // returns.
    Destroy(GetObject());
    // Taken out before the call, so a second way into this method cannot report twice. The call
    // comes last, when the state is settled, as the delegate may start another animation.
    auto completed = std::exchange(InterpolationCompleted, nullptr);
    if (completed && callCompleteDelegate) completed(*_animatedObj);
}

}  // namespace Vexly::Animations::Interpolation
