#pragma once

#include <vector>

#include "engine/frame/ClipPlayer.h"
#include "engine/frame/Tween.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

/// Shows the way to something: a picture, mostly a hand, slides from one place to another and fades away.
class MoveToTargetHint : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    /// Between the two anchors that were set last. The second one is met wherever it moves meanwhile.
    void ShowHint();
    void ShowHint(Engine::SceneObject& startAnchor, Engine::SceneObject& endAnchor);
    /// In the world; with `ignoreZ` the picture stays at its own depth.
    void ShowHint(Engine::Vector3 startPosition, Engine::Vector3 endPosition, bool ignoreZ);
    /// Stands still where it is, fully visible. FadeOut takes it away.
    void StopHint();
    void HideHint();
    virtual void FadeOut();

    Engine::SceneObject* GetVisual() const { return m_HintVisual.Get(); }
    void SetVisual(Engine::SceneObject* visual) { SetHintVisual(visual); }
    void SetHintVisual(Engine::SceneObject* visual);
    /// Only where the hint has a say in its sprites' alpha.
    void SetAlpha(float alpha);

protected:
    virtual void MoveToTarget(Engine::Vector3 startPosition, Engine::Vector3 endPosition);

private:
    void StopTweens();

    Engine::Ref<Engine::SceneObject> m_StartAnchor;
    Engine::Ref<Engine::SceneObject> m_EndAnchor;
    float m_MoveDuration = 1;
    float m_FadeDuration = 0.5f;
    Engine::Ref<Engine::SceneObject> m_HintVisual;
    bool m_ControlAlpha = false;
    Engine::Tween m_Slide;
    std::vector<Engine::Ref<Sprites::VexlySprite>> m_HintSprites;
};

/// Doesn't slide: it appears at the end, and plays its clip once before it fades.
class AnimatedMoveToTargetHint : public MoveToTargetHint {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;
    void FadeOut() override;
    /// Clips may call it before their end.
    void OnAnimationComplete() { MoveToTargetHint::FadeOut(); }

protected:
    void MoveToTarget(Engine::Vector3 startPosition, Engine::Vector3 endPosition) override;

private:
    Engine::Ref<Engine::ClipPlayer> m_Animation;
    bool m_HasAnimationStarted = false;
};

}  // namespace Vexly::Gameplay
