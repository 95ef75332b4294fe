/*
 * Loads the configuration document and keeps a second, editable one beside it. _current points to
 * the one that GetValue reads; loading and each update set it back to the real document and refill
 * the custom one from it.
 */
#include "core/configurations/ConfigurationManager.h"

namespace Vexly::Configurations {

void ConfigurationManager::LoadConfiguration() {
    if (!_custom) {
        _custom = DynamicConfiguration::Create<ConfigurationManagerConfiguration>();
        // FromJsonString needs a document to fill, so the custom one starts with an empty one.
        _custom->Configuration = std::make_shared<Json::JsonFile>();
    }
    if (!_configuration) {
        _configuration = DynamicConfiguration::Create<ConfigurationManagerConfiguration>();
        _configuration->Updated.Add(this, &ConfigurationManager::OnConfigurationUpdated);
        _configuration->Load();
    }
    _current = _configuration;
    ResetCustomConfigFile();
}

void ConfigurationManager::OnConfigurationUpdated(DynamicConfiguration&) {
    _current = _configuration;
    ResetCustomConfigFile();
    OnConfigManagerInitialized();
}

void ConfigurationManager::UpdateCustomFile(const std::string& json) {
    if (_current) _current->FromJsonString(json);
}

void ConfigurationManager::ResetCustomConfigFile() {
    if (_custom && _configuration) _custom->FromJsonString(_configuration->ToJsonString());
}

}  // namespace Vexly::Configurations
