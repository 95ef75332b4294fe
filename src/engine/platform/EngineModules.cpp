#include "engine/platform/EngineModules.h"

#include "engine/frame/FrameLoop.h"
#include "engine/platform/Input.h"

namespace Engine {

void RegisterEngineModules() {
    static bool isDone = false;
    if (isDone) return;
    isDone = true;
    FrameLoop::Add(FramePhase::Input, Input::Advance);
}

}  // namespace Engine
