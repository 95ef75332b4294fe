#include "engine/frame/FrameLoop.h"

#include <algorithm>
#include <vector>

#include "engine/base/MainThread.h"
#include "engine/base/Time.h"
#include "engine/base/Try.h"
#include "engine/base/Workers.h"
#include "engine/frame/Animator.h"
#include "engine/frame/ClipPlayer.h"
#include "engine/frame/Tween.h"
#include "engine/objects/Lifecycle.h"

namespace Engine::FrameLoop {

namespace {

struct PhaseStep {
    FramePhase phase;
    std::function<void()> run;
};

std::vector<PhaseStep>& Steps() {
    static std::vector<PhaseStep> steps{
        {FramePhase::Messages, MainThread::RunPosted},
        {FramePhase::Messages, Workers::Deliver},
        {FramePhase::FirstFrameHooks, Lifecycle::RunFirstFrameHooks},
        {FramePhase::FrameHooks, Lifecycle::RunFrameHooks},
        {FramePhase::Routines, [] { Routines::Advance(false); }},
        {FramePhase::Tweens, Tweens::Advance},
        {FramePhase::Animations, ClipMixer::AdvanceAll},
        {FramePhase::AfterFrameHooks, Lifecycle::RunAfterFrameHooks},
        {FramePhase::Destruction, Lifecycle::DestroyMarked},
        {FramePhase::Gui,
         [] {
             Lifecycle::RunHooks(FrameHook::DrawGui, [](Component& component) { component.OnDrawGui(); });
         }},
        {FramePhase::EndOfFrame, [] { Routines::Advance(true); }},
        {FramePhase::LastDestruction, Lifecycle::DestroyMarked},
    };
    return steps;
}

}  // namespace

void Add(FramePhase phase, std::function<void()> step) {
    auto& steps = Steps();
    auto place = std::ranges::upper_bound(steps, phase, {}, &PhaseStep::phase);
    steps.insert(place, {phase, std::move(step)});
}

void Step(float seconds) {
    Time::Advance(seconds);
    for (const PhaseStep& step : Steps()) Try("A step of the frame", step.run);
}

}  // namespace Engine::FrameLoop

void Engine::RegisterFrameTypes() {
    Types::Register<AnimationClip, AnimatorController, Animator, ClipPlayer>();
}
