/*
 * Starts telemetry as a module and lets the configurations set user properties through it. Success
 * is reported last, after telemetry has started and search ad attribution has been requested.
 */
#include "core/analytics/AnalyticsInitializer.h"

#include "core/analytics/VexlyTelemetry.h"

namespace Vexly::Analytics::Initialization {

namespace {

// An adapter: the configurations see only their own interface and need not know telemetry.
class ConfigurationsUserProperties : public Vexly::Configurations::Analytics::IUserProperties {
public:
    void SetUserProperty(const std::string& key, const std::string& value) override {
        VexlyTelemetry::SetUserProperty(key, value);
    }
};

}  // namespace

void AnalyticsInitializer::InitializeModule() {
    Vexly::Configurations::DynamicConfiguration::UserProperties =
        std::make_shared<ConfigurationsUserProperties>();
    VexlyTelemetry::Initialize();
    if (Settings->IsSearchAdAttributionEnabled) SearchAdAttributionRequested();
    OnSuccess();
}

}  // namespace Vexly::Analytics::Initialization
