/*
 * Claims the fingers that it is offered and does nothing more with them, so that the manager's
 * offering stops here.
 */
#pragma once

#include "toolkit/touch/BaseTouchComponent.h"

namespace Vexly::TouchInput::Components {

/// Keeps every touch from what lies behind it.
class BlockingComponent : public BaseTouchComponent {
public:
    explicit BlockingComponent(Engine::Component& owner) : BaseTouchComponent(owner) {
        GetTouchHandler()->SwallowsTouches = true;
        // Without this TouchHandler::TouchBegan would refuse a second finger, which would then go
        // on to what lies behind.
        GetTouchHandler()->HandleMultipleTouch = true;
    }

    bool FingerBegin(const TouchEvent&) override { return true; }
    void FingerMove(const TouchEvent&) override {}
    void FingerEnd(const TouchEvent&) override {}
    void FingerCancel(const TouchEvent&) override {}
};

}  // namespace Vexly::TouchInput::Components
