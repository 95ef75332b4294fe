#include "flow_ui/flow/BackButton.h"

#include "engine/platform/Input.h"

namespace Vexly::Platforms::Android {

void BackButton::OnFrame() {
    if (Engine::Input::WentDown(Engine::Key::Back))
        Pressed();
    else if (Engine::Input::WentUp(Engine::Key::Back))
        Released();
}

}  // namespace Vexly::Platforms::Android
