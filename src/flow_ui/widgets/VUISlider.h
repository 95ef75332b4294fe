/*
 * Declares a slider that reports the start and end of a drag and each new value, and lets its
 * three pictures be replaced. The base slider's ValueChanged reaches OnOwnValueChanged, which
 * raises ValueUpdated.
 */
#pragma once

#include "engine/canvas/CanvasSlider.h"
#include "flow_ui/widgets/VUIImage.h"

namespace Vexly::UI {

/// A slider whose pictures can be exchanged.
class VUISlider : public Engine::CanvasSlider, public Interfaces::IVUIElement {
public:
    using PointerEvent = Engine::PointerEvent;

    // Raised after the base slider has handled the start of the drag, with the same pointer event.
    Engine::Event<const PointerEvent&> DragStarted;
    Engine::Event<const PointerEvent&> DragEnded;
    /// With each new value, while the slider is enabled.
    Engine::Event<float> ValueUpdated;

    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnBeginDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;

    // A missing sprite changes nothing.

    void SetHandleImage(const std::shared_ptr<Engine::Sprite>& sprite) { Show(_handle, sprite); }
    void SetBackgroundImage(const std::shared_ptr<Engine::Sprite>& sprite) { Show(_background, sprite); }
    void SetFillImage(const std::shared_ptr<Engine::Sprite>& sprite) { Show(_fill, sprite); }

private:
    using Image = Engine::Ref<Engine::CanvasImage>;

    // Shared by the three setters; an image that content hasn't assigned is passed over just like
    // a missing sprite.
    static void Show(const Image& image, const std::shared_ptr<Engine::Sprite>& sprite);
    void OnOwnValueChanged(float value) { ValueUpdated(value); }

    Image _background;
    Image _handle;
    Image _fill;
};

}  // namespace Vexly::UI
