/*
 * Ties the start of the configurations module to ConfigurationsSettings, through the two steps
 * that it overrides from ModuleInitializer.
 */
#pragma once

#include "core/configurations/ConfigurationsSettings.h"
#include "core/initialization/ModuleInitializer.h"

namespace Vexly::Configurations::Initialization {

class ConfigurationsInitializer : public Vexly::Initialization::ModuleInitializer<ConfigurationsSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override;
};

}  // namespace Vexly::Configurations::Initialization
