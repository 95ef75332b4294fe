/*
 * Looks up the canvas and its group once, at creation, and gives the canvas the GUI camera. Each
 * time it is enabled it sets the render mode again and returns to depth 0, so a depth set earlier
 * doesn't outlast that.
 */
#include "flow_ui/widgets/VUICanvas.h"

#include "toolkit/cameras/CameraManager.h"

namespace Vexly::UI {

void VUICanvas::OnCreated() {
    _canvas = GetObject().Get<Engine::UICanvas>();
    _canvasGroup = GetObject().Get<Engine::CanvasGroup>();
    if (_canvas) _canvas->SetWorldCamera(GetCamera());
}

void VUICanvas::OnEnabled() {
    // Without a canvas the depth stays as it is, too.
    if (!_canvas) return;
    _canvas->SetRenderMode(_renderModeOnEnable);
    SetDepth(0);
}

void VUICanvas::SetIsTouchable(bool isTouchable) {
    if (_canvasGroup) _canvasGroup->SetBlocksRaycasts(isTouchable);
}

void VUICanvas::SetDepth(float depth) {
    Engine::Vector3 place = GetTransform().GetLocalPosition();
    GetTransform().SetLocalPosition({place.x, place.y, depth});
}

Engine::Camera* VUICanvas::GetCamera() {
    return Cameras::CameraManager::GetInstance().GetGUICamera();
}

}  // namespace Vexly::UI
