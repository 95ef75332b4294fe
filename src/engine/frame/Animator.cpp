/*
 * Turns triggers and state names into clips for ClipMixer to play. A trigger waits as a mere name
 * until Animate, which plays it before it advances the clips, so the new state shows in that same
 * frame. A clip set for this animator goes before the controller's clip of that name.
 */
#include "engine/frame/Animator.h"

#include "engine/base/Log.h"

namespace Engine {

std::vector<AnimationClip*> Animator::GetClips() const {
    auto clips = _controller ? _controller->GetClips() : std::vector<AnimationClip*>{};
    for (AnimationClip*& clip : clips) clip = FindClip(clip->GetName());
    return clips;
}

AnimationClip* Animator::FindClip(std::string_view state) const {
    auto place = _overrides.find(state);
    if (place != _overrides.end() && place->second) return place->second.Get();
    return _controller ? _controller->FindClip(state) : nullptr;
}

float Animator::GetFloat(std::string_view name) const {
    auto place = _floats.find(name);
    if (place != _floats.end()) return place->second;
    return _controller && _controller->GetSpeedParameter() == name ? 1 : 0;
}

void Animator::Play(std::string_view state, float fadeSeconds) {
    AnimationClip* clip = FindClip(state);
    if (!clip) {
        Log::Warning("The animator of \"" + GetName() + "\" has no state \"" + std::string(state) + "\"");
        return;
    }
    auto track = std::make_shared<ClipTrack>(*clip);
    // A clip that plays once would report its end and be dropped by the mixer; clamped, it stays.
    if (clip->GetWrapMode() != WrapMode::Loop && clip->GetWrapMode() != WrapMode::PingPong)
        track->Wrap = WrapMode::ClampForever;
    _state = state;
    Start(std::move(track), fadeSeconds);
}

void Animator::Stop() {
    ClipMixer::Stop();
    _trigger.clear();
    _state.clear();
}

void Animator::Animate(float seconds) {
    // Emptied before it is played, so an unknown name warns once and not in every frame.
    if (!_trigger.empty()) Play(std::exchange(_trigger, {}));
    if (_controller) AdvanceClips(seconds, GetFloat(_controller->GetSpeedParameter()));
}

}  // namespace Engine
