#pragma once

#include <map>

#include "core/configurations/FilterableConfiguration.h"
#include "core/saving/SaveManager.h"

namespace Vexly::Configurations::Saving {

/// Values that reads of saved keys give instead of the saved ones.
class SaveDataOverridesConfiguration : public Filtering::FilterableConfiguration {
public:
    std::string GetKey() const override { return "SaveManager"; }
    /// Keys that an earlier document named stay.
    const std::map<std::string, Engine::Value>& GetOverrides() const { return _overrides; }

protected:
    void LoadFromJsonFile(const Vexly::Json::JsonFilePtr& document) override;

private:
    std::map<std::string, Engine::Value> _overrides;
};

/// Hands them to a save manager, as often as its owner asks for it.
class SaveDataOverrides {
public:
    explicit SaveDataOverrides(Vexly::Saving::SaveManager& manager);

    void Apply() const;

private:
    Engine::Ref<SaveDataOverridesConfiguration> _configuration;
    Engine::Ref<Vexly::Saving::SaveManager> _manager;
};

}  // namespace Vexly::Configurations::Saving
