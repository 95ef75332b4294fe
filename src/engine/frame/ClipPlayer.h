#pragma once

#include <deque>

#include "engine/frame/ClipMixer.h"

namespace Engine {

/// Plays named clips on its object. The default clip starts by itself whenever the object becomes active,
/// unless "playAutomatically" is off.
class ClipPlayer : public ClipMixer {
public:
    void Fields(FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;

    AnimationClip* GetDefaultClip() const { return _defaultClip.Get(); }
    void SetDefaultClip(AnimationClip* clip) { _defaultClip = clip; }
    void AddClip(AnimationClip& clip) { _clips.push_back(clip); }

    /// The clip's clock here, to set its time, speed and wrap mode; none for a name that it doesn't have.
    ClipTrack* Find(std::string_view name) { return FindTrack(name).get(); }
    /// In seconds, at normal speed; 0 for no such clip.
    float GetLength(std::string_view name) const;

    /// In place of all others; the default clip without a name. One that is playing already goes on. Nothing
    /// happens, and the answer is false, on an inactive object and for a name that it doesn't have.
    bool Play(std::string_view name = {});
    bool CrossFade(std::string_view name, float seconds = 0.3f);
    /// Plays it once all before it have ended, with a clock of its own. None where nothing will play.
    ClipTrack* Queue(std::string_view name);
    /// Empties the queue too.
    void Stop() override;

    /// Queued clips count. A clip held by disabling the component still plays.
    bool IsPlaying() const { return ClipMixer::IsPlaying() || !_queue.empty(); }
    bool IsPlaying(std::string_view name) const;

private:
    AnimationClip* FindClip(std::string_view name) const;
    std::shared_ptr<ClipTrack> FindTrack(std::string_view name);
    void Animate(float seconds) override;

    Ref<AnimationClip> _defaultClip;
    std::vector<Ref<AnimationClip>> _clips;
    bool _playAutomatically = true;

    std::vector<std::shared_ptr<ClipTrack>> _tracks;
    std::deque<std::shared_ptr<ClipTrack>> _queue;
    bool _wasInactive = true;
};

}  // namespace Engine
