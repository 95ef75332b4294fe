/*
 * Starts the button's manager as a module of the game, with settings for the overlay's template
 * and the kind of time.
 */
#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "crosspromo/button/VexlyNetworkHubButtonManager.h"

namespace Vexly::VexlyNetwork::Hub::Button {

class VexlyNetworkHubButtonSettings : public Vexly::Initialization::ModuleSettings {
public:
    std::string OverlayObjectTemplatePath;
    /// The button itself always does.
    bool UseUnscaledTime = false;

    void Fields(Engine::FieldVisitor& f) override {
        ModuleSettings::Fields(f);
        // The keys have a prefix that the members lack, so renaming a member must leave its key
        // alone.
        f("m_OverlayObjectTemplatePath", OverlayObjectTemplatePath);
        f("m_UseUnscaledTime", UseUnscaledTime);
    }
};

/// Started once advertisements are ready.
class VexlyNetworkHubButtonInitializer
    : public Vexly::Initialization::ModuleInitializer<VexlyNetworkHubButtonSettings> {
protected:
    void InitializeModule() override {
        auto& manager = VexlyNetworkHubButtonManager::GetInstance();
        manager.StartUp(true);
        // An empty path leaves the manager's own overlay in place.
        if (!Settings->OverlayObjectTemplatePath.empty())
            manager.SetCustomOverlayPath(Settings->OverlayObjectTemplatePath);
        OnSuccess();
    }
    bool IsModuleInitialized() override {
        // The test for an instance comes first, so that merely asking doesn't reach for a manager
        // that isn't there yet.
        return !VexlyNetworkHubButtonManager::IsInstanceNull() &&
               VexlyNetworkHubButtonManager::GetInstance().IsInitialized();
    }
};

}  // namespace Vexly::VexlyNetwork::Hub::Button
