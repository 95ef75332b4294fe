#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/frame/AnimatorController.h"
#include "engine/frame/ClipMixer.h"

namespace Engine {

/// Plays the states of a controller. A trigger named after a state leads into it from any other; the state
/// then stays, in its clip's last pose, until the next one. Clips may tell events to a component above.
class Animator : public ClipMixer {
public:
    void Fields(FieldVisitor& f) override { f("controller", _controller); }

    AnimatorController* GetController() const { return _controller.Get(); }
    void SetController(AnimatorController* controller) { _controller = controller; }
    /// Replaces the clip of a state for this animator alone; none gives the state its own clip back.
    void SetClip(const std::string& state, AnimationClip* clip) { _overrides[state] = clip; }
    /// As they play, in the order of the controller's states.
    std::vector<AnimationClip*> GetClips() const;
    /// Ready to take triggers. They wait while the object is still inactive.
    bool IsInitialized() const { return _controller && GetObject().GetScene(); }

    /// Leads into the state in the next frame, from its beginning; of several only the last one counts.
    void SetTrigger(std::string name) { _trigger = std::move(name); }
    void SetFloat(const std::string& name, float value) { _floats[name] = value; }
    /// The controller's speed is 1 until it is set, anything else 0.
    float GetFloat(std::string_view name) const;

    /// From its beginning, at once or blended in over some seconds.
    void Play(std::string_view state, float fadeSeconds = 0);
    /// Empty while there is none.
    const std::string& GetCurrentState() const { return _state; }
    void Stop() override;

private:
    AnimationClip* FindClip(std::string_view state) const;
    void Animate(float seconds) override;

    Ref<AnimatorController> _controller;
    std::map<std::string, Ref<AnimationClip>, std::less<>> _overrides;
    std::map<std::string, float, std::less<>> _floats;
    std::string _trigger;
    std::string _state;
};

}  // namespace Engine
