#pragma once

#include <memory>

#include "engine/drawing/Texture.h"

namespace Vexly::VexlyNetwork::Hub::Button::Textures {

/// Makes a new picture of another one.
class ITexture2DProcessor {
public:
    virtual ~ITexture2DProcessor() = default;
    virtual std::unique_ptr<Engine::Texture> Process(const Engine::Texture* texture) const = 0;
};

/// Shows a picture in another size. Meant for small ones, such as icons.
class BicubicTexture2DProcessor : public ITexture2DProcessor {
public:
    /// In pixels.
    Engine::Vector2 Size;

    std::unique_ptr<Engine::Texture> Process(const Engine::Texture* texture) const override {
        return SampleBicubic(texture, Size);
    }
    /// Half of each pixel is the nearest one, half a smooth curve through its neighbours. No texture is an
    /// ArgumentNullError, and a size without pixels an ArgumentError.
    static std::unique_ptr<Engine::Texture> SampleBicubic(const Engine::Texture* texture,
                                                          Engine::Vector2 size);
};

}  // namespace Vexly::VexlyNetwork::Hub::Button::Textures

namespace Vexly::CrossPromo::Textures {

using VexlyNetwork::Hub::Button::Textures::BicubicTexture2DProcessor;
using VexlyNetwork::Hub::Button::Textures::ITexture2DProcessor;

}  // namespace Vexly::CrossPromo::Textures
