/*
 * Turns touches and button presses into a ratio from 0 to 1, and that into a value and a knob
 * position. Both inputs end in SetRatio, which keeps ratio, value and knob in step and then
 * notifies the observers. The work is done in the slider's local space, along x or y, so the
 * slider may be moved or turned as a whole.
 */
#include "touch_ui/panels/UISlider.h"

#include <cmath>

#include "engine/base/Time.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::UI::Components {

using Engine::Vector3;

void UISlider::Fields(Engine::FieldVisitor& f) {
    SubjectObserver::Fields(f);
    f("MinButton", _minButton);
    f("MaxButton", _maxButton);
    f("MinBound", _minBound);
    f("MaxBound", _maxBound);
    f("MinValue", _minValue);
    f("MaxValue", _maxValue);
    f("ValueVelocity", _valueVelocity);
    f("Slider", _knob);
    f("TouchPriority", _touchPriority);
    f("SwallowsTouches", _swallowsTouches);
    f("Camera", _camera);
    f("InitialRatio", _initialRatio);
    f("IsHorizontal", _isHorizontal);
    f("UseMultiTouches", _useMultiTouches);
}

void UISlider::OnCreated() {
    RegisterTouches();
    if (!_camera) _camera = Cameras::CameraManager::GetInstance().GetGUICamera();
    ListenToButtons();
    // The ends are read once, in local space; moving a bound within the slider later has no
    // effect.
    _minLocalPosition = GetTransform().ToLocal(_minBound->GetTransform().GetPosition());
    _maxLocalPosition = GetTransform().ToLocal(_maxBound->GetTransform().GetPosition());
    // Needs the ends and the camera setup above it to be done, and already notifies observers
    // during creation.
    SetRatio(_initialRatio);
}

void UISlider::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    _touch = nullptr;
}

void UISlider::RegisterTouches() {
    _touch = std::make_unique<TouchInput::Components::TouchableComponent>(*this, _swallowsTouches);
    _touch->RegisterTouchComponent(_touchPriority);
    _touch->GetTouchHandler()->HandleMultipleTouch = _useMultiTouches;
}

void UISlider::ListenToButtons() {
    // Both buttons are needed; with just one set, neither is connected.
    if (!_minButton || !_maxButton) return;
    _minButton->ButtonDownResponse.Add([this] { Nudge(-1); }, this);
    _maxButton->ButtonDownResponse.Add([this] { Nudge(1); }, this);
    SubjectsList.insert(SubjectsList.end(), {_minButton, _maxButton});
}

void UISlider::Nudge(float direction) {
    // The velocity is a share of the whole range per second: 0.5 over a frame of 0.02 seconds
    // moves the ratio by 0.01.
    SetRatio(_ratio + direction * _valueVelocity * Engine::Time::Delta());
}

void UISlider::SetRatio(float ratio) {
    // Ends that meet leave no way to go.
    if (std::isnan(ratio)) return;
    // Clamping here lets callers pass ratios beyond the ends, as a finger past a bound or a nudge
    // at the limit does.
    _ratio = Engine::Clamp01(ratio);
    // From 10 to 20, a ratio of 0.25 gives 12.5. The value is set before observers are notified,
    // so they get the new one.
    _currentValue = Engine::Mix(_minValue, _maxValue, _ratio);
    float way = Engine::Mix(Along(_minLocalPosition), Along(_maxLocalPosition), _ratio);
    Engine::Transform& knob = _knob->GetTransform();
    float depth = knob.GetLocalPosition().z;
    knob.SetPosition(GetTransform().ToWorld(_isHorizontal ? Vector3{way, 0, depth} : Vector3{0, way, depth}));
    NotifyObservers(_currentValue);
}

bool UISlider::OnTouchBegan(const TouchInput::TouchEvent& evt) {
    UpdateRatio(evt);
    return true;
}

void UISlider::UpdateRatio(const TouchInput::TouchEvent& evt) {
    Vector3 finger = GetTransform().ToLocal(_camera->ScreenToWorld(evt.Position));
    float length = std::abs(Along(_maxLocalPosition) - Along(_minLocalPosition));
    // With ends at -2 and 2, a finger at 1 gives 3 / 4 = 0.75. If the ends meet, a finger exactly
    // on them gives 0 / 0, which SetRatio ignores.
    SetRatio((Along(finger) - Along(_minLocalPosition)) / length);
}

}  // namespace Vexly::UI::Components
