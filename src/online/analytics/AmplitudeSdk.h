#pragma once

#include <map>
#include <string>

#include "core/analytics/TelemetryEvent.h"

/// Stands where the analytics service's own package belongs: each call becomes one line of JSON in the log,
/// and nothing leaves the device.
namespace Vexly::Analytics::Amplitude::Sdk {

void init(const std::string& apiKey);
void init(const std::string& apiKey, const std::string& userId);
void setTrackingOptions(const std::map<std::string, bool>& trackingOptions);
void enableCoppaControl();
void setServerUrl(const std::string& serverUrl);
void setLogging(bool enabled);
void trackSessionEvents(bool enabled);
void setOnceUserProperty(const std::string& property, const std::string& value);
void addUserProperty(const std::string& property, int value);
void addUserProperty(const std::string& property, const TelemetryParameters& values);
void appendUserProperty(const std::string& property, const TelemetryParameters& values);
void setUserProperties(const TelemetryParameters& properties);
void logEvent(const std::string& event);
void logEvent(const std::string& event, const TelemetryParameters& properties);

}  // namespace Vexly::Analytics::Amplitude::Sdk
