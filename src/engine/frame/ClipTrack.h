#pragma once

#include <string>
#include <vector>

#include "engine/frame/AnimationClip.h"

namespace Engine {

/// A clip with its own clock.
class ClipTrack {
public:
    explicit ClipTrack(AnimationClip& clip) : _clip(clip) {}

    /// None once the clip was destroyed.
    AnimationClip* GetClip() const { return _clip.Get(); }
    float GetLength() const { return _clip ? _clip->GetLength() : 0; }

    /// In seconds from the clip's start. An ended or stopped track goes back to 0.
    float Time = 0;
    /// Negative plays backwards, 0 holds the pose.
    float Speed = 1;
    WrapMode Wrap = WrapMode::Default;

    /// Adds the names of the events on the way. False once the end is reached.
    bool Advance(float seconds, std::vector<std::string>& events);
    void Rewind();

private:
    void MoveTo(float time, std::vector<std::string>& events);

    Ref<AnimationClip> _clip;
    /// Events at the very place where it stands are still to be told.
    bool _isFresh = true;
    bool _isReturning = false;
};

}  // namespace Engine
