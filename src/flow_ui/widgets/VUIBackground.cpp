/*
 * Paints a background in the colour of its style, and ties a canvas to one of the managed cameras.
 */
#include "flow_ui/widgets/VUIBackground.h"

#include "engine/canvas/UICanvas.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::UI {

void VUIBackground::OnCreated() {
    _image = GetObject().Get<VUIImage>();
    LoadColorFromStyle(_style.Get());
}

void VUIBackground::SetStyle(Styles::VUIStyleResource* style) {
    if (!style) return;
    // Kept even while there is no image yet: if the style is set before OnCreated has found the
    // image, OnCreated applies it.
    _style = style;
    LoadColorFromStyle(style);
}

void VUIBackground::LoadColorFromStyle(const Styles::VUIStyleResource* style) {
    if (_image && style) _image->SetColor(Engine::Color(style->BackgroundColor));
}

void VUIBackground::SetImageEnabled(bool isEnabled) {
    if (_image) _image->SetEnabled(isEnabled);
}

void CanvasUI::VexlyUICanvasSetup::Fields(Engine::FieldVisitor& f) {
    f("_cameraToAttachTo", _cameraToAttachTo);
}

void CanvasUI::VexlyUICanvasSetup::OnEnabled() {
    auto* canvas = GetObject().Get<Engine::UICanvas>();
    if (!canvas) return;
    auto& cameras = Cameras::CameraManager::GetInstance();
    canvas->SetRenderMode(Engine::CanvasRenderMode::Camera);
    // Any choice other than GUI gets the main camera. The camera is looked up at each enabling, so
    // enabling the object again picks up a new one.
    canvas->SetWorldCamera(_cameraToAttachTo == CameraTypes::GUI ? cameras.GetGUICamera()
                                                                 : cameras.GetMainCamera());
}

}  // namespace Vexly::UI
