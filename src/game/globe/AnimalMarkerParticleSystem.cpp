/*
 * Plays the sparks, and the rainbow if it is asked for, apart from their parents, and puts them
 * back when the time is up. Play starts the timer that OnFrame moves on, and its end leads to
 * OnParticlesDone.
 */
#include "game/globe/AnimalMarkerParticleSystem.h"

namespace Vexly::Gameplay {

using namespace Engine;

void AnimalMarkerParticleSystem::Fields(FieldVisitor& f) {
    f("m_RainbowAnim", m_RainbowAnim);
    f("m_ParticleSystems", m_ParticleSystems);
}

void AnimalMarkerParticleSystem::OnCreated() {
    m_InitialParent = GetObject().GetParent();
    m_ParticlesTimer.OnDone.Add([this] { OnParticlesDone(); });
    if (m_RainbowAnim) m_RainbowAnim->GetObject().SetActive(false);
}

void AnimalMarkerParticleSystem::Play(Action onDone, bool showRainbow) {
    GetObject().SetParent(nullptr);
    GetTransform().SetLocalScale({1, 1, 1});
    if (m_RainbowAnim && showRainbow) {
        SceneObject& rainbow = m_RainbowAnim->GetObject();
        rainbow.SetParent(nullptr);
        // With no parent left, these angles count in the world, however the marker is turned.
        rainbow.GetTransform().SetEuler({});
        rainbow.SetActive(true);
        m_RainbowAnim->Play();
    }
    for (const auto& particles : m_ParticleSystems) {
        if (particles) particles->Play();
    }
    m_OnDone = std::move(onDone);
    m_ParticlesTimer.Start(PAYOFF_DURATION);
}

void AnimalMarkerParticleSystem::OnParticlesDone() {
    // The member is emptied before the call, so each callback runs at most once.
    if (Action onDone = std::exchange(m_OnDone, {})) onDone();
    GetObject().SetParent(m_InitialParent.Get());
    if (!m_RainbowAnim) return;
    m_RainbowAnim->GetObject().SetParent(&GetObject());
    m_RainbowAnim->GetObject().SetActive(false);
}

}  // namespace Vexly::Gameplay
