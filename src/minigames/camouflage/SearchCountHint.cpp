/*
 * Shows a hint over a place in the scene: it grows, waits, shrinks and then reports that it has
 * gone. StartHint leads through ShowHint to OnShowHintComplete, which starts m_Timer; the end of
 * the timer leads through StopHint and HideHint to OnHideHintComplete. StopHint may also be called
 * from outside, and its callback waits in m_OnHintDone until the shrinking is over.
 */
#include "minigames/camouflage/SearchCountHint.h"

#include "engine/frame/Tween.h"
#include "game/sequence/GameplayController.h"
#include "localisation_audio/audio/AudioManager.h"
#include "minigames/camouflage/CamouflageMinigameView.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Audio::AudioManager;

void SearchCountHint::Fields(FieldVisitor& f) {
    f("m_TextureContainer", m_TextureContainer);
    f("m_HintDuration", m_HintDuration);
    f("m_AnimationTime", m_AnimationTime);
    f("m_SpriteContainer", m_SpriteContainer);
    f("m_RenderTexture", m_RenderTexture);
    f("m_HintShowSFX", m_HintShowSFX);
    f("m_HintHideSFX", m_HintHideSFX);
}

void SearchCountHint::OnCreated() {
    m_Timer.SetHandlingPauseManager(true);
    m_Collider = GetObject().Get<Collider>();
}

void SearchCountHint::StartHint(Action onDone) {
    // The timer starts only in OnShowHintComplete, so the wait counts from full size: with the
    // default values 0.4 s of growing, 3 s of waiting and 0.4 s of shrinking.
    m_Timer.OnDone = [this, onDone = std::move(onDone)] { StopHint(onDone); };
    ShowHint();
}

void SearchCountHint::StopHint(Action onDone) {
    m_OnHintDone = std::move(onDone);
    HideHint();
}

void SearchCountHint::StopHintImmediately() {
    Tweens::Kill(*m_TextureContainer);
    m_Timer.Stop();
    // The callback is dropped before OnHideHintComplete could pass it on, so whoever waited for
    // the hint isn't called.
    m_OnHintDone = {};
    OnHideHintComplete();
}

void SearchCountHint::ShowHint() {
    m_HintState = eHintState::ANIMATING;
    Tweens::Kill(*m_TextureContainer);
    m_TextureContainer->GetTransform().SetLocalScale({});
    m_TextureContainer->SetActive(true);
    Tweens::Scale(*m_TextureContainer, {1, 1, 1}, m_AnimationTime).OnDone([this] { OnShowHintComplete(); });
    AudioManager::PlayEffect(m_HintShowSFX);
}

void SearchCountHint::OnShowHintComplete() {
    m_HintState = eHintState::SHOWN;
    m_Timer.Start(m_HintDuration);
}

void SearchCountHint::HideHint() {
    // The timer itself may be the caller, so only its handlers go here, and not the timer.
    m_Timer.OnDone.Clear();
    Tweens::Kill(*m_TextureContainer);
    m_TextureContainer->GetTransform().SetLocalScale({1, 1, 1});
    Tweens::Scale(*m_TextureContainer, {}, m_AnimationTime).OnDone([this] { OnHideHintComplete(); });
    AudioManager::PlayEffect(m_HintHideSFX);
}

void SearchCountHint::OnHideHintComplete() {
    m_HintState = eHintState::HIDDEN;
    m_TextureContainer->SetActive(false);
    // The field is emptied before the base gets the callback, so a new one stored during the call
    // isn't wiped. Hint is named because the override would start hiding again.
    Hint::StopHint(std::exchange(m_OnHintDone, {}));
}

void SearchCountHint::Reposition(Vector3 point) {
    GetTransform().SetPosition({point.x, point.y, GetTransform().GetPosition().z});
    RotateToQuadrant(point);
}

// Takes the signs from the point and the sizes from the current scale, so repeated calls don't
// flip the picture back. For (-3, 2) a scale of (0.5, 0.5, 1) becomes (-0.5, -0.5, 1); zero counts
// as positive.
void SearchCountHint::RotateToQuadrant(Vector3 point) {
    const float x = point.x < 0 ? -1 : 1;
    const float y = point.y < 0 ? 1 : -1;
    for (Transform* picture : {m_SpriteContainer.Get(), m_RenderTexture.Get()}) {
        const Vector3 scale = picture->GetLocalScale();
        picture->SetLocalScale({x * std::abs(scale.x), y * std::abs(scale.y), scale.z});
    }
}

bool SearchCountHint::BoundsContainsPoint(Vector2 point) const {
    // The point has no depth, so the hint's own z is used. Without a collider no point is inside.
    return m_Collider && m_Collider->GetWorldBounds().Contains({point, GetTransform().GetPosition().z});
}

void CamouflageHint::Fields(FieldVisitor& f) {
    SearchCountHint::Fields(f);
    f("m_AnimalSprite", m_AnimalSprite);
}

void CamouflageHint::ShowHint() {
    SearchCountHint::ShowHint();
    const MinigameData* data = GameplayController::GetInstance().GetCurrentMinigameData();
    if (data && m_AnimalSprite)
        m_AnimalSprite->SwitchSprite(data->Item + CamouflageMinigameView::SUFFIX_ICON);
}

}  // namespace Vexly::Gameplay
