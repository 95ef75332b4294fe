/*
 * Declares the one call that registers the module's engine types.
 */
#pragma once

namespace Vexly::VideoDevice {

void RegisterVideoDeviceTypes();

}  // namespace Vexly::VideoDevice
