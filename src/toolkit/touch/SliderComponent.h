/*
 * Passes a single finger's events on to the owner's ITouchable and refuses further fingers while
 * that one is held.
 */
#pragma once

#include "toolkit/touch/BaseTouchComponent.h"
#include "toolkit/touch/ITouchable.h"

namespace Vexly::TouchInput::Components {

/// Brings one finger at a time to an ITouchable.
class SliderComponent : public BaseTouchComponent {
public:
    explicit SliderComponent(Engine::Component& owner)
        : BaseTouchComponent(owner), _touchable(Require<ITouchable>(owner, "ITouchable")) {
        GetTouchHandler()->SwallowsTouches = true;
    }

    bool FingerBegin(const TouchEvent& evt) override {
        // The manager notes a claim only after this has returned true, so the map is empty for a
        // first finger. A second one is refused before OnTouchBegan could hear of it.
        return GetTouchHandler()->ClaimedTouches.empty() && _touchable.OnTouchBegan(evt);
    }
    void FingerMove(const TouchEvent& evt) override { _touchable.OnTouchMoved(evt); }
    void FingerEnd(const TouchEvent& evt) override { _touchable.OnTouchEnded(evt); }
    // ITouchable has no call for a cancel, so it arrives as an end.
    void FingerCancel(const TouchEvent& evt) override { _touchable.OnTouchEnded(evt); }

private:
    ITouchable& _touchable;
};

}  // namespace Vexly::TouchInput::Components
