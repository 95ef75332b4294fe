#pragma once

#include "core/initialization/InitializationScreen.h"
#include "core/initialization/ModuleInitializer.h"

namespace Vexly::Initialization {

class InitializationSettings : public ModuleSettings {
public:
    void Fields(Engine::FieldVisitor& f) override {
        ModuleSettings::Fields(f);
        f("_initializationScreen", _initializationScreen);
    }

    /// The screen's template, if there is to be one.
    const InitializationScreen* GetInitializationScreen() const { return _initializationScreen.Get(); }

private:
    Engine::Ref<InitializationScreen> _initializationScreen;
};

/// The first module: shows the screen behind which the others start.
class InitializationInitializer : public ModuleInitializer<InitializationSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override { return true; }
};

}  // namespace Vexly::Initialization
