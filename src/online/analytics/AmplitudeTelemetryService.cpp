#include "online/analytics/AmplitudeTelemetryService.h"

#include <algorithm>

#include "online/analytics/AmplitudeSdk.h"
#include "online/analytics/AmplitudeWrapper.h"

namespace Vexly::Analytics::Amplitude {

void AmplitudeTelemetryService::Initialize(const std::string& saveManagerKey) {
    SetEnabled(false);
    if (!IsInitialized()) TelemetryService::Initialize(saveManagerKey);
}

bool AmplitudeTelemetryService::CanLogEvent(const std::string& eventName) {
    const AmplitudeConfiguration& configuration = AmplitudeWrapper::GetConfiguration();
    const auto& allowed = configuration.TelemetryWhitelist;
    return (allowed.empty() || std::ranges::count(allowed, eventName) > 0) &&
           std::ranges::count(configuration.TelemetryBlacklist, eventName) == 0;
}

void AmplitudeTelemetryService::LogEvent(const std::string& eventName,
                                         const TelemetryParameters& parameters) {
    UpdateUserProperties();
    AmplitudeWrapper::LogEvent(eventName, parameters);
}

void AmplitudeTelemetryService::SetUserProperty(const std::string& key, const std::string& value) {
    if (!key.empty()) _userProperties[key] = value;
}

void AmplitudeTelemetryService::AddUserProperty(const std::string& key,
                                                const TelemetryParameters& parameters) {
    Sdk::addUserProperty(key, parameters);
}

void AmplitudeTelemetryService::AppendUserProperty(const std::string& key,
                                                   const TelemetryParameters& parameters) {
    Sdk::appendUserProperty(key, parameters);
}

void AmplitudeTelemetryService::UpdateUserProperties() {
    if (AmplitudeWrapper::IsInitialized()) Sdk::setUserProperties(_userProperties);
}

}  // namespace Vexly::Analytics::Amplitude
