/*
 * Builds one icon for each wished colour up front and reveals them one at a time. ShowNextIcon and
 * OnColorFound share m_CurrentIconIndex: the first shows the icon at that index, the second ticks
 * it and moves on. They must therefore take turns, and past the last icon neither touches one.
 */
#include "minigames/feeding/FeedingTray.h"

#include "game/hints/PulseHint.h"
#include "game/menu/GenericFunctions.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::Gameplay {

using namespace Engine;

void FeedingTray::Fields(FieldVisitor& f) {
    f("m_FoodAnchors", m_FoodAnchors);
    f("m_Checkmarks", m_Checkmarks);
    f("m_ParticleSystems", m_ParticleSystems);
    f("m_OnColorFoundSFX", m_OnColorFoundSFX);
    f("m_BackgroundContainer", m_BackgroundContainer);
}

void FeedingTray::Init(const SceneObject& foodObjectTemplate, const std::vector<Food::Ramp>& goalColorRamps) {
    // Stops at the shorter list: three colours and four anchors make three icons. Check marks and
    // particles use the same index, so they must reach as far.
    for (std::size_t i = 0; i < goalColorRamps.size() && i < m_FoodAnchors.size(); ++i) {
        SceneObject& icon = MakeIcon(foodObjectTemplate, *m_FoodAnchors[i], goalColorRamps[i]);
        m_Checkmarks[i]->SetActive(false);
        m_ParticleSystems[i]->GetObject().SetActive(false);
        m_Icons.push_back({icon, m_Checkmarks[i]});
    }
    m_BackgroundContainer->SetActive(false);
}

SceneObject& FeedingTray::MakeIcon(const SceneObject& foodObjectTemplate, SceneObject& anchor,
                                   const Food::Ramp& color) const {
    const Transform& place = anchor.GetTransform();
    SceneObject& icon = Instantiate(foodObjectTemplate, place.GetPosition(), place.GetRotation());
    icon.SetParent(&anchor);
    // Set after the parent, so the icon takes its size from the anchor and not from the template.
    icon.GetTransform().SetLocalScale({1, 1, 1});
    icon.SetActive(true);
    auto& food = *icon.Get<Food>();
    food.SetColorRamp(color);
    // Food hides this outline in its OnCreated, so it has to be turned on here for icons.
    food.SetShowTrayIconOutline(true);
    // The icon must not catch taps that are meant for insects behind it.
    food.SetEnabled(false);
    icon.SetActive(false);
    GenericFunctions::ChangeLayersRecursively(icon, "UI");
    icon.Add<PulseHint>().SetPulse(0.5f, 1, 1, 0);
    return icon;
}

void FeedingTray::ShowNextIcon() {
    m_BackgroundContainer->SetActive(true);
    if (m_CurrentIconIndex < m_Icons.size()) m_Icons[m_CurrentIconIndex].m_Food->SetActive(true);
}

void FeedingTray::OnColorFound() {
    if (m_CurrentIconIndex >= m_Icons.size()) return;
    Audio::AudioManager::PlayEffect(m_OnColorFoundSFX);
    // The hint sits on the icon, which MakeIcon put below the anchor.
    if (auto* hint = m_FoodAnchors[m_CurrentIconIndex]->GetBelow<PulseHint>())
        hint->StartPulsing(false, false, false);
    m_Icons[m_CurrentIconIndex].m_Checkmark->SetActive(true);
    ParticleSystem& particles = *m_ParticleSystems[m_CurrentIconIndex];
    particles.GetObject().SetActive(true);
    particles.Play();
    // Moves on last, as the check mark and the particles above belong to the colour just found.
    ++m_CurrentIconIndex;
}

}  // namespace Vexly::Gameplay
