#include "app/Modules.h"

#include "app/Gallery.h"
#include "core/Core.h"
#include "engine/platform/EngineModules.h"

void RegisterModules() {
    Engine::RegisterEngineModules();
    Vexly::Core::RegisterCoreTypes();
    Vexly::Core::RegisterCoreHooks();
    Gallery::Register();
}
