/*
 * Receives the beginning, the moves and the end of a touch and passes the moves on to be applied
 * to a GlobeController. Initialize does nothing but register for touches, and
 * UnregisterTouchComponent is the other half of that pair.
 */
#pragma once

#include <memory>

#include "game/globe/GlobeController.h"
#include "toolkit/touch/BaseTouchable.h"
#include "toolkit/touch/TouchableComponent.h"

namespace Vexly::Gameplay {

/// Lets a finger turn the globe. Its observers are told when a finger comes and goes, as a
/// TouchableComponentState.
class GlobeRotationTouchComponent : public TouchInput::Components::BaseTouchable,
                                    public TouchInput::ITouchable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnDestroyed() override;

    void Initialize() { RegisterTouchComponent(); }
    void RegisterTouchComponent();
    void UnregisterTouchComponent();

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    // A move is handed on unfiltered, so a check of the event or of the controller belongs in
    // UpdateGlobeController.
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override { UpdateGlobeController(evt); }
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

private:
    static Engine::Vector3 GetWorldPosition(const TouchInput::TouchEvent& evt);
    void UpdateGlobeController(const TouchInput::TouchEvent& evt);

    Engine::Ref<GlobeController> m_GlobeController;
    TouchInput::TouchPriority m_TouchPriority = TouchInput::TouchPriority::Medium;
    bool m_HandleMutipleTouch = false;
    bool m_SwallowTouches = false;
    float m_Sensitivity = 1;

    // Owned by this object alone: it goes when this goes, and it keeps the class from being
    // copied.
    std::unique_ptr<TouchInput::Components::TouchableComponent> m_TouchableComponent;
    Engine::Vector3 m_LastWorldPosition;
    double m_PreviousTime = 0;
};

}  // namespace Vexly::Gameplay
