#pragma once

#include "core/initialization/ModuleInitializer.h"

namespace Vexly::Hardware::Initialization {

/// Registers the inventory of the device.
class HardwareInitializer : public Vexly::Initialization::ModuleInitializer<> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override;
};

}  // namespace Vexly::Hardware::Initialization
