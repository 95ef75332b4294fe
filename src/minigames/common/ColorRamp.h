#pragma once

#include <memory>

#include "engine/drawing/Renderer.h"
#include "toolkit/sprites/VexlySprite.h"

namespace Vexly::Gameplay {

/// Grey art takes its colours from the ramp, with this shader unless it has one that can do that. Without a
/// renderer or a ramp nothing changes.
void ApplyColorRamp(Engine::Renderer* renderer, const std::shared_ptr<Engine::Texture>& ramp,
                    const Engine::Shader* shader);
/// Also a sprite that was never active.
void ApplyColorRamp(Sprites::VexlySprite& sprite, const std::shared_ptr<Engine::Texture>& ramp);

/// For telemetry: the owl's "OwlGreenRamp" is "Green".
std::string GetColorName(const Engine::Texture& ramp, std::string_view animalName);

}  // namespace Vexly::Gameplay
