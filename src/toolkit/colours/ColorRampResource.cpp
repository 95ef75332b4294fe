/*
 * Draws a gradient into a texture by sampling it into one row of pixels and repeating that row for
 * the full height. GetTexture keeps its texture between calls and redraws it, while
 * GradientToTexture writes into whichever texture it is given.
 */
#include "toolkit/colours/ColorRampResource.h"

#include <algorithm>
#include <cmath>

namespace Vexly::Colors {

void ColorRampResource::Fields(Engine::FieldVisitor& f) {
    f("_gradient", _gradient);
    f("_textureWidth", _textureWidth);
    f("_textureHeight", _textureHeight);
}

std::shared_ptr<Engine::Texture> ColorRampResource::GetTexture() {
    if (!_gradient || _textureWidth < 1 || _textureHeight < 1) return nullptr;
    // At an unchanged size, those who hold the earlier result see the new pixels too. After a
    // change of size they keep the old texture, which is no longer updated.
    if (!_texture || _texture->GetWidth() != _textureWidth || _texture->GetHeight() != _textureHeight)
        _texture = std::make_shared<Engine::Texture>(_textureWidth, _textureHeight);
    return GradientToTexture(_gradient, _texture);
}

std::shared_ptr<Engine::Texture> ColorRampResource::GradientToTexture(
    const std::optional<Engine::Gradient>& gradient, std::shared_ptr<Engine::Texture> texture) {
    if (!gradient || !texture) return nullptr;
    const auto colors =
        ExtrudeColors(RasterizeGradient(*gradient, texture->GetWidth()), texture->GetHeight());
    texture->SetPixels(std::vector<Engine::Color32>(colors.begin(), colors.end()));
    return texture;
}

std::vector<Engine::Color> ColorRampResource::ExtrudeColors(const std::vector<Engine::Color>& colors,
                                                            int height) {
    std::vector<Engine::Color> rows;
    for (int y = 0; y < height; ++y) rows.insert(rows.end(), colors.begin(), colors.end());
    return rows;
}

std::vector<Engine::Color> ColorRampResource::RasterizeGradient(const Engine::Gradient& gradient, int width) {
    std::vector<Engine::Color> row(static_cast<std::size_t>(width), Engine::Color::Clear);
    // Needs a width of at least 1, which GetTexture makes sure of.
    const float step = 1 / static_cast<float>(width);
    for (float place = 0; place < 1; place += step) {
        // Sums of step can drift slightly, so the pixel is rounded rather than cut off, and the
        // limit below keeps it inside the row. A width of 4 samples at 0, 0.25, 0.5 and 0.75 for
        // pixels 0 to 3; the gradient's very end isn't sampled.
        long pixel = std::lrint(place * static_cast<float>(width));
        row[static_cast<std::size_t>(std::min(pixel, width - 1L))] = gradient.Evaluate(place);
    }
    return row;
}

}  // namespace Vexly::Colors
