/*
 * Links the widgets over a video to the controls built on them. Buttons and sliders subscribe to
 * their widget when enabled and unsubscribe when disabled, and a button changes its sprite as it
 * is pressed, left or released. Calls that need a missing fader, button or slider do nothing.
 */
#include "video_device/videos/ui/VideoPlayerControl.h"

namespace Vexly::Videos::UI {

void VideoPlayerControl::Fields(Engine::FieldVisitor& f) {
    f("_graphicFader", _graphicFader);
}

// This tells only the fader; it doesn't itself switch the component or its subscriptions on or
// off.
void VideoPlayerControl::SetEnabled(bool isEnabled) {
    if (!_graphicFader) return;
    isEnabled ? _graphicFader->FadeIn() : _graphicFader->FadeOut();
}

void VideoPlayerButton::Fields(Engine::FieldVisitor& f) {
    VideoPlayerControl::Fields(f);
    f("_button", _button);
}

void VideoPlayerButton::OnEnabled() {
    if (!_button) return;
    _button->Pressed.Add(this, &VideoPlayerButton::OnPressed);
    _button->Deselected.Add(this, &VideoPlayerButton::OnLeft);
    _button->Released.Add(this, &VideoPlayerButton::OnReleased);
}

// Mirrors OnEnabled: a handler added there but left out here would stay subscribed after the
// control is disabled.
void VideoPlayerButton::OnDisabled() {
    if (!_button) return;
    _button->Pressed.Remove(this, &VideoPlayerButton::OnPressed);
    _button->Deselected.Remove(this, &VideoPlayerButton::OnLeft);
    _button->Released.Remove(this, &VideoPlayerButton::OnReleased);
}

void VideoPlayerButton::OnReleased(IButton&) {
    // The idle sprite is back before listeners run, so one that sets a new sprite, as the pause
    // button's does, has the last word.
    Show(_idleSprite);
    Released();
}

void VideoPlayerButton::SetIdleSprite(const Sprite& sprite) {
    if (!sprite) return;
    _idleSprite = sprite;
    // Shown at once, even while the button is held.
    Show(sprite);
}

void VideoPlayerButton::SetPressedSprite(const Sprite& sprite) {
    if (sprite) _pressedSprite = sprite;
}

void VideoPlayerButton::Show(const Sprite& sprite) const {
    // The cast gives null for a missing graphic or one that is no CanvasImage, and the picture
    // then stays.
    auto* image = _button ? dynamic_cast<Engine::CanvasImage*>(_button->GetTargetGraphic()) : nullptr;
    if (image && sprite) image->SetSprite(sprite);
}

void VideoPlayerSlider::Fields(Engine::FieldVisitor& f) {
    VideoPlayerControl::Fields(f);
    f("_slider", _slider);
}

void VideoPlayerSlider::OnEnabled() {
    if (!_slider) return;
    _slider->DragStarted.Add(this, &VideoPlayerSlider::OnDragStarted);
    _slider->DragEnded.Add(this, &VideoPlayerSlider::OnDragEnded);
    _slider->ValueUpdated.Add(this, &VideoPlayerSlider::OnValueUpdated);
}

void VideoPlayerSlider::OnDisabled() {
    if (!_slider) return;
    _slider->DragStarted.Remove(this, &VideoPlayerSlider::OnDragStarted);
    _slider->DragEnded.Remove(this, &VideoPlayerSlider::OnDragEnded);
    _slider->ValueUpdated.Remove(this, &VideoPlayerSlider::OnValueUpdated);
}

void VideoPlayerSlider::SetValue(float value) {
    if (_slider) _slider->SetValue(value);
}
void VideoPlayerSlider::SetHandleSprite(const Sprite& sprite) {
    // Unlike the button's setters, this passes a null sprite on to the slider.
    if (_slider) _slider->SetHandleImage(sprite);
}
void VideoPlayerSlider::SetBackgroundSprite(const Sprite& sprite) {
    if (_slider) _slider->SetBackgroundImage(sprite);
}
void VideoPlayerSlider::SetFillSprite(const Sprite& sprite) {
    if (_slider) _slider->SetFillImage(sprite);
}

}  // namespace Vexly::Videos::UI
