/*
 * Lets an item follow a finger and settles at release where it goes: a target zone wins, then an
 * incorrect zone, then neither. The touch handlers look up the zone at the item's position and
 * pass the result to overridable hooks, which start tweens and notify the observers. Drag and
 * tweens move the same object, so a new touch first kills what still runs.
 */
#include "minigames/matching/DraggableItem.h"

#include "engine/base/Time.h"
#include "engine/frame/Tween.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Gameplay {

using namespace Engine;
using TouchInput::Components::TouchableComponent;

void DraggableItem::Fields(FieldVisitor& f) {
    f("m_TouchPriority", m_TouchPriority);
    f("m_TargetZones", m_TargetZones);
    f("m_IncorrectTargetZone", m_IncorrectTargetZone);
    f("m_AllowDragging", m_AllowDragging);
    f("m_SnapToAnchorSpeed", m_SnapToAnchorSpeed);
    f("m_MoveBackToStartPositionSpeed", m_MoveBackToStartPositionSpeed);
}

void DraggableItem::OnCreated() {
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, true);
    m_TouchableComponent->GetTouchHandler()->HandleMultipleTouch = true;
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
}

void DraggableItem::OnDestroyed() {
    Subject::OnDestroyed();
    m_TouchableComponent = nullptr;
}

// A drag.

bool DraggableItem::OnTouchBegan(const TouchEvent&) {
    if (!m_AllowDragging) return false;
    // A snap or a return that still runs would pull the item away from the finger.
    Tweens::Kill(GetObject());
    Notify(eState::DRAG_START);
    return true;
}

void DraggableItem::OnTouchMoved(const TouchEvent& evt) {
    if (!m_AllowDragging) return;
    const Vector3 finger = Cameras::CameraManager::GetInstance().GetMainCamera()->ScreenToWorld(evt.Position);
    GetTransform().SetPosition({finger.x, finger.y, DRAG_Z_DEPTH});
    // The zones test the item's own position, so it has to be set first.
    CheckIfInsideZone();
    if (CheckIfInsideWrongZone()) OnItemDragInsideWrongZone();
}

void DraggableItem::OnTouchEnded(const TouchEvent&) {
    if (!m_AllowDragging) return;
    if (auto* zone = GetInsideZone())
        OnItemDropInsideZone(*zone);
    else if (CheckIfInsideWrongZone())
        OnItemDropInsideWrongZone();
    else
        OnItemDropOutsideZone();
}

void DraggableItem::OnItemDropInsideZone(DraggableItemZone& zone) {
    SnapToZoneAnchor(zone);
    Notify(eState::DRAG_ENDED_INSIDE_ZONE);
}

void DraggableItem::OnItemDropOutsideZone() {
    Notify(eState::DRAG_ENDED_OUTSIDE_ZONE);
    MoveBackToStartPosition();
}

void DraggableItem::OnItemDropInsideWrongZone() {
    Notify(eState::DRAG_ENDED_INSIDE_OTHER_ZONE);
    MoveBackToStartPosition();
}

// Zones.

DraggableItemZone* DraggableItem::FindZone(const Zones& zones) const {
    const Vector3 position = GetTransform().GetPosition();
    // Where zones overlap, the first in the list wins; empty references are skipped.
    for (const auto& zone : zones) {
        if (zone && zone->Contains(position)) return zone.Get();
    }
    return nullptr;
}

BoxCollider2D* DraggableItem::GetInsideZoneCollider() const {
    const auto* zone = GetInsideZone();
    return zone ? zone->GetCollider() : nullptr;
}

void DraggableItem::CheckIfInsideZone() {
    if (m_TargetZones.empty()) return;
    if (auto* zone = GetInsideZone())
        OnItemDragInsideZone(*zone);
    else
        OnItemDragOutsideZone();
}

// Moves without a finger.

void DraggableItem::SnapToZoneAnchor(const DraggableItemZone& zone) {
    // Without an anchor the item stays where it was dropped, and no snap is reported.
    if (!zone.GetAnchor()) return;
    const Transform& anchor = zone.GetAnchor()->GetTransform();
    // One number serves as units and as degrees a second: at 400, a way of 200 units takes 0.5 s
    // and a turn of 90 degrees 0.225 s.
    const Pace pace = Pace::Speed(m_SnapToAnchorSpeed);
    Tweens::Rotate(GetObject(), anchor.GetEuler(), pace).SetEase(Ease::Linear);
    Tweens::Move(GetObject(), anchor.GetPosition(), pace).SetEase(Ease::Linear).OnDone([this] {
        OnSnappedToZoneAnchor();
    });
}

void DraggableItem::MoveBackToStartPosition(float speed) {
    Tweens::Kill(GetObject());
    // It travels at the depth of a drag; OnBackToInitialPosition then restores the depth it had.
    const Vector3 target{m_InitialPosition.x, m_InitialPosition.y, DRAG_Z_DEPTH};
    Tweens::Move(GetObject(), target, Pace::Speed(speed))
        .SetEase(Ease::OutQuad)
        .OnStep([this] { OnMovingBackToInitialPosition(); })
        .OnDone([this] { OnBackToInitialPosition(); });
    Notify(eState::BACK_TO_INITAL);
}

void DraggableItem::DropItem() {
    Vector3 position = GetTransform().GetPosition();
    if (position.y > m_InitialPosition.y) {
        // The speed grows before it is used: with frames of 0.02 s it is 50, then 100 units a
        // second, and the item sinks by 1, then 2 units.
        m_FallSpeed += Time::Delta() * FALL_ACCELERATION;
        position.y -= Time::Delta() * m_FallSpeed;
        return GetTransform().SetPosition(position);
    }
    // The last step may overshoot, so the height is set exactly. The x and z of the landing place
    // go into the new initial position.
    position.y = m_InitialPosition.y;
    GetTransform().SetPosition(position);
    ResetInitialPosition();
    m_FallSpeed = 0;
}

}  // namespace Vexly::Gameplay
