/*
 * Lends the spare states of an animator's controller to clips that arrive at run time. Add() puts
 * a clip into the first spare state that is not taken and notes the pair in `_addedStates`;
 * GetStateOf() translates a clip's name through that map, and Remove() frees the state for the
 * next clip.
 */
#include "toolkit/animation/AnimatorClips.h"

#include <algorithm>

#include "engine/base/Errors.h"

namespace Vexly::Animations {

using Engine::AnimationClip;

namespace {

// Compares the call alone, not the time, so a clip that is removed and added again gets no second
// event.
void AddEvent(AnimationClip& clip, float time, const char* call) {
    if (std::ranges::find(clip.GetEvents(), call, &Engine::ClipEvent::call) == clip.GetEvents().end())
        clip.AddEvent({time, call});
}

}  // namespace

std::vector<AnimationClip*> AnimatorClips::GetAll() const {
    return _animator ? _animator->GetClips() : std::vector<AnimationClip*>{};
}

AnimationClip* AnimatorClips::Find(std::string_view name) const {
    auto clips = GetAll();
    auto clip = std::ranges::find(clips, name, &AnimationClip::GetName);
    return clip == clips.end() ? nullptr : *clip;
}

std::string AnimatorClips::GetStateOf(std::string_view name) const {
    auto added = _addedStates.find(name);
    // With "Wave" put into "Custom1", "Wave" gives "Custom1"; a name that was not added comes back
    // unchanged and unchecked.
    return added == _addedStates.end() ? std::string(name) : added->second;
}

std::vector<std::string> AnimatorClips::GetSpareStates() const {
    std::vector<std::string> states;
    if (!_animator || !_animator->GetController()) return states;
    for (const AnimationClip* clip : _animator->GetController()->GetClips()) {
        if (clip->GetName().find(RuntimeClipNamePrefix) != std::string::npos)
            states.push_back(clip->GetName());
    }
    return states;
}

bool AnimatorClips::Add(AnimationClip& clip) {
    if (_addedStates.contains(clip.GetName()))
        throw Engine::ArgumentError("The animator has a clip \"" + clip.GetName() + "\" already");
    for (const std::string& state : GetSpareStates()) {
        if (std::ranges::find(_addedStates, state, [](const auto& added) { return added.second; }) !=
            _addedStates.end())
            continue;
        AddEvent(clip, 0, OnAnimationStartCallbackName);
        // VexlyAnimator moves on to the next animation when this event arrives; without it the
        // clip's end would go unnoticed.
        AddEvent(clip, clip.GetLength(), OnAnimationEndCallbackName);
        _animator->SetClip(state, &clip);
        _addedStates[clip.GetName()] = state;
        return true;
    }
    return false;
}

void AnimatorClips::Remove(std::string_view name) {
    auto added = _addedStates.find(name);
    if (added == _addedStates.end())
        throw Engine::KeyNotFoundError("No clip \"" + std::string(name) + "\" was added to the animator");
    _animator->SetClip(added->second, nullptr);
    _addedStates.erase(added);
}

}  // namespace Vexly::Animations
