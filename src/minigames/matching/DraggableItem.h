#pragma once

#include <memory>
#include <vector>

#include "core/patterns/Subject.h"
#include "engine/objects/Fields.h"
#include "engine/objects/SceneObject.h"
#include "engine/physics/Collider2D.h"
#include "toolkit/touch/TouchableComponent.h"

namespace Vexly::Gameplay {

inline namespace Matching {

/// Where items can be dropped: in the flat box on its object.
class DraggableItemZone : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override { f("m_Anchor", m_Anchor); }
    void OnCreated() override { m_Collider = GetObject().Get<Engine::BoxCollider2D>(); }

    /// The place and turn that a dropped item takes.
    Engine::SceneObject* GetAnchor() const { return m_Anchor.Get(); }
    Engine::BoxCollider2D* GetCollider() const { return m_Collider.Get(); }
    bool Contains(Engine::Vector3 position) const { return m_Collider && m_Collider->Covers(position.XY()); }

private:
    Engine::Ref<Engine::SceneObject> m_Anchor;
    Engine::Ref<Engine::BoxCollider2D> m_Collider;
};

/// Follows a finger. Dropped into one of its zones it snaps to the anchor there; dropped elsewhere it
/// returns. Its object carries the collider that is touched. Each step reaches the observers as an eState.
class DraggableItem : public Patterns::Observer::Subject, public TouchInput::ITouchable {
public:
    enum class eState {
        DRAG_START,
        DRAG_MOVED_INSIDE_ZONE,
        DRAG_MOVED_OUTSIDE_ZONE,
        DRAG_ENDED_INSIDE_ZONE,
        DRAG_ENDED_OUTSIDE_ZONE,
        DRAG_ENDED_INSIDE_OTHER_ZONE,
        DRAG_MOVED_INSIDE_OTHER_ZONE,
        SNAPPED_TO_ZONE_ANCHOR,
        BACK_TO_INITAL,
    };
    using TouchEvent = TouchInput::TouchEvent;
    using Zones = std::vector<Engine::Ref<DraggableItemZone>>;

    /// In front of everything that lies still.
    static constexpr float DRAG_Z_DEPTH = -20;
    /// In units per second squared.
    static constexpr float FALL_ACCELERATION = 2500;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override { ResetInitialPosition(); }
    void OnDestroyed() override;

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

    /// While it is off, the item stays where it is, whatever the finger does.
    void SetAllowDragging(bool isAllowed) { m_AllowDragging = isAllowed; }

    /// Where it returns to.
    Engine::Vector3 GetInitialPosition() const { return m_InitialPosition; }
    void SetInitialPosition(Engine::Vector3 position) { m_InitialPosition = position; }
    void ResetInitialPosition() { m_InitialPosition = GetTransform().GetPosition(); }
    void MoveBackToStartPosition() { MoveBackToStartPosition(m_MoveBackToStartPositionSpeed); }
    /// In units a second.
    virtual void MoveBackToStartPosition(float speed);
    /// One frame of a fall to the height of the initial position.
    void DropItem();

    // A zone contains the item when it contains the item's pivot.

    const Zones& GetTargetZones() const { return m_TargetZones; }
    void AddTargetZone(DraggableItemZone& zone) { m_TargetZones.push_back(zone); }
    DraggableItemZone* GetInsideZone() const { return FindZone(m_TargetZones); }
    Engine::BoxCollider2D* GetInsideZoneCollider() const;
    bool CheckIfInsideWrongZone() const { return FindZone(m_IncorrectTargetZone) != nullptr; }
    /// Tells whether it is inside a target zone now.
    void CheckIfInsideZone();

protected:
    virtual void OnItemDragInsideZone(DraggableItemZone&) { Notify(eState::DRAG_MOVED_INSIDE_ZONE); }
    virtual void OnItemDragOutsideZone() { Notify(eState::DRAG_MOVED_OUTSIDE_ZONE); }
    virtual void OnItemDragInsideWrongZone() { Notify(eState::DRAG_MOVED_INSIDE_OTHER_ZONE); }
    virtual void OnItemDropInsideZone(DraggableItemZone& zone);
    virtual void OnItemDropOutsideZone();
    virtual void OnItemDropInsideWrongZone();
    virtual void OnMovingBackToInitialPosition() { CheckIfInsideZone(); }
    virtual void OnBackToInitialPosition() { GetTransform().SetPosition(m_InitialPosition); }
    virtual void SnapToZoneAnchor(const DraggableItemZone& zone);
    virtual void OnSnappedToZoneAnchor() { Notify(eState::SNAPPED_TO_ZONE_ANCHOR); }

    void Notify(eState state) { NotifyObservers(Engine::Value::Object(state)); }

private:
    DraggableItemZone* FindZone(const Zones& zones) const;

    TouchInput::TouchPriority m_TouchPriority = TouchInput::TouchPriority::Interface6;
    Zones m_TargetZones;
    Zones m_IncorrectTargetZone;
    bool m_AllowDragging = true;
    std::unique_ptr<TouchInput::Components::TouchableComponent> m_TouchableComponent;
    Engine::Vector3 m_InitialPosition;
    /// In units, and in degrees, a second.
    float m_SnapToAnchorSpeed = 400;
    float m_MoveBackToStartPositionSpeed = 800;
    float m_FallSpeed = 0;
};

}  // namespace Matching

}  // namespace Vexly::Gameplay
