#pragma once

#include <string>
#include <vector>

#include "engine/frame/AnimationClip.h"

namespace Engine {

/// The states that an Animator can be in: one for each clip, named after it.
class AnimatorController : public SettingsAsset {
public:
    void Fields(FieldVisitor& f) override;

    std::vector<AnimationClip*> GetClips() const;
    void SetClips(const std::vector<AnimationClip*>& clips) { _clips.assign(clips.begin(), clips.end()); }
    AnimationClip* FindClip(std::string_view state) const;
    /// The number by which the speed of all states is multiplied.
    const std::string& GetSpeedParameter() const { return _speedParameter; }

private:
    std::vector<Ref<AnimationClip>> _clips;
    std::string _speedParameter = "__Speed__";
};

}  // namespace Engine
