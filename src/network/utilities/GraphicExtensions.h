#pragma once

#include "engine/drawing/Sprite.h"

namespace Vexly::VexlyNetwork::Extensions {

/// The whole picture, one unit for each of its pixels.
inline std::shared_ptr<Engine::Sprite> SpriteFromTexture(std::shared_ptr<const Engine::Texture> texture) {
    return std::make_shared<Engine::Sprite>(std::move(texture), 1.0f);
}

}  // namespace Vexly::VexlyNetwork::Extensions
