#pragma once

#include "game/animals/GameConstants.h"
#include "minigames/coloring/CrayonTray.h"
#include "minigames/common/MinigameAnimal.h"

namespace Vexly::Gameplay {

inline namespace Coloring {

/// The parts that are coloured together, by the names of their sprites.
struct ColoringCanvasGroupDefinition {
    std::vector<std::string> m_CanvasIds;

    void Fields(Engine::FieldVisitor& f) { f("m_CanvasIds", m_CanvasIds); }
};

/// An animal to colour.
class ColoringAnimal : public MinigameAnimal {
public:
    void Fields(Engine::FieldVisitor& f) override {
        MinigameAnimal::Fields(f);
        f("m_CanvasTargets", m_CanvasTargets);
        f("m_OutlineColor", m_OutlineColor);
        f("m_ScrollData", m_ScrollData);
        f("m_IsAnimated", m_IsAnimated);
        f("m_CanvasGroups", m_CanvasGroups);
    }

    /// Names of the sprites that can be painted.
    const std::vector<std::string>& GetCanvasTargets() const { return m_CanvasTargets; }
    Engine::Color GetOutlineColor() const { return m_OutlineColor; }
    /// The crayons that go with this animal.
    ColoringScrollData* GetScrollData() const { return m_ScrollData.Get(); }
    /// Its parts move, so that only the size of their paper counts and not where they are seen.
    bool IsAnimated() const { return m_IsAnimated; }
    const std::vector<ColoringCanvasGroupDefinition>& GetCanvasGroups() const { return m_CanvasGroups; }
    void SetCanvasGroups(std::vector<ColoringCanvasGroupDefinition> groups) {
        m_CanvasGroups = std::move(groups);
    }

private:
    std::vector<std::string> m_CanvasTargets;
    Engine::Color m_OutlineColor = Engine::Color(GameConstants::BorderBlue);
    Engine::Ref<ColoringScrollData> m_ScrollData;
    bool m_IsAnimated = false;
    std::vector<ColoringCanvasGroupDefinition> m_CanvasGroups;
};

}  // namespace Coloring

}  // namespace Vexly::Gameplay
