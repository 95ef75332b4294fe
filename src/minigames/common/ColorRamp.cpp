/*
 * Colours art by putting a ramp texture on its material, and derives the name of a colour from the
 * name of its ramp.
 */
#include "minigames/common/ColorRamp.h"

#include "game/animals/GameConstants.h"

namespace Vexly::Gameplay {

using GameConstants::RAMP_TEXTURE_PROPERTY_NAME;

namespace {

// Takes out the first occurrence only; a text without the word comes back unchanged.
std::string Without(std::string text, std::string_view word) {
    if (const auto place = text.find(word); place != std::string::npos) text.erase(place, word.size());
    return text;
}

}  // namespace

void ApplyColorRamp(Engine::Renderer* renderer, const std::shared_ptr<Engine::Texture>& ramp,
                    const Engine::Shader* shader) {
    const auto& material = renderer && ramp ? renderer->GetMaterial() : nullptr;
    if (!material) return;
    // The shader comes before the texture, so that the ramp goes to a material that can use it.
    // One that already has the property keeps its own shader.
    if (shader && !material->HasProperty(RAMP_TEXTURE_PROPERTY_NAME)) material->SetShader(shader);
    material->SetTexture(RAMP_TEXTURE_PROPERTY_NAME, ramp);
}

void ApplyColorRamp(Sprites::VexlySprite& sprite, const std::shared_ptr<Engine::Texture>& ramp) {
    // It gets its material with its mesh.
    sprite.GetSpriteMesh();
    ApplyColorRamp(&sprite.GetMeshRenderer(), ramp, GameConstants::GetColorRampShader());
}

std::string GetColorName(const Engine::Texture& ramp, std::string_view animalName) {
    return Without(Without(ramp.GetName(), animalName), GameConstants::RAMP_FILENAME_TAG);
}

}  // namespace Vexly::Gameplay
