#include "app/Modules.h"

#include "app/Gallery.h"
#include "app/MovingSample.h"
#include "app/TouchSample.h"
#include "core/Core.h"
#include "engine/platform/EngineModules.h"
#include "toolkit/Toolkit.h"

void RegisterModules() {
    Engine::RegisterEngineModules();
    Vexly::Core::RegisterCoreTypes();
    Vexly::Core::RegisterCoreHooks();
    Vexly::Toolkit::RegisterToolkitTypes();
    Gallery::Register();
    MovingSample::Register();
    TouchSample::Register();
}
