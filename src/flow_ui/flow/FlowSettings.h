#pragma once

#include "core/initialization/ModuleSettings.h"
#include "core/initialization/PlatformSpecific.h"
#include "flow_ui/flow/LoadingScreen.h"

namespace Vexly::Flow::Initialization {

class FlowSettings : public Vexly::Initialization::ModuleSettings {
public:
    void Fields(Engine::FieldVisitor& f) override {
        ModuleSettings::Fields(f);
        f("_flowResourcePath", _flowResourcePath);
        f("_initialViewKey", _initialViewKey);
        f("_loadingScreen", _loadingScreen);
        f("_overlay", _overlay);
        f("_storageErrorButtonKey", _storageErrorButtonKey);
        f("_storageErrorMessageKey", _storageErrorMessageKey);
        f("_storageErrorTitleKey", _storageErrorTitleKey);
        f("_requiredFreeSpace", _requiredFreeSpace);
        f("_isCloudSyncOnSceneChangeEnabled", _isCloudSyncOnSceneChangeEnabled);
    }

    const std::string& GetFlowResourcePath() const { return _flowResourcePath; }
    const std::string& GetInitialViewKey() const { return _initialViewKey.GetValue(); }
    /// Templates; none when the game has no loading screen, or no overlay.
    LoadingScreen* GetLoadingScreen() const { return _loadingScreen.Get(); }
    Engine::SceneObject* GetOverlay() const { return _overlay.Get(); }
    const std::string& GetStorageErrorButtonKey() const { return _storageErrorButtonKey; }
    const std::string& GetStorageErrorMessageKey() const { return _storageErrorMessageKey; }
    const std::string& GetStorageErrorTitleKey() const { return _storageErrorTitleKey; }
    /// In bytes; negative when the game needs none.
    std::int64_t GetRequiredFreeSpace() const { return _requiredFreeSpace; }
    bool IsCloudSyncOnSceneChangeEnabled() const { return _isCloudSyncOnSceneChangeEnabled; }

private:
    std::string _flowResourcePath = "XML/Flow";
    Vexly::Initialization::PlatformSpecificString _initialViewKey{"SPLASH"};
    Engine::Ref<LoadingScreen> _loadingScreen;
    Engine::Ref<Engine::SceneObject> _overlay;
    std::string _storageErrorButtonKey = "OK";
    std::string _storageErrorMessageKey = "Insufficient free space.";
    std::string _storageErrorTitleKey = "Error";
    std::int64_t _requiredFreeSpace = -1;
    bool _isCloudSyncOnSceneChangeEnabled = true;
};

}  // namespace Vexly::Flow::Initialization
