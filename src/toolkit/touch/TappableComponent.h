/*
 * Hands a finger that comes down to the owner's ITappable and ignores what the finger does
 * afterwards.
 */
#pragma once

#include "toolkit/touch/BaseTouchComponent.h"
#include "toolkit/touch/ITappable.h"

namespace Vexly::TouchInput::Components {

/// Tells an ITappable at once when a finger comes down.
class TappableComponent : public BaseTouchComponent {
public:
    explicit TappableComponent(Engine::Component& owner)
        : BaseTouchComponent(owner), _tappable(Require<ITappable>(owner, "ITappable")) {
        GetTouchHandler()->SwallowsTouches = true;
    }

    // With true the manager stops offering the touch, as this handler swallows it; with false the
    // next object under the finger gets its turn.
    bool FingerBegin(const TouchEvent& evt) override { return _tappable.OnTapped(evt); }
    void FingerMove(const TouchEvent&) override {}
    void FingerEnd(const TouchEvent&) override {}
    void FingerCancel(const TouchEvent&) override {}

private:
    ITappable& _tappable;
};

}  // namespace Vexly::TouchInput::Components
