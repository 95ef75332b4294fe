#pragma once

#include "engine/sound/AudioClip.h"
#include "minigames/camouflage/WheelBackground.h"
#include "toolkit/animation/InterpolationAnimation.h"
#include "toolkit/touch/BaseTouchable.h"
#include "toolkit/touch/TouchableComponent.h"

namespace Vexly::Gameplay {

/// A disc of colours that turns with the finger, rolls on, and comes to rest with the middle of a sector at
/// the top. That one is selected. Observers are told an eEvent.
class CircularWheel : public TouchInput::Components::BaseTouchable, public TouchInput::ITouchable {
public:
    /// At rest it repeats the first and the third one each frame.
    enum class eEvent { WHEEL_SNAPPED, WHEEL_SPUN, WHEEL_STOPPED, WHEEL_SELECTION_CHANGED };

    static constexpr float FULL_CIRCLE_DEGREES = 360;
    static constexpr int NB_PARTS = 4;
    /// In seconds, for half a sector.
    static constexpr float WHEEL_SNAP_TIME = 0.3f;
    static constexpr float AUTO_SCROLL_DEGREES = 405;
    /// In seconds.
    static constexpr float AUTO_SCROLL_TIME = 3;
    // Momentum is in degrees a frame.

    /// Lost each second.
    static constexpr float MOMENTUM_DRAG_SPEED = 5;
    /// Below it the wheel comes to rest.
    static constexpr float MOMENTUM_ACTIVATION_THRESHOLD = 1;
    /// Share of the finger's movement that becomes momentum.
    static constexpr float MOMENTUM_DAMPENING_RATIO = 0.3f;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override { RegisterTouchComponent(); }
    void OnFrame() override;
    void OnDestroyed() override;

    /// The object is the disc, with a WheelBackground.
    virtual void SetParts(Engine::SceneObject& parentObject);
    /// None without a disc.
    virtual std::shared_ptr<Engine::Texture> GetSelectedColorRamp() const;
    bool HasBeenTouched() const { return m_HasBeenTouched; }

    /// Shows once what the wheel can do.
    void AutoScrollWheel(bool clockwise);
    void StopWheel();
    /// Turns to the middle of the selected sector.
    virtual void SnapToPosition();

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

protected:
    virtual void OnSnapComplete();
    virtual void RegisterTouchComponent();
    virtual void UnregisterTouchComponent() { m_TouchComponent = nullptr; }

private:
    using Clip = std::shared_ptr<Engine::AudioClip>;
    using TouchState = TouchInput::Components::TouchableComponentState;

    void Tell(eEvent event) { NotifyObservers(Engine::Value::Object(event)); }
    void SelectSector();
    void RollOn();
    float GetAngle() const { return m_RotationAnchor->GetLocalEuler().z; }

    TouchInput::TouchPriority m_TouchPriority = TouchInput::TouchPriority::Medium;
    Clip m_WheelSpinSFX;
    Clip m_ColorChangeSFX;

    Engine::Ref<Engine::Transform> m_RotationAnchor;
    Engine::Ref<WheelBackground> m_WheelBackground;
    std::unique_ptr<TouchInput::Components::TouchableComponent> m_TouchComponent;
    int m_SelectedIndex = 0;
    // Where the finger was last.
    Engine::Vector2 m_LastPoint;
    Engine::Vector2 m_LastTouchWorldPosition;
    float m_Momentum = 0;
    /// In degrees, to turn in the next frame; clockwise below 0.
    float m_RotationAngle = 0;
    bool m_IsClockwise = true;
    TouchState m_TouchStatus = TouchState::TouchBegan;
    Engine::Ref<Animations::Interpolation::InterpolationAnimation> m_SnapAnimation;
    bool m_HasAutoScrolled = false;
    bool m_CanPlayColorChangeSFX = true;
    bool m_HasBeenTouched = false;
};

}  // namespace Vexly::Gameplay
