#pragma once

#include <string>

#include "core/utilities/Timer.h"
#include "engine/frame/ClipPlayer.h"
#include "flow_ui/flow/LoadingScreen.h"

namespace Vexly::Flow {

/// Appears with a clip, repeats another one while it is shown, and leaves with a third.
class AnimatedLoadingScreen : public LoadingScreen {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override { _animationTimer.Update(); }

    /// How often the clip in the middle has been played since the screen was shown.
    int GetNumberOfLoops() const { return _numberOfLoops; }

protected:
    void StartShowSequence() override;
    void StartHideSequence() override;
    void OnShown() override;

private:
    void PlayAnimation(const std::string& animationName);
    /// 0, with a warning, for a clip that can't be played: its step then ends at once.
    float StartClip(const std::string& animationName);
    void OnAnimationTimerDone();
    void OnCycle();
    Engine::Routine HideAfterMinimumLoops();

    std::string _showAnimation = "Start";
    std::string _hideAnimation = "End";
    std::string _loopingAnimation = "Cycle";
    int _minimumLoops = 1;

    Engine::Ref<Engine::ClipPlayer> _animation;
    Utilities::Timer _animationTimer;
    std::string _currentAnimation;
    int _numberOfLoops = 0;
    Engine::RoutineHandle _hiding;
};

}  // namespace Vexly::Flow
