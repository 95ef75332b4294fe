#include "toolkit/Toolkit.h"

#include "engine/objects/Types.h"
#include "toolkit/touch/TouchBlocker.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Toolkit {

void RegisterToolkitTypes() {
    Engine::Types::Register<TouchInput::TouchManager, TouchInput::Components::TouchBlocker>();
}

}  // namespace Vexly::Toolkit
