#pragma once

#include "core/patterns/Observer.h"
#include "core/utilities/Timer.h"
#include "engine/frame/ClipPlayer.h"
#include "engine/physics/Collider.h"
#include "minigames/camouflage/MagnifyingGlass.h"

namespace Vexly::Gameplay {

/// A surprise in the landscape: it moves while the magnifying glass is on it, again and again with rests.
class EasterEggAnimation : public Patterns::Observer::Observer {
public:
    // Bounds of the pause between two animations, in seconds.

    static constexpr float MIN_INTERVAL_DELAY = 1;
    static constexpr float MAX_INTERVAL_DELAY = 3;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;

    void SetMagnifyingGlass(MagnifyingGlass& glass);

    // Clips may call these.

    virtual void StopAll();
    virtual void ResetAnimationTimer() { m_AnimationTimer.Start(m_PlayIntervalDelay); }
    virtual void StopAnimationTimer() { m_AnimationTimer.Stop(); }

protected:
    virtual void StartAnimation() { m_AnimationTimer.Start(); }
    virtual void PlayAnimation();
    /// It freezes as it stands in the landscape.
    virtual void StopAnimation();

private:
    Engine::Ref<Engine::ClipPlayer> m_Animation;
    /// In seconds.
    float m_PlayIntervalDelay = MIN_INTERVAL_DELAY;

    Engine::Ref<MagnifyingGlass> m_MagnifyingGlass;
    Engine::Ref<Engine::Collider> m_Collider;
    Utilities::Timer m_AnimationTimer;
    bool m_IsInMagnifyingGlass = false;
    bool m_FirstAppearance = true;
};

}  // namespace Vexly::Gameplay
