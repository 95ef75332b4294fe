#pragma once

#include <functional>

#include "core/utilities/Timer.h"
#include "engine/frame/ClipPlayer.h"

namespace Vexly::Gameplay {

/// A hand slides to what can be coloured, and scribbles there once.
class ScribbleOnTargetHint : public Engine::Component {
public:
    using HintDone = std::function<void()>;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override { m_AnimationTimer.Update(); }

    /// The hand is seen until the end. Calls back then, also when it is stopped.
    void ShowHint(Engine::SceneObject& startAnchor, Engine::SceneObject& endAnchor, HintDone callback);
    void StopHint() { OnAnimationCompleted(); }
    /// Ends it without a word.
    void HideHint();

protected:
    virtual void MoveToTarget();
    virtual void PlayAnimation();
    virtual void OnAnimationCompleted();

private:
    Engine::Ref<Engine::SceneObject> m_StartAnchor;
    Engine::Ref<Engine::SceneObject> m_EndAnchor;
    float m_MoveDuration = 1;
    Engine::Ref<Engine::ClipPlayer> m_HintVisual;
    Utilities::Timer m_AnimationTimer;
    HintDone m_OnHintDone;
};

}  // namespace Vexly::Gameplay
