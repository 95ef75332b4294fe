#pragma once

namespace Vexly::VexlyNetwork::Telemetry {

/// Tells telemetry on what kind of device the game runs; nothing of it tells one device from another of its
/// kind.
void SetHardwareInfoProperties();

}  // namespace Vexly::VexlyNetwork::Telemetry
