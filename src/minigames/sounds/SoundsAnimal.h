#pragma once

#include "minigames/common/MinigameAnimal.h"
#include "minigames/sounds/SoundsMinigameAnimal.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

/// The animals of one kind that stand beside each other. In each turn one of them makes the kind's real
/// sound.
class SoundsAnimal : public MinigameAnimal {
public:
    using Clip = SoundsMinigameAnimal::Clip;

    void Fields(Engine::FieldVisitor& f) override {
        MinigameAnimal::Fields(f);
        f("m_Animals", m_Animals);
        f("m_IncorrectSFX", m_IncorrectSFX);
        f("m_CorrectSFX", m_CorrectSFX);
    }

    /// From left to right.
    const std::vector<Engine::Ref<SoundsMinigameAnimal>>& GetAnimals() const { return m_Animals; }
    const std::vector<Clip>& GetIncorrectSFX() const { return m_IncorrectSFX; }
    const Clip& GetCorrectSFX() const { return m_CorrectSFX; }

private:
    std::vector<Engine::Ref<SoundsMinigameAnimal>> m_Animals;
    std::vector<Clip> m_IncorrectSFX;
    Clip m_CorrectSFX;
};

}  // namespace Sounds

}  // namespace Vexly::Gameplay
