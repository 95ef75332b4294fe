/*
 * Picks one of two orthographic sizes by scene key and passes it to the CameraManager, which sets
 * it on the main and GUI cameras. RefreshCamerasForScene first asks whether this screen should be
 * changed at all; ReloadDefaults called directly skips that test.
 */
#include "toolkit/cameras/SceneCameraSetup.h"

#include <algorithm>

#include "engine/content/Resources.h"
#include "engine/device/Screen.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::Cameras::Layouts {

void SceneCameraSetup::Fields(Engine::FieldVisitor& f) {
    f("_respectSafeAreas", _respectSafeAreas);
    f("_defaultCameraOrthographicSize", _defaultCameraOrthographicSize);
    f("_minSupportAspectRatio", _minSupportAspectRatio);
    f("_orthographicSize", _orthographicSize);
    f("_sceneKeys", _sceneKeys);
    f.Accept("CameraDefaultRect");
}

SceneCameraSetup* SceneCameraSetup::GetCameraSetup() {
    return Engine::Resources::Load<SceneCameraSetup>(Path);
}

void SceneCameraSetup::RefreshCamerasForScene(const std::string& sceneKey) {
    // The cameras keep whatever size they have; the default isn't restored here.
    if (!ShouldApplyCameraChanges()) return;
    if (ContainsKeyForScene(sceneKey))
        CameraManager::GetInstance().ChangeOrthographicSize(_orthographicSize);
    else
        ReloadDefaults();
}

void SceneCameraSetup::ReloadDefaults() {
    CameraManager::GetInstance().ChangeOrthographicSize(_defaultCameraOrthographicSize);
}

bool SceneCameraSetup::ContainsKeyForScene(const std::string& sceneKey) const {
    return std::ranges::find(_sceneKeys, sceneKey) != _sceneKeys.end();
}

bool SceneCameraSetup::ShouldApplyCameraChanges() const {
    float ratio = Engine::Screen::GetAspect();
    // With the default of 4:3, a 16:9 screen (about 1.78) gets the changes, while a ratio exactly
    // equal to the setting doesn't.
    return _respectSafeAreas && ratio != _minSupportAspectRatio;
}

}  // namespace Vexly::Cameras::Layouts
