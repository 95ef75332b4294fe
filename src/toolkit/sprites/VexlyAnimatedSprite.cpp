/*
 * Plays clips by handing the work to a replaceable behaviour. Play selects the clip, announces it
 * and starts the behaviour, which OnFrame then updates and which has TriggerFrameEvent and
 * OnAnimationCompleted to report back. _clipId is the selection and may name a clip that can't
 * play, while _currentClip is set only from a playable one.
 */
#include "toolkit/sprites/VexlyAnimatedSprite.h"

#include "toolkit/sprites/VexlyAnimatedSpritePauseHandler.h"

namespace Vexly::Sprites {

void VexlyAnimatedSprite::Fields(Engine::FieldVisitor& f) {
    VexlySprite::Fields(f);
    f("_animationData", _animationData);
    f("_clipId", _clipId);
    f("_playAutomaticallyOnStart", PlayAutomaticallyOnStart);
    f("_playReverseOnStart", PlayReverseOnStart);
}

void VexlyAnimatedSprite::OnCreated() {
    VexlySprite::OnCreated();
    GetObject().GetOrAdd<VexlyAnimatedSpritePauseHandler>();
}

void VexlyAnimatedSprite::OnFirstFrame() {
    if (PlayAutomaticallyOnStart) Play(_clipId, PlayReverseOnStart);
}

void VexlyAnimatedSprite::OnFrame() {
    // A listener may replace the behaviour while it still runs.
    auto behaviour = _currentBehaviour;
    behaviour->Update();
}

void VexlyAnimatedSprite::Play(int clipId, int frame, bool playInReverse) {
    SetClipId(clipId);
    AnimationStarted(*this, _clipId);
    // Looked up after the event, so a listener that selects another clip there decides what plays.
    _currentClip = FindClip();
    if (_currentClip) {
        // The copy keeps the behaviour alive if a listener replaces it during the call.
        auto behaviour = _currentBehaviour;
        behaviour->Play(frame, playInReverse);
    } else {
        Stop();
        OnAnimationCompleted();
    }
}

void VexlyAnimatedSprite::PlayFromFrame(std::string_view clipName, int frame, bool playInReverse) {
    Play(_animationData ? _animationData->GetClipIdByName(clipName) : -1, frame, playInReverse);
}

void VexlyAnimatedSprite::SetRatio(float ratio) {
    // A ratio of 0.25 in a clip of 12 frames gives clip time 3. Without a current clip nothing
    // happens.
    if (_currentClip)
        _currentBehaviour->SetClipTime(Engine::Clamp01(ratio) *
                                       static_cast<float>(_currentClip->GetFrameCount()));
}

void VexlyAnimatedSprite::SetAnimationData(VexlySpriteAnimationData* animationData) {
    if (_animationData == animationData) return;
    _animationData = animationData;
    SetClipId(0);
}

void VexlyAnimatedSprite::SetClipId(int clipId) {
    _clipId = clipId;
    // An id without a playable clip is kept, but the old picture stays.
    if (auto clip = FindClip()) {
        const auto& first = clip->ClipFrames.front();
        SwitchCollectionAndSprite(first.SpriteAtlas.Get(), first.SpriteName);
    }
}

const VexlySpriteAnimationClip* VexlyAnimatedSprite::FindClip() const {
    return _animationData ? _animationData->FindPlayable(_clipId) : nullptr;
}

void VexlyAnimatedSprite::SetCustomBehaviourForAllAnimations(
    std::shared_ptr<VexlySpriteAnimationBehaviour> behaviour) {
    // Stops the old behaviour while it is still the current one; after the swap, Stop() would
    // reach the new one instead.
    Stop();
    _currentBehaviour = std::move(behaviour);
    _isUsingCustomBehaviour = true;
}

void VexlyAnimatedSprite::RemoveCustomBehaviour() {
    // Without a custom behaviour this returns early, so that a clip running on the default one
    // isn't stopped.
    if (!std::exchange(_isUsingCustomBehaviour, false)) return;
    Stop();
    _currentBehaviour = std::make_shared<VexlySpriteAnimationBehaviour>(*this);
}

void VexlyAnimatedSprite::TriggerFrameEvent(int frameIndex) {
    if (_currentClip)
        AnimationEvent(*this, *_currentClip,
                       _currentClip->ClipFrames.at(static_cast<std::size_t>(frameIndex)), frameIndex);
}

void VexlyAnimatedSprite::OnAnimationCompleted() {
    // _currentClip is cleared only after the event, so listeners can still ask which clip has
    // ended.
    AnimationComplete(*this, _clipId);
    // Unless a listener has started the next one.
    if (!IsPlaying()) _currentClip = nullptr;
}

}  // namespace Vexly::Sprites
