#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/drawing/CameraView.h"

namespace Engine {

/// Remembers how a target looks up to the last thing that fills much of it, as skies and landscapes do, and
/// on up to the first that moves. Whatever moves doesn't have all that lies behind drawn anew in every frame.
class Backdrop {
public:
    /// Draws parts of a target whose first camera wipes all of it.
    void Draw(RenderTexture& target, const std::vector<CameraView>& views,
              const std::vector<PixelRect>& parts);

private:
    struct Look {
        std::uint64_t number;
        double since;
    };

    void Watch(const std::vector<CameraView>& views);
    std::size_t CountBehind(const RenderTexture& target, const std::vector<CameraView>& views) const;
    void Update(const RenderTexture& target, const std::vector<CameraView>& views);

    std::unordered_map<const Renderer*, Look> _looks;
    std::unique_ptr<RenderTexture> _texture;
    /// What is on the texture.
    Picture _picture;
};

}  // namespace Engine
