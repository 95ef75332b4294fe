#pragma once

#include <string>

#include "core/analytics/TelemetryEvent.h"

namespace Vexly::VexlyNetwork::Telemetry {

/// Hands the store's token, which tells the advertisement that led here, to the network, until it was taken
/// once. "source" is what the event of the same occasion tells.
void PostAttributionTokenEvent(const std::string& token, const Analytics::TelemetryParameters& source);

}  // namespace Vexly::VexlyNetwork::Telemetry
