/*
 * Moves an object with one finger, and scales and turns it with two. Touch events drive the first:
 * OnTouchBegan claims s_touched, which keeps other objects from being touched meanwhile, and
 * OnTouchMoved drags. OnFrame looks for a second finger among those of the shared
 * FingerController, and compares the distance and angle between the two with what _pinch stored at
 * the start. Release gives up the claim and the fingers, whether the touch ends, is refused or
 * cleared, or the object is destroyed.
 */
#include "touch_ui/dragging/TransformableController.h"

#include <algorithm>
#include <cmath>

#include "core/extensions/PlacementExtensions.h"
#include "engine/objects/Fields.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::UI::Scrollers::Draggable {

using Audio::AudioManager;
using Engine::Transform;
using Engine::Vector2;
using Engine::Vector3;
using TouchInput::TouchEvent;
using enum TransformableTouchStates;

namespace {

float GetAngle(Vector2 way) {
    // In degrees from -180 to 180, measured from the x axis: a way of (0, 1) gives 90.
    return std::atan2(way.y, way.x) * Engine::RadiansToDegrees;
}

}  // namespace

void TransformableController::Fields(Engine::FieldVisitor& f) {
    f("MinScaleRatio", MinScaleRatio);
    f("MaxScaleRatio", MaxScaleRatio);
    f("TouchPriority", Priority);
    f("SwallowsTouches", SwallowsTouches);
    f("HandleMultipleTouch", HandleMultipleTouch);
    f("Type", Type);
    f("DraggableObject", DraggableObject);
    f("SfxTouchBegin", SfxTouchBegin);
    f("SfxTouchEnd", SfxTouchEnd);
    f("UseLocalScaleAtStart", UseLocalScaleAtStart);
    f("UseLossyScale", UseLossyScale);
    f("Camera", AssignedCamera);
}

void TransformableController::OnCreated() {
    if (!UseLocalScaleAtStart) return;
    // The scale that belongs to a ratio of 1. ApplyScale writes in the same space, chosen by the
    // same flag.
    _startingScale = UseLossyScale ? GetTransform().GetWorldScale() : GetTransform().GetLocalScale();
}

void TransformableController::OnFirstFrame() {
    if (!AssignedCamera) AssignedCamera = Engine::Camera::GetMain();
    _touchComponent = std::make_unique<TouchInput::Components::TouchableComponent>(*this, SwallowsTouches);
    _touchComponent->RegisterTouchComponent(Priority);
    UpdateTouchHandlerProperties();
    GetFingers();
}

FingerController& TransformableController::GetFingers() {
    // Whichever object asks first creates it, beside itself under its own parent.
    if (!s_fingers)
        s_fingers =
            Engine::SceneObject::Create("FingerController", GetObject().GetParent()).Add<FingerController>();
    return *s_fingers;
}

void TransformableController::OnDestroyed() {
    Subject::OnDestroyed();
    // Without this an object destroyed while touched would keep its claim, and its second finger
    // would keep a callback that captures it.
    Release();
    _touchComponent = nullptr;
}

void TransformableController::UpdateTouchHandlerProperties() {
    // There is no handler before the first frame, where OnFirstFrame calls this again.
    if (!_touchComponent) return;
    TouchInput::TouchHandler& handler = *_touchComponent->GetTouchHandler();
    handler.Priority = Priority;
    handler.SwallowsTouches = SwallowsTouches;
    handler.HandleMultipleTouch = HandleMultipleTouch;
}

void TransformableController::ClearTouches() {
    if (!_touchComponent) return;
    _touchComponent->GetTouchHandler()->ClaimedTouches.clear();
    Release();
}

void TransformableController::Release() {
    _pinch.reset();
    // Also clears the callback of the finger. SetFingerAvailable ignores null, so a touch with one
    // finger needs no test here.
    if (s_fingers) s_fingers->SetFingerAvailable(_secondFinger.Get());
    _secondFinger = nullptr;
    _firstFinger = nullptr;
    // Only the holder gives up the claim, so destroying an untouched object does not disturb
    // another one's drag.
    if (IsTouched()) s_touched = nullptr;
}

void TransformableController::Notify(TransformableTouchStates state) {
    NotifyObservers(Engine::Value::Object(state));
}

/// At the object's own distance from the camera.
Vector3 TransformableController::ToWorld(Vector2 screenPosition) const {
    float depth = AssignedCamera->WorldToScreen(GetTransform().GetPosition()).z;
    return AssignedCamera->ScreenToWorld({screenPosition, depth});
}

bool TransformableController::OnTouchBegan(const TouchEvent& evt) {
    // The camera is tested here because ToWorld uses it without asking.
    if (s_touched || !IsEnabled() || !AssignedCamera) return false;
    s_touched = this;
    // The touch may be newer than the last update. Taking its finger off the list also keeps
    // CheckForSecondFinger from picking the same one.
    GetFingers().UpdateFingers();
    _firstFinger = Hold(GetFingers().GetFinger(evt.FingerId));
    _currentTouchedPosition = ToWorld(evt.Position);
    // Keeps the object from jumping under the finger: at x 5 and touched at 4 the offset is 1, so
    // a finger at 7 puts it at 8.
    _offset = GetTransform().GetPosition() - _currentTouchedPosition;
    bool isAccepted = !DraggableObject || DraggableObject->OnTouchBegan(evt);
    if (!isAccepted) Release();
    AudioManager::PlayEffect(SfxTouchBegin);
    Notify(TouchStart);
    return isAccepted;
}

void TransformableController::OnTouchMoved(const TouchEvent& evt) {
    if (!IsEnabled()) return;
    _currentTouchedPosition = ToWorld(evt.Position);
    if (IsDraggable()) GetTransform().SetPosition(_currentTouchedPosition + _offset);
    if (DraggableObject) DraggableObject->OnTouchMoved(evt);
    Notify(TouchMove);
}

void TransformableController::OnTouchEnded(const TouchEvent& evt) {
    _currentTouchedPosition = ToWorld(evt.Position);
    AudioManager::PlayEffect(SfxTouchEnd);
    // Comes before the others are told, so the claim is already free when they hear of the end.
    Release();
    if (DraggableObject) DraggableObject->OnTouchEnded(evt);
    Notify(TouchEnd);
}

void TransformableController::OnFrame() {
    if (!IsTouched()) return;
    CheckForSecondFinger();
    if (!IsTryingToScale()) return;
    // Both are brought up to date here, so the result does not depend on whether their own OnFrame
    // has run yet.
    _firstFinger->SetPosition();
    _secondFinger->SetPosition();
    Vector2 way = (_secondFinger->GetPosition() - _firstFinger->GetPosition()).XY();
    // Fingers that have been in one place until now begin here.
    if (!_pinch || _pinch->Distance == 0)
        _pinch = {way.Length(), GetAngle(way), _currentScaleRatio, GetTransform().GetLocalEuler().z};
    // A distance of 0 would be divided by in FollowPinch. In the frame where a pinch begins,
    // distance and angle equal the stored ones, so nothing jumps.
    if (IsTransformable() && _pinch->Distance > 0) FollowPinch(way);
}

/// As far from the camera as this object.
FingerComponent* TransformableController::Hold(FingerComponent* finger) const {
    if (!finger) return nullptr;
    // Camera and position have to be set before InitPosition(), which takes the depth from them.
    finger->SetCamera(AssignedCamera.Get());
    finger->GetTransform().SetPosition(GetTransform().GetPosition());
    finger->InitPosition();
    return finger;
}

void TransformableController::CheckForSecondFinger() {
    GetFingers().UpdateFingers();
    if (!GetFingers().IsFingerAvailable()) return;
    // Another pair of fingers has another distance and angle, so measuring it against the old
    // start would make the object jump.
    _pinch.reset();
    // A newer finger takes over, and goes on when this one leaves.
    if (_secondFinger) _secondFinger->SetOnFingerEnded(nullptr);
    _secondFinger = Hold(GetFingers().GetAvailableFinger());
    _secondFinger->SetOnFingerEnded([this] { OnFingerEnded(); });
}

void TransformableController::OnFingerEnded() {
    // The finger is not given back, because UpdateFingers is just retiring it.
    _pinch.reset();
    _secondFinger = nullptr;
}

void TransformableController::FollowPinch(Vector2 way) {
    // Reckoned from the start of the pinch and not from the last frame, so errors do not add up.
    // Fingers 100 apart at a ratio of 1.5 ask for 3 when they are 200 apart.
    SetClampedScaleRatio(way.Length() / _pinch->Distance * _pinch->ScaleRatio);
    if (IsScalable()) ApplyScale();
    if (!IsRotatable()) return;
    Vector3 angles = GetTransform().GetLocalEuler();
    // Only z turns: starting at 10 degrees, fingers that go from an angle of 30 to 75 give 55.
    GetTransform().SetLocalEuler({angles.x, angles.y, _pinch->Rotation + GetAngle(way) - _pinch->Angle});
}

void TransformableController::SetClampedScaleRatio(float unclampedRatio) {
    _unclampedScaleRatio = unclampedRatio;
    // With limits of 0.5 and 2, a ratio of 3 is applied as 2, while the field above keeps the 3.
    _currentScaleRatio = Engine::Clamp(unclampedRatio, MinScaleRatio, MaxScaleRatio);
}

void TransformableController::SetTransformableScale(float unclampedRatio) {
    // The limits hold here too, but IsScalable() is not asked as it is for a pinch.
    SetClampedScaleRatio(unclampedRatio);
    ApplyScale();
}

void TransformableController::ApplyScale() {
    // Taken from the starting scale each time, so repeated calls with one ratio give the same
    // size.
    Vector3 scale = _startingScale * _currentScaleRatio;
    if (UseLossyScale)
        Extensions::SetLossyScale(GetTransform(), scale);
    else
        GetTransform().SetLocalScale(scale);
}

}  // namespace Vexly::UI::Scrollers::Draggable
