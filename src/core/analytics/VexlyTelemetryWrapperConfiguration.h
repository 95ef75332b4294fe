#pragma once

#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::Analytics::Configurations {

/// What the maker can change about telemetry from afar.
class VexlyTelemetryWrapperConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    VexlyTelemetryWrapperConfiguration();

    std::string GetKey() const override { return "Telemetry"; }

    /// Modules whose versions are told as user properties.
    std::vector<std::string> PackagesUserProperties;
    bool IsConsoleEnabled = false;
    /// Whether the names of all events are kept in a file. No document can switch it on.
    bool IsEventNameCollectionEnabled = false;
    bool IsSearchAdAttributesEnabled = false;
    bool IsServiceDebuggingEnabled = false;
    bool IsServiceLoggingEnabled = false;
    std::string AppNameLocalizationKey = "APP_TITLE";
    /// Gets the names of the collected events.
    std::string EmailRecipient;
    /// The longest timed event that is still believed, in seconds: 60 days.
    int TimerCutoff = 5184000;
    /// Those that get events. Without the key, all do.
    std::vector<std::string> ListOfServices;

protected:
    void ReadFields(Vexly::Configurations::ConfigurationReader& read) override;
};

}  // namespace Vexly::Analytics::Configurations
