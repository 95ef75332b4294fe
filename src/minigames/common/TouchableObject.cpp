/*
 * Turns touches on the screen into world positions, drags the object along and reports each step
 * to the observers. OnTouchBegan measures the offset between finger and object, and the moves that
 * follow keep it. Positions and times are stored before the observers are told, because they read
 * them through the getters.
 */
#include "minigames/common/TouchableObject.h"

#include "engine/objects/Fields.h"
#include "engine/physics/Collider.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using TouchInput::Components::TouchableComponent;
using TouchInput::Components::TouchableComponentState;

namespace {

Vector3 ToWorld(const TouchInput::TouchEvent& evt) {
    return Cameras::CameraManager::GetInstance().GetMainCamera()->ScreenToWorld(
        {evt.Position.x, evt.Position.y, 0});
}

}  // namespace

void TouchableObject::Fields(FieldVisitor& f) {
    f("m_IsActive", m_IsActive);
    f("m_TouchPriority", m_TouchPriority);
    f("m_SwallowTouches", m_SwallowTouches);
    f("m_IsUniqueSelectableObject", m_IsUniqueSelectableObject);
    f("m_IsDraggable", m_IsDraggable);
    f("m_LockToAxis", m_LockToAxis);
}

void TouchableObject::OnFirstFrame() {
    RegisterTouchableComponent();
}

void TouchableObject::OnDestroyed() {
    Subject::OnDestroyed();
    UnregisterTouchableComponent();
}

void TouchableObject::RegisterTouchableComponent() {
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, m_SwallowTouches);
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
}

void TouchableObject::SetIsActive(bool isActive) {
    if (auto* collider = GetObject().Get<Collider>()) collider->SetEnabled(isActive);
    // Only the start of a touch looks at this flag, so a touch that is under way still moves the
    // object and ends as usual.
    m_IsActive = isActive;
}

bool TouchableObject::OnTouchBegan(const TouchEvent& evt) {
    // Refused before anything is stored, so the values of the touch before stay, and the observers
    // hear nothing.
    if (!m_IsActive) return false;
    m_LastTouchWorldPosition = ToWorld(evt);
    // Keeps the object from jumping to the finger. An object at (100, 50) touched at (90, 45) has
    // the offset (10, 5); when the finger goes to (120, 45), the object goes to (130, 50).
    m_DraggingOffset = GetTransform().GetPosition() - m_LastTouchWorldPosition;
    m_DraggingOffset.z = 0;
    m_DeltaTime = 0;
    NotifyObservers(Value::Object(TouchableComponentState::TouchBegan));
    return true;
}

void TouchableObject::OnTouchMoved(const TouchEvent& evt) {
    m_LastTouchWorldPosition = ToWorld(evt);
    m_DeltaTime = evt.DeltaTime;
    // Moves the object first, so that the observers find it at its new place.
    if (m_IsDraggable) Drag(m_LastTouchWorldPosition);
    NotifyObservers(Value::Object(TouchableComponentState::TouchMoved));
}

void TouchableObject::Drag(Vector3 finger) {
    const Vector3 place = GetTransform().GetPosition();
    Vector3 target = finger + m_DraggingOffset;
    target.z = place.z;
    // The axis that is not free keeps the object's present coordinate. With Y_ONLY, an object at
    // (100, 50) and a target of (130, 80) give (100, 80).
    if (m_LockToAxis == eAxis::Y_ONLY) target.x = place.x;
    if (m_LockToAxis == eAxis::X_ONLY) target.y = place.y;
    GetTransform().SetPosition(target);
}

void TouchableObject::OnTouchEnded(const TouchEvent& evt) {
    // The position isn't renewed here: observers of the end still read the one from the last move,
    // or from the start if there was none.
    m_DeltaTime = evt.DeltaTime;
    NotifyObservers(Value::Object(TouchableComponentState::TouchEnded));
}

}  // namespace Vexly::Gameplay
