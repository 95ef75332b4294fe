#pragma once

#include <memory>
#include <vector>

#include "engine/frame/ClipBinding.h"
#include "engine/frame/ClipTrack.h"

namespace Engine {

/// Plays clips on its object, each taking over from those before it. Deactivating the object stops them;
/// disabling the component only holds them.
class ClipMixer : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    virtual void Stop();

    /// For the frame loop alone.
    static void AdvanceAll();

protected:
    /// Takes over at once, or bit by bit over some seconds.
    void Start(std::shared_ptr<ClipTrack> track, float fadeSeconds);
    /// The speed counts for the clips, not for how fast they take over.
    void AdvanceClips(float seconds, float speed = 1);
    bool IsPlaying() const { return !_playing.empty(); }
    bool IsPlaying(const AnimationClip& clip) const;
    /// The one that takes over, or none.
    ClipTrack* GetLatest() const { return _playing.empty() ? nullptr : _playing.back()->track.get(); }

private:
    struct Playing {
        Playing(SceneObject& object, std::shared_ptr<ClipTrack> track, float fadeSeconds)
            : track(std::move(track)), binding(object, *this->track->GetClip()), fadeSeconds(fadeSeconds) {}

        std::shared_ptr<ClipTrack> track;
        ClipBinding binding;
        float fadeSeconds;
        float weight = 0;
        bool isOver = false;
    };

    virtual void Animate(float seconds) = 0;
    void DropFinished();
    void TellEvents();
    /// To the operation of that name on this object or the nearest one above it.
    void Tell(const std::string& event);

    std::vector<std::shared_ptr<Playing>> _playing;
    /// Passed in this frame, and not told yet.
    std::vector<std::string> _events;
};

}  // namespace Engine
