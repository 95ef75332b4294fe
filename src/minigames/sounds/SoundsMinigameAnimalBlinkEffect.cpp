/*
 * Closes and opens an animal's eyes at random intervals by swapping the alpha of two sprites.
 * StartBlinking waits on m_StartTimer for the first blink; from then on m_BlinkTimer alternates
 * between the closed phase and the wait, and m_IsMidBlink tells which of them is running.
 */
#include "minigames/sounds/SoundsMinigameAnimalBlinkEffect.h"

#include "engine/base/Random.h"

namespace Vexly::Gameplay::Sounds {

using Engine::Random::Range;

void SoundsMinigameAnimalBlinkEffect::Fields(Engine::FieldVisitor& f) {
    f("m_BlinkSprite", m_BlinkSprite);
    f("m_EyesSprite", m_EyesSprite);
    f("m_BlinkDuration", m_BlinkDuration);
    f("m_BlinkInterval", m_BlinkInterval);
}

void SoundsMinigameAnimalBlinkEffect::OnCreated() {
    m_BlinkTimer.SetHandlingPauseManager(true);
    m_StartTimer.SetHandlingPauseManager(true);
    m_BlinkTimer.OnDone.AddOnce(this, &SoundsMinigameAnimalBlinkEffect::OnBlinkTimerDone);
    m_StartTimer.OnDone.AddOnce(this, &SoundsMinigameAnimalBlinkEffect::Blink);
}

void SoundsMinigameAnimalBlinkEffect::OnFrame() {
    m_BlinkTimer.Update();
    m_StartTimer.Update();
}

void SoundsMinigameAnimalBlinkEffect::OnAfterFrame() {
    if (m_IsMidBlink && m_BlinkSprite) m_BlinkSprite->SetAlpha(MAX_ALPHA);
}

void SoundsMinigameAnimalBlinkEffect::StartBlinking() {
    StopBlinking();
    // The first wait may be anything up to the whole interval, so animals started together don't
    // blink in unison.
    m_StartTimer.Start(Range(0.0f, m_BlinkInterval));
}

void SoundsMinigameAnimalBlinkEffect::StopBlinking() {
    StopTimers();
    // The stop may come in the middle of a blink. StopTimers alone would leave the eyes closed.
    SetEyesOpen(true);
}

void SoundsMinigameAnimalBlinkEffect::StopTimers() {
    m_BlinkTimer.Stop();
    m_StartTimer.Stop();
    m_IsMidBlink = false;
}

void SoundsMinigameAnimalBlinkEffect::Blink() {
    SetEyesOpen(false);
    m_IsMidBlink = true;
    m_BlinkTimer.Start(m_BlinkDuration);
}

/// At the end of a blink the same timer waits for the next one.
void SoundsMinigameAnimalBlinkEffect::OnBlinkTimerDone() {
    if (!m_IsMidBlink) return Blink();
    m_IsMidBlink = false;
    SetEyesOpen(true);
    // With the default values the eyes are closed for 0.1 s and then open for 5 to 10 s.
    m_BlinkTimer.Start(Range(m_BlinkInterval / 2, m_BlinkInterval));
}

void SoundsMinigameAnimalBlinkEffect::SetEyesOpen(bool areOpen) {
    // Both sprites are needed, since changing just one could leave the animal without eyes.
    if (!m_BlinkSprite || !m_EyesSprite) return;
    m_BlinkSprite->SetAlpha(areOpen ? MIN_ALPHA : MAX_ALPHA);
    m_EyesSprite->SetAlpha(areOpen ? MAX_ALPHA : MIN_ALPHA);
}

}  // namespace Vexly::Gameplay::Sounds
