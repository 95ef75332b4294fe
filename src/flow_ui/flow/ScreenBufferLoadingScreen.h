#pragma once

#include <memory>
#include <vector>

#include "engine/base/EnumNames.h"
#include "engine/drawing/Camera.h"
#include "flow_ui/flow/LoadingScreen.h"

namespace Vexly::Flow {

enum class LoadingScreenMode {
    /// The cameras stop, so that nobody draws over the last picture.
    Camera,
    /// The last picture is kept aside, and drawn over whatever the cameras show.
    RenderTexture
};
constexpr auto EnumNames(LoadingScreenMode) {
    return std::to_array<Engine::EnumName<LoadingScreenMode>>(
        {{LoadingScreenMode::Camera, "Camera"}, {LoadingScreenMode::RenderTexture, "RenderTexture"}});
}

/// Holds the picture of the screen while the scenes change behind it. It stays for the next time.
class ScreenBufferLoadingScreen : public LoadingScreen, public Engine::CameraListener {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    void Show(const Callback& show, const Engine::TablePtr& flowParameters) override;
    void Hide(const Callback& hide) override;

    void OnCameraRendered(Engine::Camera& camera) override;

protected:
    void OnShown() override;
    void OnHidden() override;

private:
    void StopCameras();
    void ResumeCameras();

    LoadingScreenMode _mode = LoadingScreenMode::Camera;
    /// Content may ask for another number, but every picture is drawn with 8 bits for each colour.
    int _textureFormat = 0;
    /// In pixels.
    Engine::Vector2 _textureSize{1024, 1024};

    /// Draws last, and nothing of its own.
    Engine::Ref<Engine::Camera> _camera;
    std::shared_ptr<Engine::RenderTexture> _renderTexture;
    bool _isPictureWanted = false;
    std::vector<Engine::Ref<Engine::Camera>> _stoppedCameras;
};

}  // namespace Vexly::Flow
