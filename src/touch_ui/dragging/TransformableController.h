#pragma once

#include <memory>

#include "core/patterns/Subject.h"
#include "engine/sound/AudioClip.h"
#include "toolkit/touch/TouchableComponent.h"
#include "touch_ui/dragging/FingerController.h"

namespace Vexly::UI::Scrollers::Draggable {

/// What fingers may do with an object.
enum class TransformType { Draggable, Rotatable, Scalable, All, None };
constexpr auto EnumNames(TransformType) {
    using enum TransformType;
    return std::to_array<Engine::EnumName<TransformType>>({{Draggable, "Draggable"},
                                                           {Rotatable, "Rotatable"},
                                                           {Scalable, "Scalable"},
                                                           {All, "All"},
                                                           {None, "None"}});
}

/// What observers are told.
enum class TransformableTouchStates { TouchStart, TouchMove, TouchEnd, TouchFail };

/// Lets a finger drag the object, and a second one anywhere on the screen scale and turn it. Only one object
/// at a time is handled so; a disabled one refuses touches.
class TransformableController : public Patterns::Observer::Subject, public TouchInput::ITouchable {
public:
    /// How small and how large the object may become, compared with its size at rest.
    float MinScaleRatio = 0.5f;
    float MaxScaleRatio = 2;
    TouchInput::TouchPriority Priority = TouchInput::TouchPriority::Medium;
    bool SwallowsTouches = true;
    bool HandleMultipleTouch = true;
    TransformType Type = TransformType::All;
    /// Hears of the touches, too, and may refuse them.
    Engine::Ref<TouchInput::ITouchable> DraggableObject;
    std::shared_ptr<Engine::AudioClip> SfxTouchBegin;
    std::shared_ptr<Engine::AudioClip> SfxTouchEnd;
    /// The object rests at the size that it has when it is created; otherwise at 1.
    bool UseLocalScaleAtStart = true;
    /// Sizes are those in the world.
    bool UseLossyScale = false;
    /// Screen positions become places through it. The main camera unless set.
    Engine::Ref<Engine::Camera> AssignedCamera;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDestroyed() override;

    /// After Priority or the two flags have changed.
    void UpdateTouchHandlerProperties();
    /// Lets go of all fingers.
    void ClearTouches();

    bool IsDraggable() const { return Type == TransformType::Draggable || Type == TransformType::All; }
    bool IsRotatable() const { return Type == TransformType::Rotatable || Type == TransformType::All; }
    bool IsScalable() const { return Type == TransformType::Scalable || Type == TransformType::All; }
    bool IsTransformable() const { return Type != TransformType::None; }
    bool IsUsingTwoFingers() const { return _secondFinger.Get(); }
    bool IsTryingToScale() const { return _firstFinger && _secondFinger; }

    /// Compared with the size at rest: as the fingers ask for it, and as it is applied.
    float GetUnclampedScaleRatio() const { return _unclampedScaleRatio; }
    float GetCurrentScaleRatio() const { return _currentScaleRatio; }
    void SetTransformableScale(float unclampedRatio);
    /// Under the finger.
    Engine::Vector3 GetCurrentTouchedPosition() const { return _currentTouchedPosition; }

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

private:
    /// How things stood when the second finger came.
    struct Pinch {
        float Distance = 0;
        float Angle = 0;
        float ScaleRatio = 1;
        float Rotation = 0;
    };

    bool IsTouched() const { return s_touched == this; }
    void Release();
    FingerController& GetFingers();
    FingerComponent* Hold(FingerComponent* finger) const;
    void CheckForSecondFinger();
    void OnFingerEnded();
    void Notify(TransformableTouchStates state);
    void SetClampedScaleRatio(float unclampedRatio);
    void ApplyScale();
    void FollowPinch(Engine::Vector2 way);
    Engine::Vector3 ToWorld(Engine::Vector2 screenPosition) const;

    std::unique_ptr<TouchInput::Components::TouchableComponent> _touchComponent;
    Engine::Vector3 _startingScale{1, 1, 1};
    float _unclampedScaleRatio = 1;
    float _currentScaleRatio = 1;
    Engine::Ref<FingerComponent> _firstFinger;
    Engine::Ref<FingerComponent> _secondFinger;
    std::optional<Pinch> _pinch;
    /// From the finger to the object.
    Engine::Vector3 _offset;
    Engine::Vector3 _currentTouchedPosition;

    static inline Engine::Ref<TransformableController> s_touched;
    static inline Engine::Ref<FingerController> s_fingers;
};

}  // namespace Vexly::UI::Scrollers::Draggable
