#pragma once

#include "minigames/common/MinigameAnimal.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

/// An animal drawn in grey, whose fur or skin takes its colours from a ramp.
class CamouflageSelectionAnimal : public MinigameAnimal {
public:
    using Ramp = std::shared_ptr<Engine::Texture>;

    void Fields(Engine::FieldVisitor& f) override;

    eCamouflageType GetCamouflageType() const { return m_CamouflageType; }
    void SetColorRamp(const Ramp& ramp);
    /// Its colours before any choice.
    void InitColorRamp() { SetColorRamp(m_DefaultColorRamp); }

private:
    std::vector<Engine::Ref<Sprites::VexlySprite>> m_RenderersToTint;
    eCamouflageType m_CamouflageType = eCamouflageType::Fur;
    Ramp m_DefaultColorRamp;
};

}  // namespace Vexly::Gameplay
