#pragma once

#include <memory>

#include "core/patterns/Observer.h"
#include "engine/drawing/Camera.h"
#include "toolkit/touch/TouchableComponent.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::UI::Components {

/// A knob between two ends that a finger moves. Observers are told the new value, a float.
class UISlider : public Patterns::Observer::SubjectObserver, public TouchInput::ITouchable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnDestroyed() override;

    /// 0 at the smallest value, 1 at the largest.
    float GetRatio() const { return _ratio; }
    virtual void SetRatio(float ratio);
    float GetCurrentValue() const { return _currentValue; }
    void SetCurrentValue(float value) { SetRatio((value - _minValue) / (_maxValue - _minValue)); }

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override { UpdateRatio(evt); }
    void OnTouchEnded(const TouchInput::TouchEvent&) override {}

protected:
    virtual void UpdateRatio(const TouchInput::TouchEvent& evt);

private:
    void RegisterTouches();
    void ListenToButtons();
    /// A press moves the knob as far as the button's speed takes it in one frame.
    void Nudge(float direction);
    /// Along the way of the knob.
    float Along(Engine::Vector3 place) const { return _isHorizontal ? place.x : place.y; }

    Engine::Ref<UIButton> _minButton;
    Engine::Ref<UIButton> _maxButton;
    Engine::Ref<Engine::SceneObject> _minBound;
    Engine::Ref<Engine::SceneObject> _maxBound;
    float _minValue = 0;
    float _maxValue = 1;
    /// Of the buttons, in shares of the way for each second.
    float _valueVelocity = 0.4f;
    Engine::Ref<Engine::SceneObject> _knob;
    TouchInput::TouchPriority _touchPriority = TouchInput::TouchPriority::Interface6;
    bool _swallowsTouches = true;
    Engine::Ref<Engine::Camera> _camera;
    float _initialRatio = 0.5f;
    bool _isHorizontal = true;
    bool _useMultiTouches = true;

    std::unique_ptr<TouchInput::Components::TouchableComponent> _touch;
    Engine::Vector3 _minLocalPosition;
    Engine::Vector3 _maxLocalPosition;
    float _ratio = 0.5f;
    float _currentValue = 0.5f;
};

}  // namespace Vexly::UI::Components
