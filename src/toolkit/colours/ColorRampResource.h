#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/drawing/Gradient.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/SettingsAsset.h"

namespace Vexly::Colors {

/// A colour gradient as a texture for shaders.
class ColorRampResource : public Engine::SettingsAsset {
public:
    void Fields(Engine::FieldVisitor& f) override;

    const std::optional<Engine::Gradient>& GetGradient() const { return _gradient; }
    void SetGradient(std::optional<Engine::Gradient> gradient) { _gradient = std::move(gradient); }
    int GetWidth() const { return _textureWidth; }
    void SetWidth(int width) { _textureWidth = width; }
    int GetHeight() const { return _textureHeight; }
    void SetHeight(int height) { _textureHeight = height; }

    /// The same texture for the same size. Each call writes its pixels anew, so keep the result. None without
    /// a gradient or pixels.
    std::shared_ptr<Engine::Texture> GetTexture();

    /// Draws the gradient from left to right. None without either.
    static std::shared_ptr<Engine::Texture> GradientToTexture(const std::optional<Engine::Gradient>& gradient,
                                                              std::shared_ptr<Engine::Texture> texture);
    /// The gradient as one row of `width` pixels.
    static std::vector<Engine::Color> RasterizeGradient(const Engine::Gradient& gradient, int width);
    /// Repeats a row of pixels until the picture is `height` rows high.
    static std::vector<Engine::Color> ExtrudeColors(const std::vector<Engine::Color>& colors, int height);

private:
    std::optional<Engine::Gradient> _gradient;
    int _textureWidth = 256;
    int _textureHeight = 1;
    std::shared_ptr<Engine::Texture> _texture;
};

}  // namespace Vexly::Colors
