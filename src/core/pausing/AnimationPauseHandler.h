#pragma once

namespace Vexly::Pausing {

/// Holds all playing clip animations during the game's pause.
class AnimationPauseHandler {
public:
    /// The program calls this before the first scene, so that it hears of a pause before everyone else.
    static void Initialize();

private:
    static void OnPaused();
    static void OnResumed();
};

}  // namespace Vexly::Pausing
