/*
 * Keeps one registry of cameras by name and fits them to the screen. Init makes an object whose
 * OnCreated sets the shared instance, builds the background, loads the manager's own two cameras
 * and then fits everything registered. Other cameras join through RegisterCamera, and
 * RecalculateAspect works out the fit again for all of them. The registry's references can go
 * empty when a camera is destroyed, so the loops test each one before use.
 */
#include "toolkit/cameras/CameraManager.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "engine/content/Resources.h"
#include "engine/objects/Scene.h"

namespace Vexly::Cameras {

using Debugging::Devevid;
using Engine::Camera;

void CameraManager::Init() {
    if (s_instance) return;
    Engine::SceneObject& object = Engine::SceneObject::Create("CameraManager");
    // GetInstance dereferences s_instance right after Init, so OnCreated has to have run by the
    // time this returns.
    object.Add<CameraManager>();
    Engine::Scenes::KeepAcrossScenes(object);
}

CameraManager& CameraManager::GetInstance() {
    Init();
    return *s_instance;
}

void CameraManager::OnCreated() {
    // A second manager stops here with no cameras, and OnDestroyed ignores it too, so the first
    // one keeps its place.
    if (s_instance) {
        Devevid::LogWarning("CameraManager", "CameraManager has already been initialized.");
        return;
    }
    s_instance = this;
    _cameraSetup = Layouts::SceneCameraSetup::GetCameraSetup();
    PreAwake();
    CreateBackground();
    _mainCamera = CreateCamera("MainCamera", MainCameraPath);
    CreateCamera("GUICamera", GUICameraPath);
    PostAwake();
    // Comes last so that the manager's own cameras and any that a PostAwake listener registers are
    // fitted too.
    RecalculateAspect();
}

void CameraManager::OnDestroyed() {
    if (s_instance != this) return;
    PreDestroy();
    // PreDestroy listeners can still reach the manager through the static access; for PostDestroy
    // listeners it is already gone.
    s_instance = nullptr;
    PostDestroy();
}

/// The other cameras leave bars on screens of an unusual shape.
void CameraManager::CreateBackground() {
    // This camera stays out of _cameras, so RecalculateAspect and SetAllCamerasEnabled pass it by
    // and it keeps lying behind the bars.
    Camera& camera = Engine::SceneObject::Create("ScreenBackground", &GetObject()).Add<Camera>();
    camera.SetDepth(-1000);
    camera.SetCullingMask({0});
    camera.SetBackground(s_clearColor);
    _background = camera;
}

void CameraManager::SetClearColor(Engine::Color color) {
    // Stored even without a manager; CreateBackground picks it up later.
    s_clearColor = color;
    if (s_instance && s_instance->_background) s_instance->_background->SetBackground(color);
}

Camera* CameraManager::CreateCamera(const std::string& cameraName, std::string_view templatePath) {
    auto* original = Engine::Resources::Load<Camera>(templatePath);
    if (!original) {
        Devevid::LogError("CameraManager", "There is no camera \"" + std::string(templatePath) + "\"");
        return nullptr;
    }
    Camera& camera = Engine::Instantiate(*original);
    Engine::Scenes::KeepAcrossScenes(camera.GetObject());
    _cameras[cameraName] = camera;
    return &camera;
}

Camera* CameraManager::operator[](const std::string& cameraName) const {
    auto place = _cameras.find(cameraName);
    if (place == _cameras.end()) throw Engine::KeyNotFoundError("There is no camera \"" + cameraName + "\"");
    if (!place->second) Devevid::LogError("CameraManager", "Camera is not registered");
    return place->second.Get();
}

Camera* CameraManager::GetGUICamera() const {
    // The lookup operator throws for an unknown name, which happens here when the template failed
    // to load.
    return _cameras.contains("GUICamera") ? (*this)["GUICamera"] : nullptr;
}

std::vector<std::string> CameraManager::GetRegisteredKeys() const {
    std::vector<std::string> keys;
    for (const auto& [key, camera] : _cameras) keys.push_back(key);
    return keys;
}

void CameraManager::RegisterCamera(const std::string& cameraName, Camera& camera, bool applyAspect) {
    // A name stays taken after its camera is destroyed, until UnregisterCamera removes the entry.
    if (_cameras.contains(cameraName)) {
        Devevid::LogError("CameraManager", "Camera with this name already exists!");
        return;
    }
    if (applyAspect) ApplyAspect(camera);
    _cameras[cameraName] = camera;
}

void CameraManager::UnregisterCamera(const std::string& cameraName) {
    if (_cameras.erase(cameraName) == 0) Devevid::LogWarning("CameraManager", "Camera already removed!");
}

void CameraManager::RecalculateAspect() {
    _cameraResizer.CalculateAspect();
    for (const auto& [key, camera] : _cameras) {
        if (camera) ApplyAspect(*camera);
    }
}

void CameraManager::ChangeOrthographicSize(float orthographicSize) {
    // The size isn't remembered: a later RecalculateAspect can replace it with the one fitted from
    // the aspect limits.
    for (Camera* camera : {GetMainCamera(), GetGUICamera()}) {
        if (camera) camera->SetOrthographicSize(orthographicSize);
    }
    OnOrthograpicCameraSizeChanged();
}

void CameraManager::SetAllCamerasEnabled(bool isEnabled, const std::vector<std::string>& excludedKeys) {
    // Walks a copy, so the loop stays valid even if switching a camera leads to one being
    // registered or removed.
    for (const auto& [key, camera] : std::map(_cameras)) {
        bool isExcluded = std::ranges::find(excludedKeys, key) != excludedKeys.end();
        if (camera && !isExcluded) camera->SetEnabled(isEnabled);
    }
}

}  // namespace Vexly::Cameras
