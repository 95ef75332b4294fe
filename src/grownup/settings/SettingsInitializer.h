#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "grownup/settings/SettingsConfiguration.h"

namespace Vexly::Settings::Initialization {

/// Loads what the settings show, and applies what the player has chosen there.
class SettingsInitializer : public Vexly::Initialization::ModuleInitializer<> {
public:
    using SettingsConfiguration = Configurations::SettingsConfiguration;

    static constexpr std::string_view ConfigurationPath = "DynamicConfigs/Settings";

    /// Not for the texts that it owns.
    static inline Engine::Event<SettingsConfiguration&> ConfigurationUpdated;

    /// None before the program has started.
    static SettingsConfiguration* GetConfiguration() { return s_configuration.Get(); }

protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override { return true; }

private:
    static inline Engine::Ref<SettingsConfiguration> s_configuration;
};

}  // namespace Vexly::Settings::Initialization
