/*
 * Runs SaveManager's Load() as an initialization step and reports success once it returns; the
 * step counts as done while a SaveManager instance exists.
 */
#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "core/saving/SaveManager.h"

namespace Vexly::Saving::Initialization {

class SavingInitializer : public Vexly::Initialization::ModuleInitializer<> {
protected:
    void InitializeModule() override {
        SaveManager::GetInstance().Load();
        OnSuccess();
    }
    bool IsModuleInitialized() override { return !SaveManager::IsInstanceNull(); }
};

}  // namespace Vexly::Saving::Initialization
