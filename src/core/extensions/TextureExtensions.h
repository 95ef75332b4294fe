#pragma once

#include "engine/drawing/Sprite.h"

namespace Vexly::Extensions {

inline namespace TextureExtensions {

/// The whole texture, around its centre, with 100 pixels to a unit.
inline std::shared_ptr<Engine::Sprite> ToSprite(std::shared_ptr<const Engine::Texture> self) {
    return std::make_shared<Engine::Sprite>(std::move(self));
}

}  // namespace TextureExtensions

}  // namespace Vexly::Extensions
