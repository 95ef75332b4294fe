#include "grownup/Grownup.h"

#include "engine/content/FirstScene.h"
#include "engine/objects/Types.h"
#include "grownup/gate/AccessCodeAgeGate.h"
#include "grownup/gate/AgeGateConfiguration.h"

namespace Vexly::Grownup {

void RegisterGrownupTypes() {
    Engine::Types::Register<AgeGates::AccessCodeAgeGate, AgeGates::Configurations::AgeGateConfiguration>();
}

void RegisterGrownupHooks() {
    Engine::FirstScene::Loading.Add(AgeGates::Initialization::AgeGateInitializer::OnApplicationLaunch);
}

}  // namespace Vexly::Grownup
