/*
 * Sets up the legal requirements as a start-up module. Success is reported right after Initialize
 * returns, which gives no result to check.
 */
#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "grownup/legal/LegalRequirementsManager.h"

namespace Vexly::Legal::Initialization {

class LegalInitializer : public Vexly::Initialization::ModuleInitializer<> {
protected:
    void InitializeModule() override {
        LegalRequirementsManager::Initialize();
        OnSuccess();
    }
    bool IsModuleInitialized() override { return true; }
};

}  // namespace Vexly::Legal::Initialization
