#pragma once

#include "core/initialization/ModuleInitializer.h"

namespace Vexly::Platforms::Android::Initialization {

/// Registers what the operating system offers.
class PlatformsInitializer : public Vexly::Initialization::ModuleInitializer<> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override;
};

}  // namespace Vexly::Platforms::Android::Initialization
