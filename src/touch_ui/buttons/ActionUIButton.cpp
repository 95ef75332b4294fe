#include "touch_ui/buttons/ActionUIButton.h"

#include "flow_ui/flow/FlowManager.h"

namespace Vexly::UI::Components {

void ActionUIButton::Fields(Engine::FieldVisitor& f) {
    UIButton::Fields(f);
    f("ActionKey", ActionKey);
}

void ActionUIButton::OnButtonFire() {
    UIButton::OnButtonFire();
    if (!ActionKey.empty()) Flow::FlowManager::GetInstance().TriggerAction(std::string(ActionKey));
}

}  // namespace Vexly::UI::Components
