#pragma once

#include <string>

#include "core/patterns/ScriptableSingleton.h"

namespace Vexly::Projects {

/// Where this installation's servers are and whom it writes to: the asset at "Deployment/DeploymentSettings".
class DeploymentSettings : public Patterns::Singleton::ScriptableSingleton<DeploymentSettings> {
public:
    static constexpr std::string_view ResourcePath = "Deployment/DeploymentSettings";

    /// Empty settings when the project has none.
    static DeploymentSettings& Get();

    void Fields(Engine::FieldVisitor& f) override;

    /// Base addresses of the configuration server, each with a "/" at its end.
    std::string ConfigurationURL;
    std::string StagingConfigurationURL;
    std::string TimeHost;
    int TimePort = 123;
    std::string TelemetryEmail;
    /// Programs whose identifier contains this word write their timed events to the disk at every save.
    std::string TimedEventsSavedAtOnceProduct;
};

}  // namespace Vexly::Projects
