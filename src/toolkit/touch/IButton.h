#pragma once

namespace Vexly::TouchInput {

class IButton {
public:
    /// A finger came down on the button, where true claims the touch; or it moves on the button.
    virtual bool OnButtonDown() = 0;
    /// The finger has moved off the button.
    virtual void OnButtonUp() = 0;
    /// The finger left the screen on the button.
    virtual void OnButtonFire() = 0;
    /// The finger left the screen elsewhere, or was cancelled.
    virtual void OnButtonCancel() = 0;

protected:
    ~IButton() = default;
};

}  // namespace Vexly::TouchInput
