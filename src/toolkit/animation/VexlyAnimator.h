#pragma once

#include <deque>
#include <functional>
#include <optional>

#include "core/patterns/Subject.h"
#include "toolkit/animation/AnimatorClips.h"

namespace Vexly::Animations {

/// How one animation is played. What isn't set follows the animator.
struct AnimationParameters {
    /// Blends over from the animation before it.
    bool Crossfade = false;
    /// In seconds.
    std::optional<float> CrossfadeDuration;
    /// Waits for the one that is playing. Where default animations fill the time, it waits for these alone:
    /// any other makes way at once.
    bool Queue = false;
    std::optional<float> Speed;
    std::optional<Engine::WrapMode> WrapMode;
    /// Forgets what is waiting.
    bool ClearQueue = true;
    /// Gets the animation's name when it ends or another takes its place.
    std::function<void(const std::string&)> ClipEndedCallback;
};

/// Plays the clips of the animator on this object or below it, each by its name, and idles with its default
/// animations in between. Observers get a Notification with the object and the animation's name.
class VexlyAnimator : public Patterns::Observer::Subject {
public:
    static constexpr const char* RootName = "Root";
    static constexpr const char* OnPlayAnimation = "ON_PLAY_ANIMATION";
    static constexpr const char* OnAnimationEnded = "ON_ANIMATION_ENDED";
    static constexpr const char* OnAnimationDestroyed = "ON_ANIMATION_DESTROYED";
    static constexpr const char* SpeedParameterId = "__Speed__";

    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

    /// In place of the one that is playing, or after it when the parameters say so.
    void Play(std::string animationName, AnimationParameters parameters = {});
    /// In place of the one that is playing, but leaves those that wait alone.
    void PlayAnimation(std::string animationName, AnimationParameters parameters = {});
    void PlayAnimationClip(Engine::AnimationClip& clip, AnimationParameters parameters = {},
                           bool autoAddMissingClips = true);
    void QueueAnimation(std::string animationName, AnimationParameters parameters = {});
    /// The one that waits longest, or else a default one.
    void PlayNextAnimation();
    void PlayDefaultAnimation();
    void Stop(bool clearQueue = true);
    void PauseAnimation() { SetAnimatorEnabled(false); }
    void ResumeAnimation() { SetAnimatorEnabled(true); }

    bool IsPlaying() const { return _isPlaying; }
    bool IsPlaying(const std::string& animationName);
    bool IsPlayingDefaultAnimation();
    const std::string& GetCurrentAnimation() const { return _lastAnimationName; }

    /// Below 0 while a clip plays backwards.
    float GetSpeed();
    /// Holds for the current animation and for all that follow.
    void SetSpeed(float speed);
    Engine::WrapMode GetCurrentWrapMode() const { return _wrapMode; }
    /// Holds for the current animation only.
    void SetCurrentWrapMode(Engine::WrapMode wrapMode) { _wrapMode = wrapMode; }
    void SetPlayAutomatically(bool isAutomatic) { _playAutomatically = isAutomatic; }
    void SetOnEnabledAnimation(Engine::AnimationClip* clip) { _onEnabledAnimation = clip; }
    /// Replaces the idle animations that content has set.
    void SetIdleAnimations(std::vector<std::string> names) { _defaultAnimationNames = std::move(names); }
    void SetIdleAnimations(const std::vector<Engine::Ref<Engine::AnimationClip>>& clips);
    /// Speed and wrap mode as they were at first.
    void ResetParameters();
    /// Cancels an animation that was to begin in the next frame.
    void ResetTriggers();

    /// Takes the place of a spare clip of the controller, if one is left.
    void AddAnimationClip(Engine::AnimationClip& clip);
    void RemoveAnimationClip(const std::string& name) { GetClips().Remove(name); }
    /// How many clips can be added while the game runs.
    std::size_t GetMaxRuntimeAnimationClipCount() { return GetClips().GetSpareCount(); }

    // Without a controller there are none, which is logged as an error.

    /// With `inChildren` also those of other animators below.
    Engine::AnimationClip* GetAnimationClip(const std::string& name, bool inChildren);
    std::vector<Engine::AnimationClip*> GetAnimationClips();
    /// Like HasAnimation, but logs nothing.
    bool AnimationExists(const std::string& name) { return GetClips().Find(name); }
    bool HasAnimation(const std::string& name) { return GetAnimationClip(name, false); }
    /// Also true for another clip of the same name.
    bool HasAnimationClip(const Engine::AnimationClip& clip) { return HasAnimation(clip.GetName()); }
    /// In seconds; 0 for no such clip.
    float GetAnimationClipLength(const std::string& name);
    /// None without an animator.
    Engine::Animator* GetInternalAnimator();
    void SetAnimationController(Engine::AnimatorController* controller);
    bool IsRuntimeControllerNull() {
        const Engine::Animator* animator = GetInternalAnimator();
        return !animator || !animator->GetController();
    }

    /// What is shown and hidden: the first object here or below that is called "Root".
    Engine::SceneObject* GetRoot();
    bool IsRootActive();
    void ToggleRoot(bool isActive);

private:
    struct Waiting {
        std::string name;
        AnimationParameters parameters;
    };

    /// Finds the animator when it is first needed.
    AnimatorClips& GetClips();
    bool HasController();
    void SetAnimatorEnabled(bool isEnabled);
    void Switch(const std::string& previous, std::string animationName, AnimationParameters parameters);
    void EndClip(const std::string& animationName);
    void Tell(const char* key, const std::string& animationName);

    // Events of the clips.

    void OnAnimationClipStart();
    void OnAnimationClipEnd();

    std::vector<Engine::Ref<Engine::AnimationClip>> _defaultAnimations;
    bool _playDefaultAtRandom = false;
    Engine::WrapMode _wrapMode = Engine::WrapMode::Default;
    bool _playAutomatically = true;
    Engine::Ref<Engine::AnimationClip> _onEnabledAnimation;
    float _crossFadeDuration = 0.1f;
    float _speed = 1;

    Engine::Ref<Engine::Animator> _animator;
    std::unique_ptr<AnimatorClips> _clips;
    Engine::WrapMode _initialWrapMode = Engine::WrapMode::Default;
    float _initialSpeed = 1;
    std::vector<std::string> _defaultAnimationNames;
    std::size_t _defaultAnimationIndex = 0;
    std::deque<Waiting> _animationQueue;
    std::string _lastAnimationName;
    AnimationParameters _lastAnimationParameters;
    bool _isPlaying = false;
    Engine::Ref<Engine::SceneObject> _root;
};

}  // namespace Vexly::Animations
