#pragma once

#include <memory>
#include <vector>

#include "engine/drawing/CameraView.h"

namespace Engine {

/// Remembers how a target looks up to the last thing that fills much of it, as skies and landscapes do. Whatever
/// moves in front of them doesn't have all their layers drawn anew in every frame.
class Backdrop {
public:
    /// Draws parts of a target whose first camera wipes all of it.
    void Draw(RenderTexture& target, const std::vector<CameraView>& views,
              const std::vector<PixelRect>& parts);

private:
    void Update(const RenderTexture& target, const std::vector<CameraView>& views);

    std::unique_ptr<RenderTexture> _texture;
    /// What is on the texture.
    Picture _picture;
};

}  // namespace Engine
