/*
 * Wraps a button and a slider widget as controls that fade over a video. Each turns its widget's
 * events into plainer ones of its own, without the widget or pointer data, so that an owner such
 * as VideoPlayerControls can listen without knowing the widgets. A button's sprites are held here,
 * because it swaps them itself, while a slider's go straight to its widget.
 */
#pragma once

#include "flow_ui/widgets/GraphicFader.h"
#include "flow_ui/widgets/VUIButton.h"
#include "flow_ui/widgets/VUISlider.h"

namespace Vexly::Videos::UI {

/// Something that lies over a video and comes and goes.
class VideoPlayerControl : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    /// Fades it in or out.
    void SetEnabled(bool isEnabled);

private:
    Engine::Ref<Vexly::UI::Utilities::GraphicFader> _graphicFader;
};

class VideoPlayerButton : public VideoPlayerControl {
public:
    using Sprite = std::shared_ptr<Engine::Sprite>;

    // Raised when the widget reports a release, not at the press.
    Engine::Event<> Released;

    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;

    // A missing sprite changes nothing.

    void SetIdleSprite(const Sprite& sprite);
    void SetPressedSprite(const Sprite& sprite);

private:
    using IButton = Vexly::UI::Interfaces::IVUIButton;

    void OnPressed(IButton&) { Show(_pressedSprite); }
    // Leaving the button takes back the pressed look without raising Released.
    void OnLeft(IButton&) { Show(_idleSprite); }
    void OnReleased(IButton&);
    void Show(const Sprite& sprite) const;

    Engine::Ref<Vexly::UI::VUIButton> _button;
    // May be empty; Show skips an empty sprite, so the widget keeps the picture it has.
    Sprite _idleSprite;
    Sprite _pressedSprite;
};

class VideoPlayerSlider : public VideoPlayerControl {
public:
    using Sprite = std::shared_ptr<Engine::Sprite>;

    Engine::Event<> DragStarted;
    Engine::Event<> DragEnded;
    Engine::Event<float> ValueUpdated;

    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;

    // 0 also stands for a missing slider.
    float GetValue() const { return _slider ? _slider->GetValue() : 0; }
    void SetValue(float value);
    void SetHandleSprite(const Sprite& sprite);
    void SetBackgroundSprite(const Sprite& sprite);
    void SetFillSprite(const Sprite& sprite);

private:
    void OnDragStarted(const Engine::PointerEvent&) { DragStarted(); }
    void OnDragEnded(const Engine::PointerEvent&) { DragEnded(); }
    void OnValueUpdated(float value) { ValueUpdated(value); }

    Engine::Ref<Vexly::UI::VUISlider> _slider;
};

}  // namespace Vexly::Videos::UI
