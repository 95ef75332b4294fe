#include "engine/frame/AnimatorController.h"

namespace Engine {

void AnimatorController::Fields(FieldVisitor& f) {
    f("clips", _clips);
    f("speedParameter", _speedParameter);
}

std::vector<AnimationClip*> AnimatorController::GetClips() const {
    std::vector<AnimationClip*> clips;
    for (const Ref<AnimationClip>& clip : _clips) {
        if (clip) clips.push_back(clip.Get());
    }
    return clips;
}

AnimationClip* AnimatorController::FindClip(std::string_view state) const {
    auto clips = GetClips();
    auto found = std::ranges::find(clips, state, &AnimationClip::GetName);
    return found == clips.end() ? nullptr : *found;
}

std::vector<AnimationClip*> AnimatorOverrideController::GetClips() const {
    auto clips = _base ? _base->GetClips() : std::vector<AnimationClip*>{};
    for (AnimationClip*& clip : clips) clip = FindClip(clip->GetName());
    return clips;
}

AnimationClip* AnimatorOverrideController::FindClip(std::string_view state) const {
    auto place = _overrides.find(state);
    if (place != _overrides.end() && place->second) return place->second.Get();
    return _base ? _base->FindClip(state) : nullptr;
}

const std::string& AnimatorOverrideController::GetSpeedParameter() const {
    return _base ? _base->GetSpeedParameter() : AnimatorController::GetSpeedParameter();
}

}  // namespace Engine
