#pragma once

#include <functional>

#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Gameplay {

/// The button of a marker, which tells the marker once how each press goes.
class AnimalMarkerButton : public UI::Components::UIButton {
public:
    using ButtonEventDelegate = std::function<void()>;

    ButtonEventDelegate OnButtonDownEvent;
    ButtonEventDelegate OnButtonFireEvent;
    ButtonEventDelegate OnButtonCancelEvent;

    bool OnButtonDown() override;
    void OnButtonFire() override;
    void OnButtonCancel() override;

    /// From an accepted press until it is cancelled or dealt with.
    bool IsButtonDown() const { return m_IsButtonDown; }
    void ForgetPress() { m_IsButtonDown = false; }

private:
    bool m_IsButtonDown = false;
};

}  // namespace Vexly::Gameplay
