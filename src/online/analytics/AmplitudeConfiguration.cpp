#include "online/analytics/AmplitudeConfiguration.h"

namespace Vexly::Analytics::Amplitude {

void AmplitudeConfiguration::ReadFields(Vexly::Configurations::ConfigurationReader& read) {
    read("Enabled", IsEnabled);
    read("ApiKey", ApiKey);
    read("InternalDevApiKey", InternalDevApiKey);
    read("DebugLogging", IsDebugLogging);
    read("TrackSession", IsTrackingSessions);
    read("TelemetryEnabled", IsTelemetryEnabled);
    read("TelemetryWhitelist", TelemetryWhitelist);
    read("TelemetryBlacklist", TelemetryBlacklist);
    read("UseID", IsUsingId);
    read("ServerUrlOverride", ServerUrlOverride);
    // Options that the document doesn't name stay as they are.
    auto options = Extensions::GetValue<Engine::TablePtr>(read.GetValues(), "TrackingOptions", nullptr);
    if (!options) return;
    for (const auto& [name, value] : *options)
        if (!name.empty()) TrackingOptions[name] = Extensions::Convert<bool>(value).value_or(false);
}

}  // namespace Vexly::Analytics::Amplitude
