#pragma once

#include <memory>

#include "core/patterns/Subject.h"
#include "toolkit/touch/TouchableComponent.h"

namespace Vexly::Gameplay {

/// Something in the world that a finger can touch and drag. It tells its observers each step of the touch as
/// a TouchableComponentState; a touch that was cancelled ends, too.
class TouchableObject : public Patterns::Observer::Subject, public TouchInput::ITouchable {
public:
    enum class eAxis { X_AND_Y, X_ONLY, Y_ONLY };
    using TouchEvent = TouchInput::TouchEvent;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

    /// An inactive one refuses new touches, and its collider is off.
    virtual bool IsActive() const { return m_IsActive; }
    virtual void SetIsActive(bool isActive);
    bool IsUniqueSelectable() const { return m_IsUniqueSelectableObject; }
    bool IsDraggable() const { return m_IsDraggable; }
    void SetDraggable(bool isDraggable) { m_IsDraggable = isDraggable; }
    TouchInput::TouchPriority GetTouchPriority() const { return m_TouchPriority; }

    // Of the latest touch, for observers.

    /// In seconds; 0 when the touch began.
    float GetDeltaTime() const { return m_DeltaTime; }
    Engine::Vector3 GetLastTouchWorldPosition() const { return m_LastTouchWorldPosition; }
    /// From the finger to the object.
    Engine::Vector3 GetDraggingOffset() const { return m_DraggingOffset; }

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    void RegisterTouchableComponent();
    void UnregisterTouchableComponent() { m_TouchableComponent = nullptr; }

private:
    void Drag(Engine::Vector3 finger);

    bool m_IsActive = true;
    std::unique_ptr<TouchInput::Components::TouchableComponent> m_TouchableComponent;
    TouchInput::TouchPriority m_TouchPriority = TouchInput::TouchPriority::Medium;
    bool m_SwallowTouches = true;
    Engine::Vector3 m_DraggingOffset;
    bool m_IsUniqueSelectableObject = false;
    bool m_IsDraggable = true;
    float m_DeltaTime = 0;
    Engine::Vector3 m_LastTouchWorldPosition;
    eAxis m_LockToAxis = eAxis::X_AND_Y;
};
constexpr auto EnumNames(TouchableObject::eAxis) {
    using enum TouchableObject::eAxis;
    return std::to_array<Engine::EnumName<TouchableObject::eAxis>>(
        {{X_AND_Y, "X_AND_Y"}, {X_ONLY, "X_ONLY"}, {Y_ONLY, "Y_ONLY"}});
}

}  // namespace Vexly::Gameplay
