#include "core/configurations/DataServerClientConfiguration.h"

#include "core/extensions/IDictionaryExtensions.h"
#include "core/projects/DeploymentSettings.h"

namespace Vexly::Configurations {

using Projects::DeploymentSettings;

DataServerClientConfiguration::DataServerClientConfiguration()
    : _productionURL(DeploymentSettings::Get().ConfigurationURL),
      _developmentURL(DeploymentSettings::Get().StagingConfigurationURL) {}

void DataServerClientConfiguration::LoadFromJsonFile(const Json::JsonFilePtr& document) {
    using Vexly::Extensions::GetValue;
    const Engine::TablePtr& values = document->GetValues();
    if (values->Count() == 0) return;
    _productionURL = GetValue(values, "ProductionURL", DeploymentSettings::Get().ConfigurationURL);
    _developmentURL = GetValue(values, "DevelopmentURL", DeploymentSettings::Get().StagingConfigurationURL);
}

}  // namespace Vexly::Configurations
