#pragma once

#include "core/utilities/Timer.h"
#include "video_device/videos/assets/VideoResource.h"
#include "video_device/videos/ui/VideoPlayerControl.h"

namespace Vexly::Videos::UI {

/// What lies over a video: an invisible button over all of it, and a way to skip, to pause and to choose the
/// place. They hide after a while, and a tap brings them back; the next one skips.
class VideoPlayerControls : public Engine::Component {
public:
    using Sprite = VideoPlayerButton::Sprite;

    // Which of them this video offers.

    bool IsFullscreenButtonEnabled = false;
    bool IsSkipButtonEnabled = false;
    bool IsPauseButtonEnabled = false;
    bool IsVideoSliderEnabled = false;
    /// In seconds; 0 for never.
    float AutoHideDelay = 3;

    Engine::Event<> SkipAction;
    Engine::Event<> PauseAction;
    Engine::Event<> ResumeAction;

    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

    void Configure(const Assets::VideoResource& resource);
    void SetFullscreenButtonActive(bool isActive);

    // A missing sprite leaves the look as it is. The pause button is the play button while the video is
    // paused.

    void SetSkipButtonIdleSprite(const Sprite& sprite);
    void SetSkipButtonPressedSprite(const Sprite& sprite);
    void SetPauseButtonIdleSprite(const Sprite& sprite);
    void SetPauseButtonPressedSprite(const Sprite& sprite);
    void SetPlayButtonIdleSprite(const Sprite& sprite) { _playLook.Idle = sprite; }
    void SetPlayButtonPressedSprite(const Sprite& sprite) { _playLook.Pressed = sprite; }
    void SetSliderHandleSprite(const Sprite& sprite);
    void SetSliderBackgroundSprite(const Sprite& sprite);
    void SetSliderFillSprite(const Sprite& sprite);

    void Show();
    void Show(float delay);
    void Hide();
    void PauseHideDelayTimer() { _hideDelayTimer.Pause(); }
    void ResumeHideDelayTimer() { _hideDelayTimer.Resume(); }
    bool ShouldShowControls() const;

    VideoPlayerSlider* GetVideoSlider() const { return _videoSlider.Get(); }
    void SetSliderRatio(float ratio);

private:
    struct Look {
        Sprite Idle;
        Sprite Pressed;
    };

    void OnFullscreenButtonPressed();
    void OnSkipButtonPressed() { SkipAction(); }
    void OnPauseButtonPressed();
    void SetVisible(bool isVisible);

    Engine::Ref<VideoPlayerButton> _fullscreenButton;
    Engine::Ref<VideoPlayerButton> _skipButton;
    Engine::Ref<VideoPlayerButton> _pauseButton;
    Engine::Ref<VideoPlayerSlider> _videoSlider;
    Utilities::Timer _hideDelayTimer;
    Utilities::Timer _showDelayTimer;
    bool _areControlsVisible = false;
    /// Whether the pause button has paused the video.
    bool _isPaused = false;
    Look _pauseLook;
    Look _playLook;
};

}  // namespace Vexly::Videos::UI
