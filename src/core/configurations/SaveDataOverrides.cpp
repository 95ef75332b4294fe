#include "core/configurations/SaveDataOverrides.h"

#include "core/extensions/IDictionaryExtensions.h"

namespace Vexly::Configurations::Saving {

void SaveDataOverridesConfiguration::LoadFromJsonFile(const Json::JsonFilePtr& document) {
    auto overrides =
        Vexly::Extensions::GetValue<Engine::TablePtr>(document->GetValues(), "SaveManagerOverrides", nullptr);
    if (!overrides) return;
    for (const auto& [key, value] : *overrides) {
        if (!key.empty()) _overrides[key] = value;
    }
}

SaveDataOverrides::SaveDataOverrides(Vexly::Saving::SaveManager& manager)
    : _configuration(DynamicConfiguration::Create<SaveDataOverridesConfiguration>()), _manager(manager) {
    _configuration->Load();
}

void SaveDataOverrides::Apply() const {
    if (!_manager) return;
    for (const auto& [key, value] : _configuration->GetOverrides()) _manager->Overrides[key] = value;
}

}  // namespace Vexly::Configurations::Saving
