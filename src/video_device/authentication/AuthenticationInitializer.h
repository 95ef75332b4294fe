#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "video_device/authentication/AuthenticationSettings.h"

namespace Vexly::Authentication::Initialization {

/// Registers the service that recognises test devices, and has it look at this one.
class AuthenticationInitializer : public Vexly::Initialization::ModuleInitializer<AuthenticationSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override;
};

}  // namespace Vexly::Authentication::Initialization
