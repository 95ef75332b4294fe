#pragma once

#include "toolkit/sprites/VexlySpriteAnimationData.h"

namespace Vexly::Sprites {

class VexlyAnimatedSprite;

struct FrameChoice {
    int frame;
    bool isCompleted;

    bool operator==(const FrameChoice&) const = default;
};

/// What a clip of so many frames shows when `time` frames have passed since its beginning.
FrameChoice GetNextFrame(VexlySpriteAnimationWrapMode wrapMode, int time, int frameCount, bool isReversed);

/// Plays a sprite's clips, each by its wrap mode. Subclasses may choose the frames by other rules, or do
/// without these.
class VexlySpriteAnimationBehaviour {
public:
    explicit VexlySpriteAnimationBehaviour(VexlyAnimatedSprite& animatedSprite)
        : _animatedSprite(animatedSprite) {}
    virtual ~VexlySpriteAnimationBehaviour() = default;

    /// Begins the sprite's current clip by showing this frame. Below 0, the first update shows one.
    virtual void Play(int frame, bool playInReverse);
    virtual void Update();
    void Pause() { _isPaused = true; }
    void Resume() { _isPaused = false; }
    /// Lets go of the clip: Resume() doesn't bring it back.
    void Stop();

    bool IsPlaying() const { return _currentClip && !_isPaused; }
    bool IsInReverse() const { return _isReversed; }
    /// In frames since the clip's beginning.
    float GetClipTime() const { return _clipTime; }
    /// Shows the frame with this place in the clip, and goes on from there in either direction.
    void SetClipTime(float clipTime);

protected:
    virtual FrameChoice GetFrameAt(const VexlySpriteAnimationClip& clip, int time) const {
        return GetNextFrame(clip.CurrentWrapMode, time, clip.GetFrameCount(), _isReversed);
    }

    /// Shows a frame of the clip and tells its event.
    virtual void SetFrame(int frame);

private:
    /// Tells the events of all frames on the way.
    void MoveTo(int time);

    VexlyAnimatedSprite& _animatedSprite;
    Engine::Ref<const VexlySpriteAnimationClip> _currentClip;
    float _clipTime = 0;
    int _shownTime = -1;
    int _previousFrame = -1;
    bool _isPaused = true;
    bool _isReversed = false;
    /// Changes when a frame's event starts or stops a clip, which ends the old clip's update.
    int _playCount = 0;
};

}  // namespace Vexly::Sprites
