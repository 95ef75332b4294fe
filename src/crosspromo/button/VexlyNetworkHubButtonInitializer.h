#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "crosspromo/button/VexlyNetworkHubButtonManager.h"

namespace Vexly::VexlyNetwork::Hub::Button {

class VexlyNetworkHubButtonSettings : public Initialization::ModuleSettings {};

/// Started once advertisements are ready.
class VexlyNetworkHubButtonInitializer
    : public Vexly::Initialization::ModuleInitializer<VexlyNetworkHubButtonSettings> {
protected:
    void InitializeModule() override {
        VexlyNetworkHubButtonManager::GetInstance().StartUp();
        OnSuccess();
    }
    bool IsModuleInitialized() override {
        return !VexlyNetworkHubButtonManager::IsInstanceNull() &&
               VexlyNetworkHubButtonManager::GetInstance().IsInitialized();
    }
};

}  // namespace Vexly::VexlyNetwork::Hub::Button
