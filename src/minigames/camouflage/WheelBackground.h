#pragma once

#include <memory>
#include <vector>

#include "game/animals/GameEnums.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

/// The disc of the wheel of colours: its sectors, and the ramp of colours for which each one stands.
class WheelBackground : public Engine::Component {
public:
    using Ramp = std::shared_ptr<Engine::Texture>;

    /// In the order of the sectors.
    std::vector<Ramp> ChosenColorRamps;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFirstFrame() override;

private:
    /// One for each sector, different ones as far as there are enough.
    void DrawRamps();

    std::vector<Engine::Ref<Sprites::VexlySprite>> m_PartsToColor;
    std::vector<Ramp> m_ColorRamps;
    /// The sectors of a fur's seasons are drawn in colour.
    eCamouflageType m_CamouflageType = eCamouflageType::Fur;
};

}  // namespace Vexly::Gameplay
