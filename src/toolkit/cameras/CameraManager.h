#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "toolkit/cameras/CameraSizeCalculator.h"
#include "toolkit/cameras/SceneCameraSetup.h"

namespace Vexly::Cameras {

/// Knows every camera of the game by name and fits them to the screen. It brings two of its own, which stay
/// for the whole run: "MainCamera" for the world and "GUICamera" for what lies over it.
class CameraManager : public Engine::Component {
public:
    static constexpr std::string_view MainCameraPath = "Prefabs/Cameras/MainCamera";
    static constexpr std::string_view GUICameraPath = "Prefabs/Cameras/GUICamera";

    /// Makes the manager unless there is one.
    static void Init();
    static CameraManager& GetInstance();
    /// Never makes one.
    static bool IsInstanceNull() { return !s_instance; }

    /// What the screen shows where no camera draws.
    static Engine::Color GetClearColor() { return s_clearColor; }
    static void SetClearColor(Engine::Color color);

    /// The main camera and the GUI camera show more or less than before.
    static inline Engine::Event<> OnOrthograpicCameraSizeChanged;
    Engine::Event<> PreAwake;
    Engine::Event<> PostAwake;
    Engine::Event<> PreDestroy;
    Engine::Event<> PostDestroy;

    /// None for a camera that was destroyed; a name that was never registered is a KeyNotFoundError.
    Engine::Camera* operator[](const std::string& cameraName) const;
    Engine::Camera* GetMainCamera() const { return _mainCamera.Get(); }
    Engine::Camera* GetGUICamera() const;
    /// None when there is no manager, or when it has no such camera.
    static Engine::Camera* FindGUICamera() { return s_instance ? s_instance->GetGUICamera() : nullptr; }
    std::vector<std::string> GetRegisteredKeys() const;

    void RegisterCamera(const std::string& cameraName, Engine::Camera& camera, bool applyAspect);
    void UnregisterCamera(const std::string& cameraName);
    void ApplyAspect(Engine::Camera& camera) const { _cameraResizer.ApplyAspect(camera); }
    void RecalculateAspect();
    void ChangeOrthographicSize(float orthographicSize);
    void SetAllCamerasEnabled(bool isEnabled, const std::vector<std::string>& excludedKeys = {});

    /// None when the game has no such settings.
    Layouts::SceneCameraSetup* GetCameraSetup() const { return _cameraSetup.Get(); }
    void SetCameraSetup(Layouts::SceneCameraSetup* setup) { _cameraSetup = setup; }

    void OnCreated() override;
    void OnDestroyed() override;

private:
    void CreateBackground();
    Engine::Camera* CreateCamera(const std::string& cameraName, std::string_view templatePath);

    std::map<std::string, Engine::Ref<Engine::Camera>> _cameras;
    Engine::Ref<Engine::Camera> _mainCamera;
    Engine::Ref<Engine::Camera> _background;
    CameraSizeCalculator _cameraResizer;
    Engine::Ref<Layouts::SceneCameraSetup> _cameraSetup;

    static inline Engine::Ref<CameraManager> s_instance;
    static inline Engine::Color s_clearColor = Engine::Color::Black;
};

}  // namespace Vexly::Cameras
