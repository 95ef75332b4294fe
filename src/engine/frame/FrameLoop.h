#pragma once

#include <functional>

namespace Engine {

/// The steps of one frame, in their order.
enum class FramePhase {
    Input,
    Messages,
    FirstFrameHooks,
    FrameHooks,
    Routines,
    Tweens,
    Animations,
    AfterFrameHooks,
    Destruction,
    Layout,
    Cameras,
    Gui,
    EndOfFrame,
    LastDestruction,
};

namespace FrameLoop {

/// Adds a step to every frame, after those already in its phase. An error ends only that step.
void Add(FramePhase phase, std::function<void()> step);

/// Plays one frame that lasts this long.
void Step(float seconds);

}  // namespace FrameLoop

/// Makes clips and what plays them known to content.
void RegisterFrameTypes();

}  // namespace Engine
