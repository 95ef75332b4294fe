#pragma once

#include "toolkit/touch/BaseTouchComponent.h"
#include "toolkit/touch/ITouchable.h"

namespace Vexly::TouchInput::Components {

/// Also what touchable objects tell their observers.
enum class TouchableComponentState { TouchBegan, TouchMoved, TouchEnded, TouchCancel };

/// Brings all touches to an ITouchable. A cancelled one ends, too.
class TouchableComponent : public BaseTouchComponent {
public:
    /// One state for all fingers.
    TouchableComponentState TouchComponentState = TouchableComponentState::TouchCancel;

    TouchableComponent(Engine::Component& owner, bool swallowsTouches)
        : BaseTouchComponent(owner), _touchable(Require<ITouchable>(owner, "ITouchable")) {
        GetTouchHandler()->SwallowsTouches = swallowsTouches;
    }

    bool FingerBegin(const TouchEvent& evt) override {
        TouchComponentState = TouchableComponentState::TouchBegan;
        return _touchable.OnTouchBegan(evt);
    }
    void FingerMove(const TouchEvent& evt) override {
        TouchComponentState = TouchableComponentState::TouchMoved;
        _touchable.OnTouchMoved(evt);
    }
    /// Not silent behind a cancel: a finger may begin by cancelling the ones before it.
    void FingerEnd(const TouchEvent& evt) override {
        TouchComponentState = TouchableComponentState::TouchEnded;
        _touchable.OnTouchEnded(evt);
    }
    void FingerCancel(const TouchEvent& evt) override {
        if (TouchComponentState == TouchableComponentState::TouchEnded) return;
        TouchComponentState = TouchableComponentState::TouchCancel;
        _touchable.OnTouchEnded(evt);
    }

private:
    ITouchable& _touchable;
};

}  // namespace Vexly::TouchInput::Components
