#include "game/globe/AnimalMarkerButton.h"

namespace Vexly::Gameplay {

bool AnimalMarkerButton::OnButtonDown() {
    if (!UIButton::OnButtonDown()) return false;
    // A finger that moves on the button presses it again and again.
    if (!std::exchange(m_IsButtonDown, true) && OnButtonDownEvent) OnButtonDownEvent();
    return true;
}

void AnimalMarkerButton::OnButtonFire() {
    UIButton::OnButtonFire();
    if (OnButtonFireEvent) OnButtonFireEvent();
}

void AnimalMarkerButton::OnButtonCancel() {
    UIButton::OnButtonCancel();
    m_IsButtonDown = false;
    if (OnButtonCancelEvent) OnButtonCancelEvent();
}

}  // namespace Vexly::Gameplay
