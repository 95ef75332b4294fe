#pragma once

#include "touch_ui/buttons/UIButton.h"

namespace Vexly::UI::Components {

/// Leads to another screen by its action. Without one it is a button like any other.
class ActionUIButton : public UIButton {
public:
    void OnButtonFire() override;
};

}  // namespace Vexly::UI::Components
