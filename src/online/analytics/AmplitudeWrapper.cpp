#include "online/analytics/AmplitudeWrapper.h"

#include "core/analytics/TelemetryServiceManager.h"
#include "core/ntp/ValidatedTime.h"
#include "core/services/IAuthenticationService.h"
#include "online/analytics/AmplitudeSdk.h"
#include "online/cloud/PersistentData.h"

namespace Vexly::Analytics::Amplitude {

using Vexly::Configurations::DynamicConfiguration;

void AmplitudeWrapper::Load() {
    if (s_configuration) return;
    s_isInitialized = false;
    s_configuration = DynamicConfiguration::Create<AmplitudeConfiguration>();
    s_service = std::make_shared<AmplitudeTelemetryService>();
    Services::TelemetryServiceManager::Add(s_service);
    s_configuration->Updated.Add([](DynamicConfiguration&) { OnUpdated(*s_configuration); });
    s_configuration->ServerResponseReceived.Add([](DynamicConfiguration&) { s_service->LogInitEvents(); });
    s_configuration->Load();
}

const AmplitudeConfiguration& AmplitudeWrapper::GetConfiguration() {
    Load();
    return *s_configuration;
}

void AmplitudeWrapper::OnUpdated(const AmplitudeConfiguration& configuration) {
    if (s_isInitialized || !configuration.IsEnabled) return;
    s_isInitialized = true;
    s_service->SetEnabled(configuration.IsTelemetryEnabled);
    Start(configuration);
    s_service->UpdateUserProperties();
}

void AmplitudeWrapper::LogEvent(const std::string& eventName, const TelemetryParameters& eventProperties) {
    if (!s_isInitialized) return;
    eventProperties.empty() ? Sdk::logEvent(eventName) : Sdk::logEvent(eventName, eventProperties);
}

std::string AmplitudeWrapper::GetUserId() {
    return Saving::Cloud::PersistentData::GetPrivateId();
}

bool AmplitudeWrapper::IsDeviceAuthenticated() {
    return Authentication::Services::IAuthenticationService::IsDeviceAuthenticated();
}

void AmplitudeWrapper::Start(const AmplitudeConfiguration& configuration) {
    const std::string& key = IsDeviceAuthenticated() ? configuration.InternalDevApiKey : configuration.ApiKey;
    Sdk::setTrackingOptions(configuration.TrackingOptions);
    Sdk::enableCoppaControl();
    configuration.IsUsingId ? Sdk::init(key, GetUserId()) : Sdk::init(key);
    Sdk::setServerUrl(configuration.ServerUrlOverride);
    Sdk::setLogging(configuration.IsDebugLogging);
    Sdk::trackSessionEvents(configuration.IsTrackingSessions);
    Sdk::setOnceUserProperty(InstallDateKey, Engine::Clock::Format(Ntp::ValidatedTime::GetUtcTime(),
                                                                   AmplitudeTelemetryService::DateFormat));
    Sdk::addUserProperty(TotalNumberOfSessionKey, 1);
}

}  // namespace Vexly::Analytics::Amplitude
