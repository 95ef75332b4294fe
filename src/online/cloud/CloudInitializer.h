#pragma once

#include "core/initialization/ModuleInitializer.h"

namespace Vexly::Saving::Cloud::Initialization {

class CloudSettings : public Vexly::Initialization::ModuleSettings {};

class CloudInitializer : public Vexly::Initialization::ModuleInitializer<CloudSettings> {
protected:
    void InitializeModule() override;
    /// No other module may wait for this one: without an account it would never start.
    bool IsModuleInitialized() override { return false; }
};

}  // namespace Vexly::Saving::Cloud::Initialization
