/*
 * Registers the engine's own modules and hooks the input into the frame loop, once per run however
 * often it is called.
 */
#include "engine/platform/EngineModules.h"

#include <utility>

#include "engine/drawing/Drawing.h"
#include "engine/frame/FrameLoop.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Input.h"
#include "engine/sound/Sound.h"
#include "engine/text/Text.h"
#include "engine/video/Video.h"

namespace Engine {

void RegisterEngineModules() {
    static bool isDone = false;
    // The flag is set before the work starts. Without it, a second call would add Input::Advance
    // to the loop again.
    if (std::exchange(isDone, true)) return;
    RegisterDrawing();
    RegisterPhysicsTypes();
    RegisterSoundTypes();
    RegisterText();
    RegisterVideoTypes();
    RegisterFrameTypes();
    FrameLoop::Add(FramePhase::Input, Input::Advance);
}

}  // namespace Engine
