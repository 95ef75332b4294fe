/*
 * Plays a clip in units of frames and shows the frames it passes. Update turns seconds into clip
 * time, MoveTo walks the whole times since the last one shown, GetFrameAt maps each to a frame,
 * and SetFrame shows it and tells its event. An event may start or stop a clip, so _playCount is
 * compared afterwards to drop the old clip's remaining work.
 */
#include "toolkit/sprites/VexlySpriteAnimationBehaviour.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "toolkit/sprites/VexlyAnimatedSprite.h"

namespace Vexly::Sprites {

// The frame count must be at least 1, since Loop divides by it. Except in Single, reversing
// mirrors the frame: of four frames, time 1 shows frame 2.
FrameChoice GetNextFrame(VexlySpriteAnimationWrapMode wrapMode, int time, int frameCount, bool isReversed) {
    const int last = frameCount - 1;
    auto directed = [&](int frame) { return isReversed ? last - frame : frame; };
    // There and back, without showing either end twice.
    auto there = [&](int way) { return directed(way <= last ? way : 2 * last - way); };
    switch (wrapMode) {
        case VexlySpriteAnimationWrapMode::Loop:
            break;
        // Four frames end at time 4 forwards, but at time 3 backwards, as soon as frame 0 shows.
        case VexlySpriteAnimationWrapMode::Once:
            // Forwards, the last frame is seen for its full time.
            return {directed(std::min(time, last)), time >= (isReversed ? last : frameCount)};
        case VexlySpriteAnimationWrapMode::PingPong:
            // Four frames repeat every 6 steps: 0, 1, 2, 3, 2, 1. One frame would give a period of
            // 0, hence the 1.
            return {there(time % std::max(2 * last, 1)), false};
        case VexlySpriteAnimationWrapMode::PingPongOnce:
            return {there(std::min(time, 2 * last)), time > 2 * last};
        case VexlySpriteAnimationWrapMode::Single:
            return {0, true};
    }
    return {directed(time % frameCount), false};
}

void VexlySpriteAnimationBehaviour::Play(int frame, bool playInReverse) {
    ++_playCount;
    _currentClip = _animatedSprite.GetCurrentClip();
    _isReversed = playInReverse;
    _isPaused = false;
    // No frame has this number, so SetFrame shows the first one even if the old clip stood at the
    // same place.
    _previousFrame = -1;
    const int time = std::max(frame, 0);
    _clipTime = static_cast<float>(time);
    // Backwards, the frame that belongs to this time is still to come.
    _shownTime = frame < 0 || playInReverse ? time - 1 : time;
    if (_currentClip && frame >= 0) SetFrame(std::min(frame, _currentClip->GetFrameCount() - 1));
}

void VexlySpriteAnimationBehaviour::Update() {
    if (!IsPlaying()) return;
    _clipTime += Engine::Time::Delta() * _currentClip->FPS;
    const int playCount = _playCount;
    const int time = static_cast<int>(_clipTime);
    // Asked before MoveTo, whose events may let go of the clip.
    const bool isCompleted = GetFrameAt(*_currentClip, time).isCompleted;
    // However long the last frame took, each frame of a clip that goes on tells once.
    if (!isCompleted) _shownTime = std::max(_shownTime, time - _currentClip->GetFrameCount());
    MoveTo(time);
    if (!isCompleted || playCount != _playCount) return;
    // Stopping first keeps a clip that a listener starts on completion from being stopped at once.
    Stop();
    _animatedSprite.OnAnimationCompleted();
}

void VexlySpriteAnimationBehaviour::Stop() {
    ++_playCount;
    _currentClip = nullptr;
    _isPaused = true;
}

void VexlySpriteAnimationBehaviour::SetClipTime(float clipTime) {
    _clipTime = clipTime;
    if (!_currentClip) return;
    const int last = _currentClip->GetFrameCount() - 1;
    int time = std::clamp(static_cast<int>(clipTime), 0, last);
    // Backwards, the last frame comes first.
    if (_isReversed) _clipTime = static_cast<float>(time = last - time);
    MoveTo(time);
}

void VexlySpriteAnimationBehaviour::MoveTo(int time) {
    // From 2 to 5 this passes 3, 4 and 5; a step back passes only the target time.
    int passed = std::min(_shownTime + 1, time);
    // Set before the events, so that a Play called by one of them keeps its own value.
    _shownTime = time;
    const int playCount = _playCount;
    for (; passed <= time && playCount == _playCount && _currentClip; ++passed)
        SetFrame(GetFrameAt(*_currentClip, passed).frame);
}

void VexlySpriteAnimationBehaviour::SetFrame(int frame) {
    if (std::exchange(_previousFrame, frame) == frame) return;
    const auto& shown = _currentClip->ClipFrames.at(static_cast<std::size_t>(frame));
    _animatedSprite.SwitchCollectionAndSprite(shown.SpriteAtlas.Get(), shown.SpriteName);
    // Told last, since the listener may release the clip that holds this frame.
    if (shown.TriggerEvent) _animatedSprite.TriggerFrameEvent(frame);
}

}  // namespace Vexly::Sprites
