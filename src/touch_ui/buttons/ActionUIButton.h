#pragma once

#include "touch_ui/buttons/UIButton.h"

namespace Vexly::UI::Components {

/// Leads to another screen by an action of the flow graph.
class ActionUIButton : public UIButton {
public:
    /// Without a key it is a button like any other.
    std::string ActionKey;

    void Fields(Engine::FieldVisitor& f) override;
    void OnButtonFire() override;
};

}  // namespace Vexly::UI::Components
