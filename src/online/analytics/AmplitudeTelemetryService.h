#pragma once

#include "core/analytics/TelemetryService.h"

namespace Vexly::Analytics::Amplitude {

/// Passes on what telemetry tells, once the analytics service has been started.
class AmplitudeTelemetryService : public Services::TelemetryService {
public:
    std::string GetName() const override { return "Amplitude"; }
    /// Nothing is sent before the configuration allows it.
    void Initialize(const std::string& saveManagerKey) override;

    bool CanLogEvent(const std::string& eventName) override;
    void LogEvent(const std::string& eventName, const TelemetryParameters& parameters) override;
    void StartTimedEvent(const std::string&, const TelemetryParameters&) override {}
    void EndTimedEvent(const std::string&, const TelemetryParameters&) override {}

    void SetUserProperty(const std::string& key, const std::string& value) override;
    void RemoveUserProperty(const std::string& key) override { _userProperties.erase(key); }
    void AddUserProperty(const std::string& key, const TelemetryParameters& parameters) override;
    void AppendUserProperty(const std::string& key, const TelemetryParameters& parameters) override;
    void UpdateUserProperties() override;

private:
    TelemetryParameters _userProperties;
};

}  // namespace Vexly::Analytics::Amplitude
