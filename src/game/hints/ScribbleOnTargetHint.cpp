#include "game/hints/ScribbleOnTargetHint.h"

#include "engine/frame/Tween.h"

namespace Vexly::Gameplay {

using namespace Engine;

void ScribbleOnTargetHint::Fields(FieldVisitor& f) {
    f("m_MoveDuration", m_MoveDuration);
    f("m_HintVisual", m_HintVisual);
}

void ScribbleOnTargetHint::OnCreated() {
    m_AnimationTimer.OnDone.Add([this] { OnAnimationCompleted(); });
}

void ScribbleOnTargetHint::ShowHint(SceneObject& startAnchor, SceneObject& endAnchor, HintDone callback) {
    m_StartAnchor = startAnchor;
    m_EndAnchor = endAnchor;
    m_OnHintDone = std::move(callback);
    MoveToTarget();
}

void ScribbleOnTargetHint::MoveToTarget() {
    GetTransform().SetPosition(m_StartAnchor->GetTransform().GetPosition());
    Tweens::Move(GetObject(), m_EndAnchor->GetTransform().GetPosition(), m_MoveDuration)
        .SetEase(Ease::InSine)
        .OnDone([this] { PlayAnimation(); });
}

void ScribbleOnTargetHint::PlayAnimation() {
    AnimationClip* clip = m_HintVisual ? m_HintVisual->GetDefaultClip() : nullptr;
    if (clip) m_HintVisual->Play();
    m_AnimationTimer.Start(clip ? m_HintVisual->GetLength(clip->GetName()) : 0);
}

void ScribbleOnTargetHint::OnAnimationCompleted() {
    StopAnimation();
    if (m_OnHintDone) m_OnHintDone();
}

void ScribbleOnTargetHint::StopHint() {
    Tweens::Kill(GetObject());
    OnAnimationCompleted();
}

void ScribbleOnTargetHint::StopAnimation() {
    if (m_HintVisual) m_HintVisual->Stop();
    m_AnimationTimer.Stop();
}

void ScribbleOnTargetHint::HideHint() {
    if (m_HintVisual) m_HintVisual->GetObject().SetActive(false);
}

}  // namespace Vexly::Gameplay
