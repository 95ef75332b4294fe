#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/frame/Animator.h"

namespace Vexly::Animations {

/// The clips that an animator can play. Its controller may have spare ones, in whose places others are put
/// while the game runs.
class AnimatorClips {
public:
    /// The names of spare clips contain it.
    static constexpr std::string_view RuntimeClipNamePrefix = "Custom";
    // What every clip calls at its beginning and end.
    static constexpr const char* OnAnimationStartCallbackName = "OnAnimationClipStart";
    static constexpr const char* OnAnimationEndCallbackName = "OnAnimationClipEnd";

    explicit AnimatorClips(Engine::Animator* animator) : _animator(animator) {}

    std::vector<Engine::AnimationClip*> GetAll() const;
    Engine::AnimationClip* Find(std::string_view name) const;
    /// The animator's state that plays the clip.
    std::string GetStateOf(std::string_view name) const;

    /// How many clips can be added at most.
    std::size_t GetSpareCount() const { return GetSpareStates().size(); }
    /// False when there is no place left. A second clip of the same name is an ArgumentError.
    bool Add(Engine::AnimationClip& clip);
    /// A clip that was never added is a KeyNotFoundError.
    void Remove(std::string_view name);

private:
    std::vector<std::string> GetSpareStates() const;

    Engine::Ref<Engine::Animator> _animator;
    /// By the names of the clips that were added.
    std::map<std::string, std::string, std::less<>> _addedStates;
};

}  // namespace Vexly::Animations
