/*
 * Holds the steps of a frame in a multimap keyed by phase and plays them in the order of the enum.
 * The engine's own steps are there from the first use, and Add puts others among them. Step moves
 * the clock on before it runs anything, then runs each step behind its own guard.
 */
#include "engine/frame/FrameLoop.h"

#include <map>
#include <utility>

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

/// More may join while one runs.
std::multimap<FramePhase, std::function<void()>>& Steps() {
    // Equal keys keep the order of their insertion, so RunPosted comes before Deliver, and an
    // added step comes after those already in its phase.
    static std::multimap<FramePhase, std::function<void()>> steps{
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
    Steps().emplace(phase, std::move(step));
}

void Step(float seconds) {
    Time::Advance(seconds);
    // Inserting into a multimap leaves its iterators valid, so a step may call Add here. The new
    // one still runs in this frame if its phase is the current or a later one.
    for (const auto& [phase, step] : Steps()) Try("A step of the frame", step);
}

}  // namespace Engine::FrameLoop

void Engine::RegisterFrameTypes() {
    Types::Register<AnimationClip, AnimatorController, Animator, ClipPlayer>();
}
