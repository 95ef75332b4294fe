/*
 * Plays named animations on the Animator below its object, one after another, with a queue and a
 * set of default animations to fall back on. Play() and PlayAnimation() lead to Switch(), which
 * sets the animator going and remembers the name and parameters. The clips then call back at their
 * beginning and end, and OnAnimationClipEnd() decides whether to repeat, go on with the queue or
 * finish. Observers hear of starts and ends through Tell(). The animator is looked up by
 * GetClips() on first use, so methods that need it go through there first.
 */
#include "toolkit/animation/VexlyAnimator.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "core/patterns/Notification.h"
#include "engine/base/Random.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Animations {

using Debugging::Devevid;
using Engine::AnimationClip;
using Engine::SceneObject;
using Engine::WrapMode;

namespace {

// Looks at the object itself, then goes depth first: a match deep below the first child is found
// before the second child is looked at.
SceneObject* FindRoot(SceneObject& object) {
    if (Engine::Unicode::EqualIgnoringCase(object.GetName(), VexlyAnimator::RootName)) return &object;
    for (SceneObject* child : object.GetChildren()) {
        if (SceneObject* root = FindRoot(*child)) return root;
    }
    return nullptr;
}

}  // namespace

void VexlyAnimator::Fields(Engine::FieldVisitor& f) {
    f("_defaultAnimations", _defaultAnimations);
    f("_playDefaultAtRandom", _playDefaultAtRandom);
    f("_wrapMode", _wrapMode);
    f("_playAutomatically", _playAutomatically);
    f("_onEnabledAnimation", _onEnabledAnimation);
    f("_crossFadeDuration", _crossFadeDuration);
    f("_speed", _speed);
    // Both names are also those of the events that AnimatorClips adds to clips, so a clip's event
    // and its method meet through the same constant.
    f.Operation(AnimatorClips::OnAnimationStartCallbackName, this, &VexlyAnimator::OnAnimationClipStart);
    f.Operation(AnimatorClips::OnAnimationEndCallbackName, this, &VexlyAnimator::OnAnimationClipEnd);
}

AnimatorClips& VexlyAnimator::GetClips() {
    if (_clips) return *_clips;
    _animator = GetObject().GetBelow<Engine::Animator>(Engine::Inactive::Included);
    if (!_animator || !_animator->GetController())
        Devevid::LogWarning("VexlyAnimator", "\"" + GetName() + "\" has no animation controllers");
    // Has to be set before SetSpeed() below, which comes back here through GetInternalAnimator()
    // and would otherwise recurse without end.
    _clips = std::make_unique<AnimatorClips>(_animator.Get());
    // Names given to SetIdleAnimations() before the first use take precedence over the clips in
    // the field.
    if (_defaultAnimationNames.empty()) SetIdleAnimations(_defaultAnimations);
    _initialWrapMode = _wrapMode;
    _initialSpeed = _speed;
    SetSpeed(_speed);
    GetRoot();
    return *_clips;
}

Engine::Animator* VexlyAnimator::GetInternalAnimator() {
    GetClips();
    return _animator.Get();
}

void VexlyAnimator::OnEnabled() {
    if (_onEnabledAnimation)
        Play(_onEnabledAnimation->GetName());
    else if (_playAutomatically)
        PlayDefaultAnimation();
}

void VexlyAnimator::OnDisabled() {
    if (!_lastAnimationName.empty()) Tell(OnAnimationEnded, _lastAnimationName);
    Stop();
}

void VexlyAnimator::OnDestroyed() {
    if (!_lastAnimationName.empty()) Tell(OnAnimationDestroyed, _lastAnimationName);
    Subject::OnDestroyed();
}

void VexlyAnimator::Play(std::string animationName, AnimationParameters parameters) {
    if (animationName.empty()) return;
    if (parameters.Queue) {
        QueueAnimation(std::move(animationName), std::move(parameters));
        if (!_isPlaying || (_playAutomatically && !IsPlayingDefaultAnimation())) PlayNextAnimation();
        return;
    }
    // Emptying the name makes Switch() treat even the same animation as a new one, so observers
    // hear of its end and its new start. PlayAnimation() keeps the name, and a repeat through it
    // stays silent.
    const std::string previous = std::exchange(_lastAnimationName, {});
    // Cleared before the callback runs, so what the callback queues is kept.
    if (parameters.ClearQueue) _animationQueue.clear();
    if (_isPlaying) EndClip(previous);
    Switch(previous, std::move(animationName), std::move(parameters));
}

void VexlyAnimator::PlayAnimation(std::string animationName, AnimationParameters parameters) {
    // The name is copied because the callback may start something else and so change the field.
    // For the same name the callback is not called, which lets a loop carry it from round to
    // round.
    if (_isPlaying && animationName != _lastAnimationName) EndClip(std::string(_lastAnimationName));
    Switch(_lastAnimationName, std::move(animationName), std::move(parameters));
}

void VexlyAnimator::Switch(const std::string& previous, std::string animationName,
                           AnimationParameters parameters) {
    _isPlaying = false;
    if (!AnimationExists(animationName) || !_animator->IsInitialized()) return;
    _isPlaying = true;
    // Without a value of its own, an animation gets the initial wrap mode but the current speed: a
    // speed given to one animation also holds for later ones until another is set or
    // ResetParameters() is called.
    _wrapMode = parameters.WrapMode.value_or(_initialWrapMode);
    SetSpeed(parameters.Speed.value_or(_speed));
    if (animationName != _lastAnimationName) {
        if (!previous.empty()) Tell(OnAnimationEnded, previous);
        Tell(OnPlayAnimation, animationName);
    }
    // Whoever listens may destroy what is animated.
    if (!_animator) return;
    const std::string state = _clips->GetStateOf(animationName);
    if (parameters.Crossfade) {
        ResetTriggers();
        _animator->Play(state, parameters.CrossfadeDuration.value_or(_crossFadeDuration));
    } else {
        // The state's name is also the name of the trigger that leads to it, so the controller
        // needs a trigger for each state played without a crossfade.
        _animator->SetTrigger(state);
    }
    // When PlayAnimation() calls, `previous` refers to this very field, so it may change only
    // after the last use of `previous`.
    _lastAnimationName = std::move(animationName);
    _lastAnimationParameters = std::move(parameters);
}

void VexlyAnimator::PlayAnimationClip(AnimationClip& clip, AnimationParameters parameters,
                                      bool autoAddMissingClips) {
    if (autoAddMissingClips && !HasAnimationClip(clip)) AddAnimationClip(clip);
    // With no spare place left, AddAnimationClip() merely warns; this test then keeps the clip
    // from being played.
    if (AnimationExists(clip.GetName())) PlayAnimation(clip.GetName(), std::move(parameters));
}

void VexlyAnimator::QueueAnimation(std::string animationName, AnimationParameters parameters) {
    if (animationName.empty()) {
        Devevid::LogWarning("VexlyAnimator",
                            "The animation \"\" does not exist in the controller of \"" + GetName() + "\"");
        return;
    }
    // Whether the animation exists is tested only when its turn comes, in Switch().
    _animationQueue.push_back({std::move(animationName), std::move(parameters)});
}

void VexlyAnimator::PlayNextAnimation() {
    if (!_animationQueue.empty()) {
        // Taken off the queue before it is played, as callbacks and observers may change the queue
        // meanwhile.
        Waiting next = std::move(_animationQueue.front());
        _animationQueue.pop_front();
        PlayAnimation(std::move(next.name), std::move(next.parameters));
    } else if (_playAutomatically) {
        PlayDefaultAnimation();
    } else {
        _isPlaying = false;
    }
}

void VexlyAnimator::PlayDefaultAnimation() {
    GetClips();
    const std::size_t count = _defaultAnimationNames.size();
    if (count == 0) return;
    // Holds the next index and may equal the count: with three names, 2 is followed by 3, which
    // the remainder turns into 0. That also covers a list that has become shorter.
    std::size_t index = _defaultAnimationIndex % count;
    if (_playDefaultAtRandom)
        index = Engine::Random::Index(count);
    else
        _defaultAnimationIndex = index + 1;
    AnimationParameters parameters;
    // Goes through the queue, so it lines up behind what is already waiting there.
    parameters.Queue = true;
    Play(_defaultAnimationNames[index], std::move(parameters));
}

void VexlyAnimator::Stop(bool clearQueue) {
    _isPlaying = false;
    if (clearQueue) {
        _animationQueue.clear();
        // The callback is dropped without being called: a stopped animation does not count as
        // ended.
        _lastAnimationParameters.ClipEndedCallback = nullptr;
    }
    if (_animator) _animator->Stop();
}

void VexlyAnimator::SetAnimatorEnabled(bool isEnabled) {
    if (auto animator = GetInternalAnimator()) animator->SetEnabled(isEnabled);
}

bool VexlyAnimator::IsPlaying(const std::string& animationName) {
    auto animator = GetInternalAnimator();
    // Goes by the animator's current state, not by `_isPlaying`, and so needs the state's name
    // rather than the clip's.
    return animator && !animationName.empty() &&
           animator->GetCurrentState() == _clips->GetStateOf(animationName);
}

bool VexlyAnimator::IsPlayingDefaultAnimation() {
    return std::ranges::any_of(_defaultAnimationNames,
                               [this](const std::string& name) { return IsPlaying(name); });
}

float VexlyAnimator::GetSpeed() {
    auto animator = GetInternalAnimator();
    // On the way back of a PingPong this is negative, while `_speed` keeps the forward value, for
    // example -1.5 against 1.5.
    return animator && animator->IsInitialized() ? animator->GetFloat(SpeedParameterId) : _speed;
}

void VexlyAnimator::SetSpeed(float speed) {
    _speed = speed;
    if (auto animator = GetInternalAnimator()) animator->SetFloat(SpeedParameterId, speed);
}

void VexlyAnimator::OnAnimationClipStart() {
    // The event also comes when a clip starts forwards; only a negative speed marks the return to
    // the beginning.
    if (GetSpeed() >= 0 || _wrapMode != WrapMode::PingPong) return;
    // The clip has played backwards to its beginning, so the next round goes forwards.
    SetSpeed(_speed);
    _animator->Play(_clips->GetStateOf(_lastAnimationName));
}

void VexlyAnimator::OnAnimationClipEnd() {
    // Copied, because the callback and the next animation change both members before they are used
    // again below.
    const std::string ended = _lastAnimationName;
    const WrapMode wrapMode = _wrapMode;
    const bool isRepeated = wrapMode == WrapMode::Loop || wrapMode == WrapMode::PingPong;
    if (ended.empty()) return;
    // Something waiting in the queue ends the repetition at the end of the current round. Until
    // then neither the callback nor the observers are told of the rounds.
    if (isRepeated && _animationQueue.empty()) {
        if (wrapMode == WrapMode::Loop)
            PlayAnimation(ended, _lastAnimationParameters);
        else if (GetSpeed() > 0)
            _animator->SetFloat(SpeedParameterId, -GetSpeed());
        return;
    }
    _isPlaying = false;
    // `_isPlaying` is false by now, so an animation that the callback queues starts at once.
    EndClip(ended);
    // Unless the callback has started another one.
    if (!_isPlaying && wrapMode != WrapMode::ClampForever) PlayNextAnimation();
    // If a different animation has followed, Switch() has already told the observers that this one
    // ended. Otherwise it is told below, with the name cleared first so that OnDisabled() does not
    // tell it again.
    if (_isPlaying) return;
    _lastAnimationName.clear();
    Tell(OnAnimationEnded, ended);
}

void VexlyAnimator::EndClip(const std::string& animationName) {
    // Taken out before the call, so it runs once. Clearing it afterwards would wipe out the
    // callback of an animation started from within it.
    auto callback = std::exchange(_lastAnimationParameters.ClipEndedCallback, nullptr);
    if (callback) callback(animationName);
}

void VexlyAnimator::Tell(const char* key, const std::string& animationName) {
    // Observers get a list in a fixed order, first the object and then the animation's name.
    NotifyObservers(Patterns::Observer::Notification{
        key,
        Engine::MakeList({Engine::Value::Object(Engine::Ref<SceneObject>(GetObject())), animationName})});
}

void VexlyAnimator::AddAnimationClip(AnimationClip& clip) {
    if (GetClips().Add(clip)) return;
    Devevid::LogWarning("VexlyAnimator",
                        "All " + std::to_string(GetMaxRuntimeAnimationClipCount()) +
                            " runtime clip slots of \"" + GetName() +
                            "\" are full. Remove clips that are no longer needed, or give its "
                            "controller more custom animations.");
}

void VexlyAnimator::SetAnimationController(Engine::AnimatorController* controller) {
    if (auto animator = GetInternalAnimator()) animator->SetController(controller);
}

void VexlyAnimator::SetIdleAnimations(const std::vector<Engine::Ref<AnimationClip>>& clips) {
    _defaultAnimationNames.clear();
    // A missing clip keeps its place as an empty name, which Play() ignores, so no default
    // animation starts on its turn.
    for (const auto& clip : clips) _defaultAnimationNames.push_back(clip ? clip->GetName() : std::string());
}

void VexlyAnimator::ResetParameters() {
    // The initial values are recorded on first use, so this has to come before they are read.
    GetClips();
    SetSpeed(_initialSpeed);
    _wrapMode = _initialWrapMode;
}

void VexlyAnimator::ResetTriggers() {
    if (auto animator = GetInternalAnimator()) animator->SetTrigger({});
}

float VexlyAnimator::GetAnimationClipLength(const std::string& name) {
    const AnimationClip* clip = GetAnimationClip(name, false);
    return clip ? clip->GetLength() : 0;
}

bool VexlyAnimator::HasController() {
    if (!IsRuntimeControllerNull()) return true;
    Devevid::LogError("VexlyAnimator", "The controller of \"" + GetName() + "\" is missing");
    return false;
}

std::vector<AnimationClip*> VexlyAnimator::GetAnimationClips() {
    return HasController() ? _clips->GetAll() : std::vector<AnimationClip*>{};
}

AnimationClip* VexlyAnimator::GetAnimationClip(const std::string& name, bool inChildren) {
    if (!HasController()) return nullptr;
    if (AnimationClip* clip = _clips->Find(name)) return clip;
    if (!inChildren) return nullptr;
    for (VexlyAnimator* other : _animator->GetObject().GetAllBelow<VexlyAnimator>()) {
        // The others search only their own clips, so no search sets off another one below it.
        AnimationClip* clip = other == this ? nullptr : other->GetAnimationClip(name, false);
        if (clip) return clip;
    }
    return nullptr;
}

SceneObject* VexlyAnimator::GetRoot() {
    // While no root is found, each call searches again and repeats the warning.
    if (!_root) _root = FindRoot(GetObject());
    if (!_root)
        Devevid::LogWarning("VexlyAnimator",
                            "Could not find root. VexlyAnimators expecting root transform named Root");
    return _root.Get();
}

bool VexlyAnimator::IsRootActive() {
    SceneObject* root = GetRoot();
    // An object without a root counts as active.
    return !root || root->IsActive();
}

void VexlyAnimator::ToggleRoot(bool isActive) {
    if (SceneObject* root = GetRoot()) root->SetActive(isActive);
}

}  // namespace Vexly::Animations
