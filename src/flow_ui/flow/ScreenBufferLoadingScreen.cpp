#include "flow_ui/flow/ScreenBufferLoadingScreen.h"

#include <utility>

#include "core/utilities/DelayCall.h"
#include "engine/objects/SceneObject.h"

namespace Vexly::Flow {

using Engine::Camera;

void ScreenBufferLoadingScreen::Fields(Engine::FieldVisitor& f) {
    LoadingScreen::Fields(f);
    f("_mode", _mode);
    f("_textureFormat", _textureFormat);
    f("_textureSize", _textureSize);
}

void ScreenBufferLoadingScreen::OnCreated() {
    SetDestroyOnHidden(false);
    SetDeactivateAfterLoading(false);
    if (_mode != LoadingScreenMode::RenderTexture) return;
    constexpr float aboveAllOthers = 100;
    _renderTexture = std::make_shared<Engine::RenderTexture>(static_cast<int>(_textureSize.x),
                                                             static_cast<int>(_textureSize.y));
    _camera = GetObject().Add<Camera>();
    _camera->SetClear(Engine::CameraClear::Nothing);
    _camera->SetDepth(aboveAllOthers);
    _camera->SetCullingMask({0});
    _camera->SetEnabled(false);
}

void ScreenBufferLoadingScreen::Show(const Callback& show, const Engine::TablePtr& flowParameters) {
    SetIsBusy(true);
    // One that was only prepared would miss the picture of this frame.
    GetObject().SetActive(true);
    _isPictureWanted = true;
    if (_camera) _camera->SetEnabled(true);
    Utilities::DelayCall::ByOneFrame([=, this] { LoadingScreen::Show(show, flowParameters); }, this);
}

void ScreenBufferLoadingScreen::Hide(const Callback& hide) {
    if (_camera) _camera->SetEnabled(false);
    LoadingScreen::Hide(hide);
}

void ScreenBufferLoadingScreen::OnCameraRendered(Camera& camera) {
    if (std::exchange(_isPictureWanted, false))
        _renderTexture->Copy(camera.GetTarget());
    else
        camera.GetTarget().Copy(*_renderTexture);
}

void ScreenBufferLoadingScreen::OnShown() {
    LoadingScreen::OnShown();
    if (_mode == LoadingScreenMode::Camera) StopCameras();
}

void ScreenBufferLoadingScreen::OnHidden() {
    LoadingScreen::OnHidden();
    ResumeCameras();
}

void ScreenBufferLoadingScreen::StopCameras() {
    for (Camera* camera : Camera::GetRunning()) {
        _stoppedCameras.emplace_back(camera);
        camera->SetEnabled(false);
    }
}

void ScreenBufferLoadingScreen::ResumeCameras() {
    for (const auto& camera : std::exchange(_stoppedCameras, {})) {
        if (camera) camera->SetEnabled(true);
    }
}

}  // namespace Vexly::Flow
