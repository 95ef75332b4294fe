#pragma once

#include <functional>
#include <optional>

#include "core/pausing/PausableBehaviour.h"
#include "engine/drawing/Camera.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Animations::Interpolation {

enum class InterpolationEaseInOutType {
    Linear,
    /// Starts and ends gently.
    Quad,
    /// Starts slowly: progress is the square of the time.
    Expo,
    /// Starts more slowly still: progress is the third power of the time.
    Cubique,
    QuadEaseOut,
};
constexpr auto EnumNames(InterpolationEaseInOutType) {
    using enum InterpolationEaseInOutType;
    return std::to_array<Engine::EnumName<InterpolationEaseInOutType>>({{Linear, "Linear"},
                                                                        {Quad, "Quad"},
                                                                        {Expo, "Expo"},
                                                                        {Cubique, "Cubique"},
                                                                        {QuadEaseOut, "QuadEaseOut"}});
}

/// Moves, turns and scales an object, or moves and zooms a camera. It lives on a child of what it animates,
/// and is gone once it has ended: keep it in a Ref.
class InterpolationAnimation : public Pausing::PausableBehaviour {
public:
    /// Gets what was animated. Never called when that was destroyed on the way.
    using InterpolationCompleteDelegate = std::function<void(Engine::SceneObject& animatedObject)>;

    // Both wait for StartAnimation(), so that the fields below can be set. Angles are in degrees and take the
    // short way round. Without `canPause` the animation goes on during the game's pause.

    static InterpolationAnimation& InterpolateObject(
        Engine::SceneObject& animatedObj, Engine::Vector3 newPosition, Engine::Vector3 newAngle,
        Engine::Vector3 newScale, float duration, InterpolationEaseInOutType easeInOutType,
        InterpolationCompleteDelegate interpolationCompleteDelegate, bool canPause, bool useUnscaleTime);
    static InterpolationAnimation& InterpolateCamera(
        Engine::Camera& animatedCamera, Engine::Vector3 newPosition, Engine::Vector3 newAngle, float newSize,
        float duration, InterpolationEaseInOutType easeInOutType,
        InterpolationCompleteDelegate interpolationCompleteDelegate, bool canPause);

    /// The share of the way that is done at the current value.
    static float GetInterpolationRatio(float startValue, float endValue, float currentValue,
                                       InterpolationEaseInOutType type);

    // So far from the old value to the new one, and never beyond either.

    static float GetInterpolationFloat(float oldValue, float newValue, float ratio) {
        return Engine::Mix(oldValue, newValue, Engine::Clamp01(ratio));
    }
    static Engine::Vector3 GetInterpolationVector3(Engine::Vector3 oldValue, Engine::Vector3 newValue,
                                                   float ratio) {
        return Engine::Mix(oldValue, newValue, Engine::Clamp01(ratio));
    }

    // The same direction as the current angle, from 0 to 360, or so that the way to the other one is short.

    static float GetUniversalAngle(float currentAngle);
    static float GetUniversalAngle(float currentAngle, float otherAngle);
    static Engine::Vector3 GetUniversalAngles(Engine::Vector3 currentAngle);
    static Engine::Vector3 GetUniversalAngles(Engine::Vector3 currentAngle, Engine::Vector3 otherAngle);

    InterpolationCompleteDelegate InterpolationCompleted;
    Engine::Vector3 NewPosition;
    Engine::Vector3 NewAngle;
    Engine::Vector3 NewLocalScale;
    /// Both the orthographic size and the field of view.
    float NewCameraSize = 0;
    float Duration = 0;
    InterpolationEaseInOutType EaseInOutType = InterpolationEaseInOutType::Linear;
    /// What moves little in few steps looks the same and draws less; 0 for every frame.
    float StepsPerSecond = 0;
    /// Whether position and angles are in the parent's space, not in the world's.
    bool IsLocal = true;

    void OnEnabled() override;

    /// The first step is taken in the next frame. Only the first call counts; on an inactive object it leads
    /// nowhere. One that is hidden on its way goes on when it is shown again.
    void StartAnimation();
    /// Leaves everything where the last step has put it.
    void StopAnimation(bool callCompleteDelegate);
    void Pause(bool paused) { _isPaused = paused && _canPause; }

protected:
    void OnPaused() override { Pause(true); }
    void OnResumed() override { Pause(false); }

private:
    struct Pose {
        Engine::Vector3 position;
        Engine::Vector3 angles;
        Engine::Vector3 scale;
        float orthographicSize = 0;
        float fieldOfView = 0;

        bool operator==(const Pose&) const = default;
        Pose Towards(const Pose& target, float ratio) const;
    };

    static InterpolationAnimation& Create(Engine::SceneObject& animatedObj);

    Engine::Routine InterpolateStepper();
    /// Whether there is another one to take.
    bool TakeStep();
    bool HasArrived() const;
    float GetRatio(float passed) const;
    Pose GetStart() const;
    Pose GetTarget() const { return {NewPosition, NewAngle, NewLocalScale, NewCameraSize, NewCameraSize}; }
    void Show(const Pose& pose);
    void InterpolateEnd(bool callCompleteDelegate);

    Engine::Ref<Engine::SceneObject> _animatedObj;
    /// None when it animates an object.
    Engine::Ref<Engine::Camera> _animatedCamera;
    /// Where the way began; none before the first step.
    std::optional<Pose> _start;
    float _remaining = 0;
    bool _isStarted = false;
    bool _isUnderWay = false;
    bool _isStopped = false;
    bool _isPaused = false;
    bool _canPause = false;
    bool _isUsingUnscaledTime = false;
};

}  // namespace Vexly::Animations::Interpolation
