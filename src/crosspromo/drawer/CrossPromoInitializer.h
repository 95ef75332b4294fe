#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "crosspromo/drawer/CrossPromoDrawer.h"

namespace Vexly::CrossPromo {

class CrossPromoSettings : public Initialization::ModuleSettings {
public:
    /// Of the landing page; empty leaves what is playing.
    std::string CrossPromoSceneMusic;

    void Fields(Engine::FieldVisitor& f) override {
        ModuleSettings::Fields(f);
        f("m_CrossPromoSceneMusic", CrossPromoSceneMusic);
    }
};

/// Started once advertisements are ready.
class CrossPromoInitializer : public Initialization::ModuleInitializer<CrossPromoSettings> {
protected:
    void InitializeModule() override {
        CrossPromoDrawer::PrewarmInstance();
        OnSuccess();
    }
    bool IsModuleInitialized() override { return !CrossPromoDrawer::IsInstanceNull(); }
};

}  // namespace Vexly::CrossPromo
