#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/frame/AnimationClip.h"

namespace Engine {

/// The states that an Animator can be in: one for each clip, named after it.
class AnimatorController : public SettingsAsset {
public:
    void Fields(FieldVisitor& f) override;

    virtual std::vector<AnimationClip*> GetClips() const;
    void SetClips(const std::vector<AnimationClip*>& clips) { _clips.assign(clips.begin(), clips.end()); }
    virtual AnimationClip* FindClip(std::string_view state) const;
    /// The number by which the speed of all states is multiplied.
    virtual const std::string& GetSpeedParameter() const { return _speedParameter; }

private:
    std::vector<Ref<AnimationClip>> _clips;
    std::string _speedParameter = "__Speed__";
};

/// The states of another controller, some of them with other clips.
class AnimatorOverrideController : public AnimatorController {
public:
    AnimatorController* GetBase() const { return _base.Get(); }
    void SetBase(AnimatorController* base) { _base = base; }
    /// None gives the state its own clip back.
    void SetClip(const std::string& state, AnimationClip* clip) { _overrides[state] = clip; }

    /// As they play, in the order of the states.
    std::vector<AnimationClip*> GetClips() const override;
    AnimationClip* FindClip(std::string_view state) const override;
    const std::string& GetSpeedParameter() const override;

private:
    Ref<AnimatorController> _base;
    std::map<std::string, Ref<AnimationClip>, std::less<>> _overrides;
};

}  // namespace Engine
