/*
 * Registers the network's types with the engine and installs two hooks, through which launch
 * telemetry and A/B tests reach the network user.
 */
#include "network/Network.h"

#include "core/analytics/launch/LaunchTelemetryAction.h"
#include "engine/objects/Types.h"
#include "network/service/SceneBehaviourHelper.h"
#include "network/service/VexlyNetworkInitializer.h"
#include "network/service/VexlyNetworkService.h"
#include "network/utilities/VNCloudStorageDebugButtons.h"
#include "online/abtesting/ABTest.h"

namespace Vexly::VexlyNetwork {

void RegisterNetworkTypes() {
    Engine::Types::Register<Initialization::VexlyNetworkSettings, Initialization::VexlyNetworkInitializer,
                            VexlyNetworkConfiguration, Utilities::SceneBehaviourHelper,
                            VNCloudStorageDebugButtons>();
}

void RegisterNetworkHooks() {
    // Each hook asks for the user when it runs, not when it is installed, so the user may be
    // created later.
    Vexly::Initialization::Launch::Analytics::LaunchTelemetryAction::Launched.Add([] {
        auto* user = Services::VexlyNetworkService::GetUser();
        if (!user) return;
        // The properties are built first, so that they are ready when the events are logged.
        user->BuildUserProperties();
        user->LogInitEvents();
    });
    // Without a user the count is 0, the same as for a user with no installs.
    ABTesting::ABTest::CountInstalls = [] {
        auto* user = Services::VexlyNetworkService::GetUser();
        return user ? user->GetUserTelemetry().TotalNbInstall : 0;
    };
}

}  // namespace Vexly::VexlyNetwork
