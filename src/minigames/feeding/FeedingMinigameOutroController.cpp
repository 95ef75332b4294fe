/*
 * Plays the closing voice lines and a queue of clips side by side, and ends the outro when both
 * are done. Each side sets its own flag and then looks at the other's, so whichever finishes last
 * calls EndOutroSequence.
 */
#include "minigames/feeding/FeedingMinigameOutroController.h"

namespace Vexly::Gameplay {

using namespace Engine;

void FeedingMinigameOutroController::Fields(FieldVisitor& f) {
    OutroController::Fields(f);
    f("PayoffAnimation", PayoffAnimation);
    f("PayoffAnimationClips", PayoffAnimationClips);
}

void FeedingMinigameOutroController::OnCreated() {
    m_AnimationTimer.SetHandlingPauseManager(true);
    m_AnimationTimer.OnDone.AddOnce(this, &FeedingMinigameOutroController::OnAnimationComplete);
}

void FeedingMinigameOutroController::MainOutroSequence() {
    PlayOutroVOs({this, &FeedingMinigameOutroController::OnVOsPlayed});
    // Without a player or clips the animation counts as done at once, and the outro waits for the
    // voices alone.
    if (PayoffAnimation && !PayoffAnimationClips.empty())
        StartAnimation();
    else
        OnAnimationComplete();
}

void FeedingMinigameOutroController::StartAnimation() {
    float seconds = 0;
    for (const auto& clip : PayoffAnimationClips) {
        PayoffAnimation->Queue(clip->GetName());
        seconds += clip->GetLength();
    }
    // The timer stands for the end of the queue: clips of 1.5 and 2 seconds make it run for 3.5.
    m_AnimationTimer.Start(seconds);
}

void FeedingMinigameOutroController::OnVOsPlayed() {
    m_VOsPlayed = true;
    if (m_AnimationComplete) EndOutroSequence();
}

void FeedingMinigameOutroController::OnAnimationComplete() {
    m_AnimationComplete = true;
    if (m_VOsPlayed) EndOutroSequence();
}

}  // namespace Vexly::Gameplay
