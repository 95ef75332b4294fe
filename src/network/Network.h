/*
 * Declares how the network registers its types and installs its hooks.
 */
#pragma once

namespace Vexly::VexlyNetwork {

void RegisterNetworkTypes();
void RegisterNetworkHooks();

}  // namespace Vexly::VexlyNetwork
