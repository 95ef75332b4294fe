/*
 * Runs a loading screen as a chain of clips, with one timer set to the length of the clip in play.
 * When the timer ends, the name of the current clip decides the next step: the show clip leads to
 * the looping one, whose rounds are counted, and the hide clip ends the chain. A request to hide
 * waits in a routine until enough rounds are done.
 */
#include "flow_ui/flow/AnimatedLoadingScreen.h"

#include "core/debugging/Devevid.h"

namespace Vexly::Flow {

using Debugging::Devevid;

void AnimatedLoadingScreen::Fields(Engine::FieldVisitor& f) {
    LoadingScreen::Fields(f);
    f("ShowAnimation", _showAnimation);
    f("HideAnimation", _hideAnimation);
    f("LoopingAnimation", _loopingAnimation);
    f("MinimumLoops", _minimumLoops);
}

void AnimatedLoadingScreen::OnCreated() {
    _animation = GetObject().GetBelow<Engine::ClipPlayer>();
    if (!_animation)
        Devevid::LogWarning("AnimatedLoadingScreen",
                            "The loading screen " + GetName() + " needs a ClipPlayer");
    _animationTimer.SetHandlingPauseManager(true);
    _animationTimer.OnDone.Add(this, &AnimatedLoadingScreen::OnAnimationTimerDone);
}

void AnimatedLoadingScreen::PlayAnimation(const std::string& animationName) {
    _currentAnimation = animationName;
    _animationTimer.Start(StartClip(animationName));
}

float AnimatedLoadingScreen::StartClip(const std::string& animationName) {
    if (!_animation || !_animation->Play(animationName)) {
        Devevid::LogWarning("AnimatedLoadingScreen",
                            "The loading screen " + GetName() + " has no clip \"" + animationName + "\"");
        return 0;
    }
    // A clip of 2 seconds at speed 2 is over after 1 second.
    return _animation->GetLength(animationName) / _animation->Find(animationName)->Speed;
}

void AnimatedLoadingScreen::OnAnimationTimerDone() {
    // The first match wins, so the three clips need different names.
    if (_currentAnimation == _showAnimation)
        OnShown();
    else if (_currentAnimation == _hideAnimation)
        OnHidden();
    else if (_currentAnimation == _loopingAnimation)
        OnCycle();
}

void AnimatedLoadingScreen::StartShowSequence() {
    // A hide that still waits for its loops would otherwise end the new showing.
    _hiding.Stop();
    _numberOfLoops = 0;
    PlayAnimation(_showAnimation);
}

void AnimatedLoadingScreen::OnShown() {
    LoadingScreen::OnShown();
    PlayAnimation(_loopingAnimation);
}

void AnimatedLoadingScreen::OnCycle() {
    ++_numberOfLoops;
    _animationTimer.Restart();
}

void AnimatedLoadingScreen::StartHideSequence() {
    _hiding = Start(HideAfterMinimumLoops());
}

// With a minimum of 1, a hide requested during the show clip waits for that clip and one full
// round. Once the minimum is reached, it cuts into the running round.
Engine::Routine AnimatedLoadingScreen::HideAfterMinimumLoops() {
    while (_numberOfLoops < _minimumLoops) co_await Engine::NextFrame{};
    PlayAnimation(_hideAnimation);
}

}  // namespace Vexly::Flow
