#include "core/projects/DeploymentSettings.h"

#include "engine/objects/Fields.h"

namespace Vexly::Projects {

DeploymentSettings& DeploymentSettings::Get() {
    if (DeploymentSettings* settings = GetInstance()) return *settings;
    static Engine::Ref<DeploymentSettings> none;
    if (!none) none = Engine::CreateAsset<DeploymentSettings>();
    return *none;
}

void DeploymentSettings::Fields(Engine::FieldVisitor& f) {
    f("configurationURL", ConfigurationURL);
    f("stagingConfigurationURL", StagingConfigurationURL);
    f("timeHost", TimeHost);
    f("timePort", TimePort);
    f("telemetryEmail", TelemetryEmail);
    f("timedEventsSavedAtOnceProduct", TimedEventsSavedAtOnceProduct);
}

}  // namespace Vexly::Projects
