#include "core/configurations/DataServerClientConfiguration.h"

#include "core/projects/DeploymentSettings.h"

namespace Vexly::Configurations {

using Projects::DeploymentSettings;

DataServerClientConfiguration::DataServerClientConfiguration()
    : _productionURL(DeploymentSettings::Get().ConfigurationURL),
      _developmentURL(DeploymentSettings::Get().StagingConfigurationURL) {}

void DataServerClientConfiguration::ReadFields(ConfigurationReader& read) {
    read("ProductionURL", _productionURL);
    read("DevelopmentURL", _developmentURL);
}

}  // namespace Vexly::Configurations
