#pragma once

#include "core/utilities/Timer.h"
#include "engine/frame/ClipPlayer.h"
#include "game/sequence/OutroController.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

/// The outro ends when the narrator has spoken and the clips have played.
class FeedingMinigameOutroController : public OutroController {
public:
    Engine::Ref<Engine::ClipPlayer> PayoffAnimation;
    std::vector<Engine::Ref<Engine::AnimationClip>> PayoffAnimationClips;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override { m_AnimationTimer.Update(); }

protected:
    void MainOutroSequence() override;

private:
    void StartAnimation();
    void OnVOsPlayed();
    void OnAnimationComplete();

    bool m_VOsPlayed = false;
    bool m_AnimationComplete = false;
    Utilities::Timer m_AnimationTimer;
};

}  // namespace Feeding

}  // namespace Vexly::Gameplay
