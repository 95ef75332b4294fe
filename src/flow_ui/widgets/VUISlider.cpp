/*
 * Passes the slider's drags and value changes on as events of its own and exchanges its sprites.
 * The base class handles each drag callback before the event is raised.
 */
#include "flow_ui/widgets/VUISlider.h"

namespace Vexly::UI {

void VUISlider::Fields(Engine::FieldVisitor& f) {
    CanvasSlider::Fields(f);
    f("_background", _background);
    f("_handle", _handle);
    f("_fill", _fill);
}

void VUISlider::OnEnabled() {
    CanvasSlider::OnEnabled();
    // Paired with the Remove in OnDisabled, so ValueUpdated stays silent while the slider is
    // disabled.
    ValueChanged.AddOnce(this, &VUISlider::OnOwnValueChanged);
}

void VUISlider::OnDisabled() {
    CanvasSlider::OnDisabled();
    ValueChanged.Remove(this, &VUISlider::OnOwnValueChanged);
}

void VUISlider::OnBeginDrag(const PointerEvent& event) {
    CanvasSlider::OnBeginDrag(event);
    DragStarted(event);
}

void VUISlider::OnEndDrag(const PointerEvent& event) {
    CanvasSlider::OnEndDrag(event);
    DragEnded(event);
}

void VUISlider::Show(const Image& image, const std::shared_ptr<Engine::Sprite>& sprite) {
    if (image && sprite) image->SetSprite(sprite);
}

}  // namespace Vexly::UI
