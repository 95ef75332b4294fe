/*
 * Stages the entrance of a button in three steps: a tween carries this object to the button's
 * place, the end of the tween switches the button on, and a timer then steps through the rings
 * until the button is hidden. The flag for a shown button is set when the flight starts and not
 * when it lands, so a second request on the way changes nothing. Hiding clears the flag, which
 * lets the next request play the entrance again.
 */
#include "minigames/common/RevealNextButton.h"

#include "engine/frame/Tween.h"
#include "game/animals/CustomAudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;

void RevealNextButton::Fields(FieldVisitor& f) {
    f("m_NextButton", m_NextButton);
    f("m_ParticleSystem", m_ParticleSystem);
    f("m_BurstParticle", m_BurstParticle);
    f("m_CheckButtonAppearSFX", m_CheckButtonAppearSFX);
    f("m_PulseRings", m_PulseRings);
}

void RevealNextButton::OnFirstFrame() {
    m_RingTimer.SetHandlingPauseManager(true);
    m_RingTimer.OnDone.AddOnce(this, &RevealNextButton::RingTimerDone);
    DisableRings();
}

void RevealNextButton::OnDestroyed() {
    if (m_BurstParticle) m_BurstParticle->SetActive(false);
    if (m_ParticleSystem) m_ParticleSystem->SetActive(false);
}

void RevealNextButton::DisableRings() {
    // Back to the first ring, so that the next pulse begins by lighting from the start of the
    // list.
    m_CurrentRing = 0;
    m_RingTimer.Stop();
    for (const auto& ring : m_PulseRings) ring->SetEnabled(false);
}

void RevealNextButton::ShowNextButton(bool showNextButton, OnRevealNextButtonDone callback) {
    if (!showNextButton) {
        m_IsAlreadyShown = false;
        m_NextButton->SetActive(false);
        return DisableRings();
    }
    if (m_IsAlreadyShown) return;
    // Without a new callback, the one from an earlier call stays and is called when this flight
    // ends.
    if (callback) m_OnRevealNextButtonDone = std::move(callback);
    // The flight before left this object at the button, so each one starts again from the origin.
    GetTransform().SetPosition({});
    m_IsAlreadyShown = true;
    MoveParticleSystemToNextButtonPosition(MOVE_TO_NEXT_BUTTON_DURATION);
}

void RevealNextButton::MoveParticleSystemToNextButtonPosition(float duration) {
    // The narrator says what the button is for.
    CustomAudioManager::PlaySFXUnderVoice(m_CheckButtonAppearSFX);
    // Ends a tween that is still running, as two of them would pull the object about at once.
    Tweens::Kill(GetObject());
    Tweens::Move(GetObject(), m_NextButton->GetTransform().GetPosition(), duration)
        .SetEase(Ease::OutQuad)
        .OnDone([this] { OnMoveToNextButtonDone(); });
    if (m_ParticleSystem) m_ParticleSystem->SetActive(true);
}

void RevealNextButton::OnMoveToNextButtonDone() {
    if (m_BurstParticle) m_BurstParticle->SetActive(true);
    m_NextButton->SetActive(true);
    if (m_ParticleSystem) m_ParticleSystem->SetActive(false);
    StartPulsing();
    if (m_OnRevealNextButtonDone) m_OnRevealNextButtonDone();
}

/// The rings light up one after the other and go out in the opposite order.
void RevealNextButton::RingTimerDone() {
    const std::size_t count = m_PulseRings.size();
    // With three rings, steps 0, 1 and 2 light rings 0, 1 and 2, and steps 3, 4 and 5 put out
    // rings 2, 1 and 0. Step 6 only resets the counter and starts the long pause. Without rings
    // this branch is taken each time, so the list is never indexed.
    if (m_CurrentRing >= 2 * count) {
        m_CurrentRing = 0;
        return m_RingTimer.Start(DELAY_BETWEEN_PULSE);
    }
    const bool isLighting = m_CurrentRing < count;
    const std::size_t ring = isLighting ? m_CurrentRing : 2 * count - 1 - m_CurrentRing;
    m_PulseRings[ring]->SetEnabled(isLighting);
    ++m_CurrentRing;
    m_RingTimer.Start(RINGS_INTERVAL);
}

}  // namespace Vexly::Gameplay
