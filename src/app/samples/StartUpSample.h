#pragma once

#include "core/initialization/ModuleInitializer.h"

/// A second start beside the program's own, in which one module is switched off and another one needs it.
namespace StartUpSample {

class FireworksSettings : public Vexly::Initialization::ModuleSettings {};

class FireworksInitializer : public Vexly::Initialization::ModuleInitializer<FireworksSettings> {
protected:
    void InitializeModule() override { OnSuccess(); }
    bool IsModuleInitialized() override { return true; }
};

void Register();

}  // namespace StartUpSample
