/*
 * Lays a colour ramp over the listed parts of an animal, all with the same shader. Parts that
 * aren't in m_RenderersToTint keep their look, and m_DefaultColorRamp gives the colours to begin
 * with.
 */
#include "minigames/camouflage/CamouflageSelectionAnimal.h"

#include "game/animals/GameConstants.h"
#include "minigames/common/ColorRamp.h"

namespace Vexly::Gameplay {

void CamouflageSelectionAnimal::Fields(Engine::FieldVisitor& f) {
    MinigameAnimal::Fields(f);
    f("m_RenderersToTint", m_RenderersToTint);
    f("m_CamouflageType", m_CamouflageType);
    f("m_DefaultColorRamp", m_DefaultColorRamp);
}

void CamouflageSelectionAnimal::SetColorRamp(const Ramp& ramp) {
    for (const auto& part : m_RenderersToTint)
        ApplyColorRamp(&part->GetMeshRenderer(), ramp, GameConstants::GetColorRampShader());
}

}  // namespace Vexly::Gameplay
