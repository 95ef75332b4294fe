/*
 * Finds the texel under a place in the world by taking the place into the renderer's own space and
 * scaling its unit square up to the texture.
 */
#include "toolkit/painting/DrawingHelper.h"

#include <cmath>

namespace Vexly::Gameplay::Drawing {

Engine::Vector2 DrawingHelper::WorldPositionToTexturePosition(Engine::Vector3 worldPosition,
                                                              bool& isInsideTexture,
                                                              Engine::Vector2 textureSize,
                                                              Engine::Vector2 textureScale,
                                                              const Engine::Renderer& renderer) {
    Engine::Bounds bounds = renderer.GetBounds();
    // With the depth of the bounds' middle, Contains decides by x and y alone.
    Engine::Vector3 place(worldPosition.XY(), bounds.Center().z);
    isInsideTexture = bounds.Contains(place);
    Engine::Vector3 local = renderer.GetWorldToLocal().Point(place);
    // Local x 0.1 on 512 texels at scale 1 gives 0.6 * 512 = 307.2, so 307.
    return {std::floor(Engine::Clamp01(local.x + 0.5f) * textureSize.x * textureScale.x),
            std::floor(Engine::Clamp01(local.y + 0.5f) * textureSize.y * textureScale.y)};
}

}  // namespace Vexly::Gameplay::Drawing
