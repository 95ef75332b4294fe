#pragma once

#include "engine/drawing/Renderer.h"

namespace Vexly::Gameplay::Drawing::DrawingHelper {

/// Which texel of a texture a place in the world falls on, or the nearest one; the depth of the place doesn't
/// count. The renderer shows the texture on a square of size 1 around its origin.
Engine::Vector2 WorldPositionToTexturePosition(Engine::Vector3 worldPosition, bool& isInsideTexture,
                                               Engine::Vector2 textureSize, Engine::Vector2 textureScale,
                                               const Engine::Renderer& renderer);

}  // namespace Vexly::Gameplay::Drawing::DrawingHelper
