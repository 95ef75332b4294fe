#pragma once

#include <string>
#include <vector>

#include "engine/objects/Fields.h"
#include "engine/objects/SettingsAsset.h"

namespace Vexly::Cameras::Layouts {

/// Gives some screens of the game a closer view than others.
class SceneCameraSetup : public Engine::SettingsAsset {
public:
    static constexpr std::string_view Path = "Prefabs/Cameras/SceneCameraSetup";

    void Fields(Engine::FieldVisitor& f) override;

    /// None when there is no such asset.
    static SceneCameraSetup* GetCameraSetup();

    /// On devices with the smallest aspect ratio, all screens keep the size that was fitted to it.
    void RefreshCamerasForScene(const std::string& sceneKey);
    void ReloadDefaults();
    bool ContainsKeyForScene(const std::string& sceneKey) const;
    bool ShouldApplyCameraChanges() const;

private:
    bool _respectSafeAreas = true;
    float _defaultCameraOrthographicSize = 384;
    float _minSupportAspectRatio = 4.0f / 3;
    /// For the screens listed here.
    float _orthographicSize = 320;
    std::vector<std::string> _sceneKeys;
};

}  // namespace Vexly::Cameras::Layouts
