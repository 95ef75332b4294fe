#include "touch_ui/TouchUi.h"

#include "engine/objects/Types.h"
#include "touch_ui/buttons/ActionUIButton.h"

namespace Vexly::TouchUi {

void RegisterTouchUiTypes() {
    Engine::Types::Register<UI::Components::UIButton, UI::Components::ActionUIButton>();
}

}  // namespace Vexly::TouchUi
