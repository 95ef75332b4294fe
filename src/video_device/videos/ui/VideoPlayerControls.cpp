/*
 * Runs the controls over a video: which ones a movie offers, when they come and go, and what a
 * press does. Configure reads the movie's settings and may start the first show; Show in turn
 * starts the delay after which Hide runs. The full-screen button stays out of the fading, because
 * a press on it brings hidden controls back and a later one can skip the movie. Both delays are
 * timers that OnFrame drives.
 */
#include "video_device/videos/ui/VideoPlayerControls.h"

#include <utility>

namespace Vexly::Videos::UI {

using Flags = Assets::VideoResourceControlFlags;

void VideoPlayerControls::Fields(Engine::FieldVisitor& f) {
    f("_fullscreenButton", _fullscreenButton);
    f("_skipButton", _skipButton);
    f("_pauseButton", _pauseButton);
    f("_videoSlider", _videoSlider);
    f("_autoHideDelay", AutoHideDelay);
}

void VideoPlayerControls::OnEnabled() {
    if (_fullscreenButton)
        _fullscreenButton->Released.Add(this, &VideoPlayerControls::OnFullscreenButtonPressed);
    if (_skipButton) _skipButton->Released.Add(this, &VideoPlayerControls::OnSkipButtonPressed);
    if (_pauseButton) _pauseButton->Released.Add(this, &VideoPlayerControls::OnPauseButtonPressed);
}

void VideoPlayerControls::OnDisabled() {
    if (_fullscreenButton)
        _fullscreenButton->Released.Remove(this, &VideoPlayerControls::OnFullscreenButtonPressed);
    if (_skipButton) _skipButton->Released.Remove(this, &VideoPlayerControls::OnSkipButtonPressed);
    if (_pauseButton) _pauseButton->Released.Remove(this, &VideoPlayerControls::OnPauseButtonPressed);
}

void VideoPlayerControls::OnFrame() {
    _hideDelayTimer.Update();
    _showDelayTimer.Update();
}

// Show at the end reads the flags and AutoHideDelay, so they have to be set before it. A movie
// that can't be skipped gets neither the full-screen nor the skip button's function, whatever its
// mask says.
void VideoPlayerControls::Configure(const Assets::VideoResource& resource) {
    auto offers = [&](Flags flag) {
        return static_cast<int>(resource.UIControlsMask) & static_cast<int>(flag);
    };
    IsFullscreenButtonEnabled = resource.IsSkippable() && offers(Flags::FullscreenButton);
    IsSkipButtonEnabled = resource.IsSkippable() && offers(Flags::SkipButton);
    IsPauseButtonEnabled = offers(Flags::PauseButton);
    IsVideoSliderEnabled = offers(Flags::Slider);
    AutoHideDelay = resource.UIControlsHideDelay;

    SetSkipButtonIdleSprite(resource.SkipButtonSprite);
    SetSkipButtonPressedSprite(resource.SkipButtonSpriteOnPress);
    SetPauseButtonIdleSprite(resource.PauseButtonSprite);
    SetPauseButtonPressedSprite(resource.PauseButtonSpriteOnPress);
    SetPlayButtonIdleSprite(resource.PlayButtonSprite);
    SetPlayButtonPressedSprite(resource.PlayButtonSpriteOnPress);
    SetSliderHandleSprite(resource.SliderHandleSprite);
    SetSliderBackgroundSprite(resource.SliderBackgroundSprite);
    SetSliderFillSprite(resource.SliderFillSprite);
    if (resource.IsUIVisibleOnPlaybackStart) Show(resource.UIControlsShowDelay);
}

void VideoPlayerControls::SetFullscreenButtonActive(bool isActive) {
    if (_fullscreenButton) _fullscreenButton->GetObject().SetActive(isActive);
}

void VideoPlayerControls::SetSkipButtonIdleSprite(const Sprite& sprite) {
    if (_skipButton) _skipButton->SetIdleSprite(sprite);
}
void VideoPlayerControls::SetSkipButtonPressedSprite(const Sprite& sprite) {
    if (_skipButton) _skipButton->SetPressedSprite(sprite);
}
void VideoPlayerControls::SetPauseButtonIdleSprite(const Sprite& sprite) {
    // Kept as well as shown, since OnPauseButtonPressed swaps between this look and the play look.
    // A null sprite is kept too, but the button ignores it and stays as it was.
    _pauseLook.Idle = sprite;
    if (_pauseButton) _pauseButton->SetIdleSprite(sprite);
}
void VideoPlayerControls::SetPauseButtonPressedSprite(const Sprite& sprite) {
    _pauseLook.Pressed = sprite;
    if (_pauseButton) _pauseButton->SetPressedSprite(sprite);
}
void VideoPlayerControls::SetSliderHandleSprite(const Sprite& sprite) {
    if (_videoSlider) _videoSlider->SetHandleSprite(sprite);
}
void VideoPlayerControls::SetSliderBackgroundSprite(const Sprite& sprite) {
    if (_videoSlider) _videoSlider->SetBackgroundSprite(sprite);
}
void VideoPlayerControls::SetSliderFillSprite(const Sprite& sprite) {
    if (_videoSlider) _videoSlider->SetFillSprite(sprite);
}

void VideoPlayerControls::SetVisible(bool isVisible) {
    _areControlsVisible = isVisible;
    // A control that the movie doesn't offer is told to fade out even while the others are shown.
    if (_skipButton) _skipButton->SetEnabled(isVisible && IsSkipButtonEnabled);
    if (_pauseButton) _pauseButton->SetEnabled(isVisible && IsPauseButtonEnabled);
    if (_videoSlider) _videoSlider->SetEnabled(isVisible && IsVideoSliderEnabled);
}

void VideoPlayerControls::Show() {
    SetVisible(true);
    // With 0 or less, no hide is scheduled and the controls stay until something else hides them.
    if (AutoHideDelay <= 0) return;
    _hideDelayTimer.OnDone = [this] { Hide(); };
    _hideDelayTimer.Start(AutoHideDelay);
}

// With a delay of 2 and an AutoHideDelay of 3, the controls come at 2 and go at 5, unless a press
// brings them earlier.
void VideoPlayerControls::Show(float delay) {
    if (delay <= 0) return Show();
    _showDelayTimer.OnDone = [this] { Show(); };
    _showDelayTimer.Start(delay);
}

void VideoPlayerControls::Hide() {
    SetVisible(false);
}

// The full-screen button doesn't count: with it alone there is nothing to fade in, and a press on
// it goes straight to the skip.
bool VideoPlayerControls::ShouldShowControls() const {
    return IsSkipButtonEnabled || IsPauseButtonEnabled || IsVideoSliderEnabled;
}

void VideoPlayerControls::SetSliderRatio(float ratio) {
    if (_videoSlider) _videoSlider->SetValue(ratio);
}

void VideoPlayerControls::OnFullscreenButtonPressed() {
    if (!_areControlsVisible && ShouldShowControls()) {
        // A show still waiting would otherwise come later and start the hide delay afresh.
        _showDelayTimer.Stop();
        Show();
    } else if (IsFullscreenButtonEnabled) {
        // Reached when the controls are already visible or there are none to show. Without the
        // flag, such a press does nothing.
        SkipAction();
    }
}

void VideoPlayerControls::OnPauseButtonPressed() {
    // _isPaused still holds the state before this press. A press during playback pauses the movie,
    // so the button takes the play look, which stands for what the next press will do.
    const Look& look = _isPaused ? _pauseLook : _playLook;
    if (_pauseButton) {
        _pauseButton->SetIdleSprite(look.Idle);
        _pauseButton->SetPressedSprite(look.Pressed);
    }
    _isPaused ? ResumeAction() : PauseAction();
    _isPaused = !_isPaused;
}

}  // namespace Vexly::Videos::UI
