/*
 * Hands out the clips that serve as states. Empty references are left out, so the list holds no
 * null, and where two clips share a name the first one answers to it.
 */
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

}  // namespace Engine
