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
        ColorSectors();
}

void WheelBackground::ColorSectors() {
    std::vector<Ramp> unused;
    for (const auto& sector : m_PartsToColor) {
        if (unused.empty()) unused = m_ColorRamps;
        if (unused.empty()) return;
        const auto ramp = unused.begin() + static_cast<std::ptrdiff_t>(Engine::Random::Index(unused.size()));
        ApplyColorRamp(&sector->GetMeshRenderer(), *ramp, GameConstants::GetColorRampShader());
        ChosenColorRamps.push_back(*ramp);
        unused.erase(ramp);
    }
}

}  // namespace Vexly::Gameplay
