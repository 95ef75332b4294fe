#pragma once

namespace Vexly::Localization {

/// Lets telemetry report the languages of player and device, and the store's currency.
void ConnectTelemetry();

}  // namespace Vexly::Localization
