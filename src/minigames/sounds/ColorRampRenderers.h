#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/drawing/Renderer.h"
#include "game/animals/GameEnums.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

/// The parts of an animal that a ramp of colours colours, and whose hue can be turned.
class ColorRampRenderers {
public:
    /// Colours the sprites of these names on the animal and below it, inactive ones too. Without any names
    /// the scene's own list counts.
    void Initialize(const Engine::SceneObject& animal, std::span<const std::string_view> names,
                    const std::vector<std::string>& partsToTint,
                    const std::shared_ptr<Engine::Texture>& ramp);

    void SetTexture(const std::shared_ptr<Engine::Texture>& ramp, const Engine::Shader* shader);
    /// A full round is 1.
    void SetHue(float hue);

    const std::vector<Engine::Ref<Engine::Renderer>>& Get() const { return m_Renderers; }

private:
    std::vector<Engine::Ref<Engine::Renderer>> m_Renderers;
};

/// What is coloured of each kind of animal; nothing for other animals.
std::span<const std::string_view> GetColorRampTargets(eAnimal animal);

}  // namespace Sounds

}  // namespace Vexly::Gameplay
