#pragma once

#include "core/utilities/Timer.h"
#include "engine/frame/AnimationClip.h"
#include "game/narrator/VOController.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Gameplay {

/// Stands on the narrator's figure, who giggles when touched. Whoever waited for the end of their words goes
/// on after that.
class NarratorButton : public UI::Components::UIButton {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;
    /// Nobody waits for the end of a giggle that can't be seen any more.
    void OnDisabled() override { m_OneShotAnimationTimer.Stop(); }
    void OnButtonFire() override;

    /// After the giggle the narrator stays.
    void ClearHideRequests() { m_IsHideRequested = false; }

private:
    void PlayOneShotAnimation(const Engine::AnimationClip& clip, std::function<void()> onComplete);
    void AttemptHideRequest();
    void ProcessHideRequest();

    VOAnimation& GetWindow() const { return *GetObject().GetAbove<VOAnimation>(); }

    Engine::Ref<Engine::AnimationClip> m_IdleAnimation;
    Engine::Ref<Engine::AnimationClip> m_OnTapAnimation;
    std::shared_ptr<Engine::AudioClip> m_OnTapSFX;
    Utilities::Timer m_OneShotAnimationTimer;
    bool m_IsHideRequested = false;
    bool m_IsGiggleAnimationPlaying = false;
};

}  // namespace Vexly::Gameplay
