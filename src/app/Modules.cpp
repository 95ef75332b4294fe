#include "app/Modules.h"

#include "app/Gallery.h"
#include "engine/platform/EngineModules.h"

void RegisterModules() {
    Engine::RegisterEngineModules();
    Gallery::Register();
}
