/*
 * A showing runs through a chain: ShowHint stops what is left of the last one, wakes the visual
 * and starts the fade in and the slide together; the slide's end calls FadeOut, and the end of
 * that calls HideHint. MoveToTarget and FadeOut are virtual, and the animated hint replaces both:
 * it jumps to the end, plays a clip, and lets OnFrame start the inherited fade when the clip is
 * over.
 */
#include "game/hints/MoveToTargetHint.h"

namespace Vexly::Gameplay {

using namespace Engine;

void MoveToTargetHint::Fields(FieldVisitor& f) {
    f("m_StartAnchor", m_StartAnchor);
    f("m_EndAnchor", m_EndAnchor);
    f("m_MoveDuration", m_MoveDuration);
    f("m_FadeDuration", m_FadeDuration);
    f("m_HintVisual", m_HintVisual);
    f("m_ControlAlpha", m_ControlAlpha);
}

void MoveToTargetHint::OnCreated() {
    // Collects the sprites, so it has to come before SetAlpha, which goes through that list.
    SetHintVisual(m_HintVisual.Get());
    SetAlpha(0);
}

void MoveToTargetHint::SetHintVisual(SceneObject* visual) {
    m_HintVisual = visual;
    if (!visual) return;
    // Inactive sprites count too, because the visual may well be hidden when it is set.
    auto sprites = visual->GetAllBelow<Sprites::VexlySprite>(Inactive::Included);
    m_HintSprites.assign(sprites.begin(), sprites.end());
}

void MoveToTargetHint::SetAlpha(float alpha) {
    if (!m_ControlAlpha) return;
    for (const auto& sprite : m_HintSprites) {
        if (sprite) sprite->SetAlpha(alpha);
    }
}

// Both anchors must be set, as they are used unchecked here.
void MoveToTargetHint::ShowHint() {
    const Vector3 target = m_EndAnchor->GetTransform().GetPosition();
    ShowHint(m_StartAnchor->GetTransform().GetPosition(), target, false);
    m_Slide.OnStep([this, target] {
        if (!m_EndAnchor) return;
        Transform& visual = m_HintVisual->GetTransform();
        // The slide aims at the place where the end anchor was at the start. Each step adds how
        // far the anchor has gone since: from x 10 to x 13 adds 3. This counts on the tween
        // setting the position afresh at every step.
        visual.SetPosition(visual.GetPosition() + m_EndAnchor->GetTransform().GetPosition() - target);
    });
}

void MoveToTargetHint::ShowHint(SceneObject& startAnchor, SceneObject& endAnchor) {
    m_StartAnchor = startAnchor;
    m_EndAnchor = endAnchor;
    ShowHint();
}

void MoveToTargetHint::ShowHint(Vector3 startPosition, Vector3 endPosition, bool ignoreZ) {
    // The end of an earlier showing would hide this one.
    StopTweens();
    if (m_HintVisual) {
        m_HintVisual->SetActive(true);
        if (ignoreZ) startPosition.z = endPosition.z = m_HintVisual->GetTransform().GetPosition().z;
    }
    // Runs alongside the slide. With the default durations the fade in is over after 0.5 seconds,
    // the slide after 1, and the visual is hidden after 1.5.
    Tweens::Value(*this, 0, 1, m_FadeDuration, [this](float alpha) { SetAlpha(alpha); });
    MoveToTarget(startPosition, endPosition);
}

void MoveToTargetHint::MoveToTarget(Vector3 startPosition, Vector3 endPosition) {
    if (!m_HintVisual) return;
    m_HintVisual->GetTransform().SetPosition(startPosition);
    m_Slide = Tweens::Move(*m_HintVisual, endPosition, m_MoveDuration);
    m_Slide.SetEase(Ease::InSine).OnDone([this] { FadeOut(); });
}

void MoveToTargetHint::FadeOut() {
    // Without m_ControlAlpha the sprites keep their alpha, but the tween still runs and puts off
    // HideHint by m_FadeDuration.
    Tweens::Value(*this, 1, 0, m_FadeDuration, [this](float alpha) { SetAlpha(alpha); }).OnDone([this] {
        HideHint();
    });
}

void MoveToTargetHint::HideHint() {
    if (m_HintVisual) m_HintVisual->SetActive(false);
}

void MoveToTargetHint::StopHint() {
    // Goes first, or a fade still running would overwrite the alpha set next.
    StopTweens();
    SetAlpha(1);
}

void MoveToTargetHint::StopTweens() {
    // The fade is bound to this component and the slide to the visual, so both objects have to be
    // cleared.
    Tweens::Kill(GetObject());
    if (m_HintVisual) Tweens::Kill(*m_HintVisual);
}

void AnimatedMoveToTargetHint::Fields(FieldVisitor& f) {
    MoveToTargetHint::Fields(f);
    f("m_Animation", m_Animation);
    f.Operation("OnAnimationComplete", this, &AnimatedMoveToTargetHint::OnAnimationComplete);
}

void AnimatedMoveToTargetHint::MoveToTarget(Vector3, Vector3 endPosition) {
    // Moves the hint's own object, not the visual, and has no use for the start position.
    GetTransform().SetPosition(endPosition);
    FadeOut();
}

void AnimatedMoveToTargetHint::FadeOut() {
    if (!m_Animation) return;
    m_HasAnimationStarted = true;
    m_Animation->Play();
}

void AnimatedMoveToTargetHint::OnFrame() {
    if (!m_HasAnimationStarted || (m_Animation && m_Animation->IsPlaying())) return;
    // Cleared before the fade, so that one playing of the clip leads to one fade.
    m_HasAnimationStarted = false;
    MoveToTargetHint::FadeOut();
}

}  // namespace Vexly::Gameplay
