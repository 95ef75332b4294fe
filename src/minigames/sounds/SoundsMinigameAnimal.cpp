/*
 * Plays an animal's motions with their sounds, and keeps its blinking and its colour in step. The
 * public Play methods choose motion and clip and hand them to PlayAnimation, which stops the
 * blinking, stores the callback and starts a timer for the longer of the two. OnFrame advances
 * that timer unless the game is paused, and OnAnimationTimerDone resumes the blinking and runs the
 * callback.
 */
#include "minigames/sounds/SoundsMinigameAnimal.h"

#include "core/pausing/PauseManager.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay::Sounds {

using namespace Engine;

void SoundsMinigameAnimal::Fields(FieldVisitor& f) {
    f("m_BlinkEffect", m_BlinkEffect);
    f("m_AnimationTarget", m_AnimationTarget);
    f("m_AnimalVoiceSFX", m_AnimalVoiceSFX);
    f("m_ColorRampShader", m_ColorRampShader);
    f("m_ColorRampTexture", m_ColorRampTexture);
    f("m_PartsToTint", m_PartsToTint);
    f("m_CurrentColorRampHue", m_CurrentColorRampHue);
    f("m_CorrectSelectionAnimation", m_CorrectSelectionAnimation);
    f("m_IncorrectSelectionAnimation", m_IncorrectSelectionAnimation);
    f("m_OpenMouthAnimation", m_OpenMouthAnimation);
}

void SoundsMinigameAnimal::OnFrame() {
    if (Pausing::PauseManager::GetInstance().IsPaused()) return;
    // Animations write the hue straight into the field, so a difference from the last applied
    // value is the sign that the renderers need it.
    if (m_CurrentColorRampHue != m_PreviousColorRampHue) SetRampTextureHue(m_CurrentColorRampHue);
    m_AnimationTimer.Update();
}

void SoundsMinigameAnimal::SetButton(SoundsMinigameButton* button) {
    // The old button is let go first, or its taps would still be reported as this animal's. Null
    // only detaches.
    if (m_Button) m_Button->OnButtonFireAction.Remove(this, &SoundsMinigameAnimal::OnButtonFire);
    m_Button = button;
    if (m_Button) m_Button->OnButtonFireAction.AddOnce(this, &SoundsMinigameAnimal::OnButtonFire);
}

// Motions.

void SoundsMinigameAnimal::PlayOpenMouthAnimation(OnAnimationCompleteDelegate onComplete,
                                                  const Clip& userSFX) {
    // A clip of length 0 counts as none, so a recording without content gives the animal's own
    // voice.
    const bool hasSound = userSFX && userSFX->GetLength() > 0;
    PlayAnimation(m_OpenMouthAnimation, hasSound ? userSFX : m_AnimalVoiceSFX, std::move(onComplete));
}

void SoundsMinigameAnimal::PlayCorrectAnimation(OnAnimationCompleteDelegate onComplete) {
    PlayAnimation(m_CorrectSelectionAnimation, nullptr, std::move(onComplete));
}

void SoundsMinigameAnimal::PlayIncorrectAnimation(OnAnimationCompleteDelegate onComplete) {
    PlayAnimation(m_IncorrectSelectionAnimation, nullptr, std::move(onComplete));
}

void SoundsMinigameAnimal::PlayAnimation(const std::string& animationName, const Clip& clip,
                                         OnAnimationCompleteDelegate onComplete) {
    StopBlinking();
    // A call during another motion replaces that motion's callback, which then never runs.
    m_OnAnimationComplete = std::move(onComplete);
    const float soundSeconds = clip ? clip->GetLength() : 0;
    if (auto* audio = Audio::AudioManager::GetInstance(); audio && clip) audio->PlaySFX(clip);
    const float seconds = std::max(soundSeconds, Move(animationName, soundSeconds));
    m_AnimationTimer.OnDone.AddOnce(this, &SoundsMinigameAnimal::OnAnimationTimerDone);
    m_AnimationTimer.Start(seconds);
}

/// Again and again while a longer sound lasts. Tells how long the motion is.
float SoundsMinigameAnimal::Move(const std::string& animationName, float soundSeconds) {
    if (!m_AnimationTarget || animationName.empty()) return 0;
    const float length = m_AnimationTarget->GetLength(animationName);
    m_AnimationTarget->Stop();
    m_AnimationTarget->Play(animationName);
    // With a motion of 1 s and a sound of 3.5 s, end takes the values 2, 3 and 4: two repeats are
    // queued, and the motion stops at 3 s. Repeats never outlast the sound, so returning a single
    // length is enough for the caller. A length of 0 must not enter the loop, as end would not
    // grow.
    for (float end = 2 * length; length > 0 && end <= soundSeconds; end += length)
        m_AnimationTarget->Queue(animationName);
    return length;
}

void SoundsMinigameAnimal::OnAnimationTimerDone() {
    // What follows may be the animal's next motion.
    const auto onComplete = std::exchange(m_OnAnimationComplete, {});
    // Before the callback, because a motion started there stops the blinking again. The other way
    // round, the animal would blink during that motion.
    StartBlinking();
    if (onComplete) onComplete();
}

void SoundsMinigameAnimal::StartBlinking() {
    if (m_BlinkEffect) m_BlinkEffect->StartBlinking();
}

void SoundsMinigameAnimal::StopBlinking() {
    if (m_BlinkEffect) m_BlinkEffect->StopBlinking();
}

// Colours.

void SoundsMinigameAnimal::InitializeColorRamp() {
    m_InitialColorRampHue = m_CurrentColorRampHue;
    m_ColorRampRenderers.Initialize(GetObject(), GetColorRampTargets(), m_PartsToTint, m_ColorRampTexture);
    SetRampTextureHue(m_InitialColorRampHue);
}

void SoundsMinigameAnimal::SetRampTextureHue(float hue) {
    m_ColorRampRenderers.SetHue(hue);
    // Both fields take the value, so OnFrame doesn't see a change and apply it again.
    m_CurrentColorRampHue = m_PreviousColorRampHue = hue;
}

void SoundsMinigameAnimal::SetColorRampTexture(const std::shared_ptr<Texture>& texture) {
    m_ColorRampRenderers.SetTexture(texture, m_ColorRampShader);
}

}  // namespace Vexly::Gameplay::Sounds
