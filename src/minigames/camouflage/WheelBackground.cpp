/*
 * Picks colour ramps for the sectors of a wheel and puts them on the sprites of the sectors; for
 * Fur it takes the ramps in their given order and leaves the sprites alone.
 */
#include "minigames/camouflage/WheelBackground.h"

#include "engine/base/Random.h"
#include "game/animals/GameConstants.h"
#include "minigames/common/ColorRamp.h"

namespace Vexly::Gameplay {

void WheelBackground::Fields(Engine::FieldVisitor& f) {
    f("m_PartsToColor", m_PartsToColor);
    f("m_ColorRamps", m_ColorRamps);
    f("m_CamouflageType", m_CamouflageType);
}

void WheelBackground::OnCreated() {
    if (m_CamouflageType == eCamouflageType::Fur)
        ChosenColorRamps = m_ColorRamps;
    else
        DrawRamps();
}

void WheelBackground::DrawRamps() {
    std::vector<Ramp> unused;
    while (!m_ColorRamps.empty() && ChosenColorRamps.size() < m_PartsToColor.size()) {
        // Refilled only when it has run empty: with 3 ramps and 5 parts, the first three draws use
        // each entry once, and the last two take two different entries.
        if (unused.empty()) unused = m_ColorRamps;
        const auto ramp = unused.begin() + static_cast<std::ptrdiff_t>(Engine::Random::Index(unused.size()));
        ChosenColorRamps.push_back(*ramp);
        unused.erase(ramp);
    }
}

/// By now the sprites have the materials that take the ramps.
void WheelBackground::OnFirstFrame() {
    if (m_CamouflageType == eCamouflageType::Fur) return;
    // DrawRamps stops at the number of parts, so each index is valid for both lists. Without ramps
    // nothing is applied.
    for (std::size_t i = 0; i < ChosenColorRamps.size(); ++i)
        ApplyColorRamp(&m_PartsToColor[i]->GetMeshRenderer(), ChosenColorRamps[i],
                       GameConstants::GetColorRampShader());
}

}  // namespace Vexly::Gameplay
