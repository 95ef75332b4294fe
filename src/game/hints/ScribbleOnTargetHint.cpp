/*
 * The hint's own object slides from one anchor to the other, then the clip plays while a timer of
 * the same length runs. The timer's end, driven by OnFrame, leads to OnAnimationCompleted, which
 * hides the hand and calls back.
 */
#include "game/hints/ScribbleOnTargetHint.h"

#include "engine/frame/Tween.h"

namespace Vexly::Gameplay {

using namespace Engine;

void ScribbleOnTargetHint::Fields(FieldVisitor& f) {
    f("m_MoveDuration", m_MoveDuration);
    f("m_HintVisual", m_HintVisual);
}

void ScribbleOnTargetHint::OnCreated() {
    // Added once here and not at each showing, or the callback would come several times.
    m_AnimationTimer.OnDone.Add([this] { OnAnimationCompleted(); });
}

void ScribbleOnTargetHint::ShowHint(SceneObject& startAnchor, SceneObject& endAnchor, HintDone callback) {
    m_StartAnchor = startAnchor;
    m_EndAnchor = endAnchor;
    m_OnHintDone = std::move(callback);
    if (m_HintVisual) m_HintVisual->GetObject().SetActive(true);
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
    // Without a clip the timer starts at 0, so the end is still reached by way of the timer.
    m_AnimationTimer.Start(clip ? m_HintVisual->GetLength(clip->GetName()) : 0);
}

void ScribbleOnTargetHint::OnAnimationCompleted() {
    // The hint is put away before the callback runs.
    HideHint();
    if (m_OnHintDone) m_OnHintDone();
}

void ScribbleOnTargetHint::HideHint() {
    // A slide left running would start the clip on a hint that is already hidden.
    Tweens::Kill(GetObject());
    m_AnimationTimer.Stop();
    if (!m_HintVisual) return;
    m_HintVisual->Stop();
    m_HintVisual->GetObject().SetActive(false);
}

}  // namespace Vexly::Gameplay
