/*
 * Declares the module's settings, which hold the project id, and the initializer that starts the
 * module with them.
 */
#pragma once

#include "core/initialization/ModuleInitializer.h"

namespace Vexly::VexlyNetwork::Initialization {

class VexlyNetworkSettings : public Vexly::Initialization::ModuleSettings {
public:
    /// Names this app in events, requests and links.
    std::string ProjectID;

    void Fields(Engine::FieldVisitor& f) override {
        ModuleSettings::Fields(f);
        // The id is read under the name in quotes, which differs from the member's, so renaming
        // one doesn't rename the other.
        f("m_ProjectID", ProjectID);
    }
};

class VexlyNetworkInitializer : public Vexly::Initialization::ModuleInitializer<VexlyNetworkSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() override;
};

}  // namespace Vexly::VexlyNetwork::Initialization
