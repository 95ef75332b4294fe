#pragma once

#include "toolkit/sprites/VexlySprite.h"
#include "toolkit/sprites/VexlySpriteAnimationBehaviour.h"

namespace Vexly::Sprites {

/// Plays clips of pictures. The game's pause holds it.
class VexlyAnimatedSprite : public VexlySprite {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    /// With the clip's id. A clip that can't play starts and completes at once.
    Engine::Event<VexlyAnimatedSprite&, int> AnimationStarted;
    Engine::Event<VexlyAnimatedSprite&, int> AnimationComplete;
    /// With the frame and its place in the clip, for each frame that is to tell.
    Engine::Event<VexlyAnimatedSprite&, const VexlySpriteAnimationClip&, const VexlySpriteAnimationFrame&,
                  int>
        AnimationEvent;

    void Play(int clipId, int frame, bool playInReverse);
    void Play(int clipId, bool playInReverse) { Play(clipId, 0, playInReverse); }
    void Play(std::string_view clipName, bool playInReverse) { PlayFromFrame(clipName, 0, playInReverse); }
    void PlayFromFrame(std::string_view clipName, int frame, bool playInReverse);
    void Pause() { _currentBehaviour->Pause(); }
    void Resume() { _currentBehaviour->Resume(); }
    /// Leaves the frame on the screen and tells nobody.
    void Stop() { _currentBehaviour->Stop(); }
    /// Shows the frame at this share of the clip.
    void SetRatio(float ratio);

    VexlySpriteAnimationData* GetAnimationData() const { return _animationData.Get(); }
    /// Selects its first clip.
    void SetAnimationData(VexlySpriteAnimationData* animationData);
    int GetClipId() const { return _clipId; }
    /// Shows the clip's first frame.
    void SetClipId(int clipId);
    /// Plays the selected clip before the first frame.
    bool PlayAutomaticallyOnStart = false;
    bool PlayReverseOnStart = false;

    /// None once it has completed.
    const VexlySpriteAnimationClip* GetCurrentClip() const { return _currentClip.Get(); }
    /// Wrap mode Once when there is no clip.
    VexlySpriteAnimationWrapMode GetAnimationWrapMode() const {
        return _currentClip ? _currentClip->CurrentWrapMode : VexlySpriteAnimationWrapMode::Once;
    }
    bool IsPlaying() const { return _currentClip && _currentBehaviour->IsPlaying(); }
    bool IsReverse() const { return _currentClip && _currentBehaviour->IsInReverse(); }
    float GetClipTime() const { return _currentBehaviour->GetClipTime(); }

    /// Plays every clip from the next Play() on, whatever its wrap mode.
    void SetCustomBehaviourForAllAnimations(std::shared_ptr<VexlySpriteAnimationBehaviour> behaviour);
    void RemoveCustomBehaviour();

    // For behaviours.

    void TriggerFrameEvent(int frameIndex);
    void OnAnimationCompleted();

private:
    const VexlySpriteAnimationClip* FindClip() const;

    Engine::Ref<VexlySpriteAnimationData> _animationData;
    int _clipId = 0;
    Engine::Ref<const VexlySpriteAnimationClip> _currentClip;
    std::shared_ptr<VexlySpriteAnimationBehaviour> _currentBehaviour =
        std::make_shared<VexlySpriteAnimationBehaviour>(*this);
    bool _isUsingCustomBehaviour = false;
};

}  // namespace Vexly::Sprites
