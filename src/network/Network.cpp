#include "network/Network.h"

#include "core/analytics/launch/LaunchTelemetryAction.h"
#include "engine/objects/Types.h"
#include "network/service/SceneBehaviourHelper.h"
#include "network/service/VexlyNetworkInitializer.h"
#include "network/service/VexlyNetworkService.h"

namespace Vexly::VexlyNetwork {

void RegisterNetworkTypes() {
    Engine::Types::Register<Initialization::VexlyNetworkSettings, Initialization::VexlyNetworkInitializer,
                            VexlyNetworkConfiguration, Utilities::SceneBehaviourHelper>();
}

void RegisterNetworkHooks() {
    Vexly::Initialization::Launch::Analytics::LaunchTelemetryAction::Launched.Add([] {
        auto* user = Services::VexlyNetworkService::GetUser();
        if (!user) return;
        user->BuildUserProperties();
        user->LogInitEvents();
    });
}

}  // namespace Vexly::VexlyNetwork
