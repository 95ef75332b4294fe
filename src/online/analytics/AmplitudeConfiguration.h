#pragma once

#include <map>
#include <string>
#include <vector>

#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::Analytics::Amplitude {

class AmplitudeConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    std::string GetKey() const override { return "Amplitude"; }

    bool IsEnabled = false;
    std::string ApiKey;
    /// For the maker's test devices.
    std::string InternalDevApiKey;
    bool IsDebugLogging = false;
    bool IsTrackingSessions = false;
    /// Whether events are sent at all.
    bool IsTelemetryEnabled = false;
    /// What the service mustn't find out by itself.
    std::map<std::string, bool> TrackingOptions = {
        {"disableRegion", true},    {"disableCity", true}, {"disableLatLng", true}, {"disableIDFA", true},
        {"disableIPAddress", true}, {"disableDMA", true},  {"disableADID", true},   {"disableCarrier", true}};
    /// Unless empty, only these events are sent.
    std::vector<std::string> TelemetryWhitelist;
    std::vector<std::string> TelemetryBlacklist;
    /// Whether it learns the installation's private name.
    bool IsUsingId = false;
    std::string ServerUrlOverride;

protected:
    void ReadFields(Vexly::Configurations::ConfigurationReader& read) override;
};

}  // namespace Vexly::Analytics::Amplitude
