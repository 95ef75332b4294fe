/*
 * Fires as a plain button first, observers included, then triggers the flow action of a non-empty
 * ActionKey.
 */
#include "touch_ui/buttons/ActionUIButton.h"

#include "flow_ui/flow/FlowManager.h"

namespace Vexly::UI::Components {

void ActionUIButton::OnButtonFire() {
    UIButton::OnButtonFire();
    if (!ActionKey.empty()) Flow::FlowManager::GetInstance().TriggerAction(std::string(ActionKey));
}

}  // namespace Vexly::UI::Components
