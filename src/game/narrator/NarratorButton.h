#pragma once

#include "engine/frame/AnimationClip.h"
#include "core/utilities/Timer.h"
#include "game/narrator/VOController.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::Gameplay {

/// The narrator giggles when they are touched. Whoever waited for the end of their words goes on after that.
class NarratorButton : public UI::Components::UIButton {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;
    void OnButtonFire() override;

    /// After the giggle the narrator stays.
    void ClearHideRequests() { m_IsHideRequested = false; }

private:
    void PlayOneShotAnimation(const Engine::AnimationClip& clip, std::function<void()> onComplete);
    void AttemptHideRequest();
    void ProcessHideRequest();

    Engine::Ref<VOAnimation> m_VOAnimation;
    Engine::Ref<Engine::AnimationClip> m_IdleAnimation;
    Engine::Ref<Engine::AnimationClip> m_OnTapAnimation;
    std::shared_ptr<Engine::AudioClip> m_OnTapSFX;
    Utilities::Timer m_OneShotAnimationTimer;
    bool m_IsHideRequested = false;
    bool m_IsGiggleAnimationPlaying = false;
};

}  // namespace Vexly::Gameplay
