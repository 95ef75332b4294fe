#pragma once

#include "toolkit/touch/BaseTouchComponent.h"
#include "toolkit/touch/IButton.h"

namespace Vexly::TouchInput::Components {

enum class ButtonComponentState { ButtonIdle, ButtonDown, ButtonUp, ButtonCancel, ButtonFire };

/// Makes an IButton's object a button, which fires when the finger leaves the screen on it.
class ButtonComponent : public BaseTouchComponent {
public:
    /// For the owner's use; the button itself doesn't read it.
    ButtonComponentState CurrentButtonState = ButtonComponentState::ButtonIdle;
    /// How many pixels the finger may go from where it came down before the press is cancelled; any way with
    /// 0.
    float CancelThreshold = 0;
    /// Where the latest finger came down.
    Engine::Vector2 FingerBeginPosition;

    explicit ButtonComponent(Engine::Component& owner)
        : BaseTouchComponent(owner), _button(Require<IButton>(owner, "IButton")) {
        GetTouchHandler()->SwallowsTouches = true;
    }

    bool FingerBegin(const TouchEvent& evt) override {
        FingerBeginPosition = evt.Position;
        return _button.OnButtonDown();
    }
    void FingerMove(const TouchEvent& evt) override;
    void FingerEnd(const TouchEvent& evt) override;
    void FingerCancel(const TouchEvent&) override { _button.OnButtonCancel(); }

private:
    /// Where the finger last came down or moved.
    bool IsOnButton(int fingerId) const;

    IButton& _button;
};

}  // namespace Vexly::TouchInput::Components
