#pragma once

#include <functional>

#include "core/utilities/Timer.h"
#include "engine/frame/ClipPlayer.h"
#include "engine/sound/AudioClip.h"
#include "game/hints/PulseHint.h"

namespace Vexly::Gameplay {

inline namespace Feeding {

/// Shows what an animal wishes for, and bursts once it has it. It is inactive in between.
class ThoughtBubble : public Engine::Component {
public:
    using Action = std::function<void()>;
    /// In seconds, from the beginning of the burst.
    static constexpr float EXPLODE_FOOD_DISAPPEAR_TIME = 1.4f;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;

    /// The bubble takes the object over.
    void Show(Engine::SceneObject& objectInBubble);
    /// Calls back when nothing of the bubble is left.
    void Hide(Action animationCallback);
    void PulseFood();
    void DestroyFood();

private:
    void OnAnimationDone();
    bool IsAnimationPlaying() const;

    Engine::Ref<Engine::SceneObject> m_ParentObjectInBubble;
    Engine::Ref<Engine::ClipPlayer> m_Animation;
    std::string m_AppearAnimationName;
    std::string m_ExplodeAnimationName;
    std::shared_ptr<Engine::AudioClip> m_WishBubbleOutSFX;
    std::shared_ptr<Engine::AudioClip> m_WishBubbleCompletedSFX;
    Engine::Ref<PulseHint> m_PulseHint;

    bool m_HasAnimationStarted = false;
    Action m_AnimationCallback;
    Utilities::Timer m_ExplodeTimer{EXPLODE_FOOD_DISAPPEAR_TIME};
};

}  // namespace Feeding

}  // namespace Vexly::Gameplay
