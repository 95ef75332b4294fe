/*
 * Starts the network module: it creates the service, registers it under its interface, loads the
 * profile and then initializes it with the project id. The module counts as initialized once the
 * service is registered.
 */
#include "network/service/VexlyNetworkInitializer.h"

#include "core/services/CoreServices.h"
#include "network/service/VexlyNetworkService.h"

namespace Vexly::VexlyNetwork::Initialization {

using Core::CoreServices;
using Services::IVexlyNetworkService;

void VexlyNetworkInitializer::InitializeModule() {
    auto service = std::make_shared<Services::VexlyNetworkService>();
    CoreServices::Set<IVexlyNetworkService>(service);
    if (Settings->ProjectID.empty())
        Fail("The VexlyNetworkSettings have no project id, which all network modules (VNW) need.");
    // LoadProfile must come first, because it creates the user that Initialize uses without a
    // check.
    service->LoadProfile();
    service->Initialize(Settings->ProjectID);
    OnSuccess();
}

bool VexlyNetworkInitializer::IsModuleInitialized() {
    return CoreServices::Get<IVexlyNetworkService>() != nullptr;
}

}  // namespace Vexly::VexlyNetwork::Initialization
