#pragma once

#include "core/initialization/ModuleInitializer.h"

namespace Vexly::Permissions::Initialization {

/// Registers the service that asks for permissions.
class PermissionsInitializer : public Vexly::Initialization::ModuleInitializer<> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override;
};

}  // namespace Vexly::Permissions::Initialization
