/*
 * Turns a finger's drag into a spin of the globe. A touch that begins stores its place and time;
 * UpdateGlobeController measures the way and the time since the last stored ones, hands the speed
 * to the controller and stores the new ones. Observers hear of the begin and the end.
 */
#include "game/globe/GlobeRotationTouchComponent.h"

#include "engine/base/Time.h"
#include "toolkit/cameras/CameraManager.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using TouchInput::TouchEvent;
using TouchInput::Components::TouchableComponent;
using TouchInput::Components::TouchableComponentState;

void GlobeRotationTouchComponent::Fields(FieldVisitor& f) {
    BaseTouchable::Fields(f);
    f("m_GlobeController", m_GlobeController);
    f("m_TouchPriority", m_TouchPriority);
    f("m_HandleMutipleTouch", m_HandleMutipleTouch);
    f("m_SwallowTouches", m_SwallowTouches);
    f("m_Sensitivity", m_Sensitivity);
}

void GlobeRotationTouchComponent::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    UnregisterTouchComponent();
}

void GlobeRotationTouchComponent::RegisterTouchComponent() {
    // Registering again replaces the former registration instead of adding a second one.
    UnregisterTouchComponent();
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, m_SwallowTouches);
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
    m_TouchableComponent->GetTouchHandler()->HandleMultipleTouch = m_HandleMutipleTouch;
}

void GlobeRotationTouchComponent::UnregisterTouchComponent() {
    m_TouchableComponent = nullptr;
}

Vector3 GlobeRotationTouchComponent::GetWorldPosition(const TouchEvent& evt) {
    const Camera* camera = Cameras::CameraManager::GetInstance().GetMainCamera();
    return camera ? camera->ScreenToWorld(evt.Position) : Vector3{};
}

bool GlobeRotationTouchComponent::OnTouchBegan(const TouchEvent& evt) {
    TouchInput::TouchManager::GetInstance().CancelAllTouches();
    // A fresh time and place keep the first measurement from reaching back to the previous touch.
    m_PreviousTime = Time::Now();
    m_LastWorldPosition = GetWorldPosition(evt);
    if (!IsActive()) return false;
    NotifyObservers(Value::Object(TouchableComponentState::TouchBegan));
    return true;
}

void GlobeRotationTouchComponent::OnTouchEnded(const TouchEvent& evt) {
    // The last speed is set before the observers hear of the end.
    UpdateGlobeController(evt);
    NotifyObservers(Value::Object(TouchableComponentState::TouchEnded));
}

void GlobeRotationTouchComponent::UpdateGlobeController(const TouchEvent& evt) {
    Vector3 position = GetWorldPosition(evt);
    Vector2 way = (position - m_LastWorldPosition).XY();
    auto elapsed = static_cast<float>(Time::Now() - m_PreviousTime);
    // Without elapsed time there is nothing to divide by, and without movement the present spin
    // goes on slowing down by itself. A way of 30 units in 0.1 seconds at a sensitivity of 1 gives
    // a speed of 300.
    if (m_GlobeController && elapsed != 0 && !(way == Vector2{}))
        m_GlobeController->SetLinearVelocity(way / elapsed * m_Sensitivity);
    m_LastWorldPosition = position;
    m_PreviousTime = Time::Now();
}

}  // namespace Vexly::Gameplay
