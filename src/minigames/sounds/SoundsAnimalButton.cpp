/*
 * Plays a tapped animal's sound together with a motion or an open mouth, and reports when the
 * sound is over. Each request ends in PlayAnimation, which keeps the callback and starts
 * m_AnimationTimer; OnFrame advances the timer, and OnAnimationTimerDone closes the mouth and runs
 * the callback. Colours are separate: InitializeColorRamp sets up the renderers through which hue
 * and texture are changed later.
 */
#include "minigames/sounds/SoundsAnimalButton.h"

#include "core/pausing/PauseManager.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay::Sounds {

using UI::Components::UIButton;

void SoundsAnimalButton::Fields(Engine::FieldVisitor& f) {
    UIButton::Fields(f);
    f("m_AnimalVoiceSFX", m_AnimalVoiceSFX);
    f("m_ColorRampShader", m_ColorRampShader);
    f("m_ColorRampTexture", m_ColorRampTexture);
    f("m_RainbowRampTexture", m_RainbowRampTexture);
    f("m_InitialColorRampHueValue", m_InitialColorRampHueValue);
    f("m_ClosedMouth", m_ClosedMouth);
    f("m_OpenMouth", m_OpenMouth);
    f("m_PartsToTint", m_PartsToTint);
    f("m_AnimationTarget", m_AnimationTarget);
    f("m_OpenMouthAnimation", m_OpenMouthAnimation);
    f("m_CorrectSelectionAnimation", m_CorrectSelectionAnimation);
    f("m_IncorrectSelectionAnimation", m_IncorrectSelectionAnimation);
}

void SoundsAnimalButton::OnCreated() {
    UIButton::OnCreated();
    OpenMouth(false);
    m_AnimationTimer.OnDone.AddOnce(this, &SoundsAnimalButton::OnAnimationTimerDone);
}

void SoundsAnimalButton::OnFrame() {
    // During a pause the timer stands still, so the mouth stays open and the callback waits.
    if (!Pausing::PauseManager::GetInstance().IsPaused()) m_AnimationTimer.Update();
}

void SoundsAnimalButton::OnButtonFire() {
    UIButton::OnButtonFire();
    // Observers hear of the tap from the callback. A tap that PlayAnimation turns down therefore
    // notifies nobody.
    PlayFeedbackAnimation([this] { NotifyObservers({}); });
}

void SoundsAnimalButton::PlayOpenMouthAnimation(OnAnimationCompleteDelegate onComplete, const Clip& userSFX) {
    PlayAnimation(m_OpenMouthAnimation, userSFX ? userSFX : m_AnimalVoiceSFX, std::move(onComplete));
}

void SoundsAnimalButton::PlayFeedbackAnimation(OnAnimationCompleteDelegate onComplete) {
    PlayAnimation(m_IsCorrectButton ? m_CorrectSelectionAnimation : m_IncorrectSelectionAnimation,
                  m_AnimalVoiceSFX, std::move(onComplete));
}

void SoundsAnimalButton::PlayAnimation(const std::string& animationName, const Clip& clip,
                                       OnAnimationCompleteDelegate onComplete) {
    // A request that is turned down loses its onComplete; the callback of the running one stays.
    if (m_AnimationTarget && m_AnimationTarget->IsPlaying()) return;
    m_OnAnimationComplete = std::move(onComplete);
    if (auto* audio = Audio::AudioManager::GetInstance(); audio && clip) audio->PlaySFX(clip);
    if (m_AnimationTarget && !animationName.empty())
        m_AnimationTarget->Play(animationName);
    else
        OpenMouth(true);
    // The sound alone sets the time: with a clip of 1.5 s the callback is due after 1.5 s, however
    // long the motion is. Without a clip the time is 0.
    m_AnimationTimer.Start(clip ? clip->GetLength() : 0);
}

void SoundsAnimalButton::OnAnimationTimerDone() {
    OpenMouth(false);
    // The member is emptied before the call, so a callback that starts another animation can store
    // its own.
    if (const auto onComplete = std::exchange(m_OnAnimationComplete, {})) onComplete();
}

void SoundsAnimalButton::OpenMouth(bool isOpen) {
    if (m_ClosedMouth) m_ClosedMouth->SetActive(!isOpen);
    if (m_OpenMouth) m_OpenMouth->SetActive(isOpen);
}

void SoundsAnimalButton::InitializeColorRamp() {
    m_ColorRampRenderers.Initialize(GetObject(), GetColorRampTargets(), m_PartsToTint, m_ColorRampTexture);
    SetRampTextureHue(m_InitialColorRampHueValue);
}

void SoundsAnimalButton::InitializeForRecording() {
    // Without a rainbow texture the animal keeps the ramp that it has.
    if (m_RainbowRampTexture) SetColorRampTexture(m_RainbowRampTexture);
}

void SoundsAnimalButton::SetColorRampTexture(const std::shared_ptr<Engine::Texture>& texture) {
    m_ColorRampRenderers.SetTexture(texture, m_ColorRampShader);
}

}  // namespace Vexly::Gameplay::Sounds
