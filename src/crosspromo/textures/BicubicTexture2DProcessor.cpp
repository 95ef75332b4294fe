/*
 * Resizes a picture by working out each new pixel twice, as the nearest old pixel and as a smooth
 * blend, and averaging the two. SampleBicubic walks over the new picture. For each row and column
 * Taps finds two reading places and their weights, and SampleSmooth adds up the four bilinear
 * reads. Places are shares of a side, so they apply to the old picture and the new one alike.
 */
#include "crosspromo/textures/BicubicTexture2DProcessor.h"

#include <cmath>

#include "engine/base/Errors.h"

namespace Vexly::VexlyNetwork::Hub::Button::Textures {

using Engine::Color;
using Engine::Texture;
using Engine::Vector2;

namespace {

/// Two places along one side of the picture, and how much each of them counts.
struct Taps {
    float places[2];
    float weights[2];

    /// Of a Catmull-Rom curve. `size` is that of the new picture, and the places are shares of it.
    Taps(float position, float size) {
        // The last pixel centre at or before the position. For position 2 it is 1.5 and f is 0.5.
        // The four weights are then -0.0625, 0.5625, 0.5625 and -0.0625, each pair adds up to 0.5,
        // and the places are 1.625 / size and 2.375 / size.
        const float centre = std::floor(position - 0.5f) + 0.5f;
        const float f = position - centre;
        const float f2 = f * f;
        const float f3 = f * f2;
        const float w0 = f2 - 0.5f * (f3 + f);
        const float w1 = 1.5f * f3 - 2.5f * f2 + 1;
        const float w3 = 0.5f * (f3 - f2);
        // Taken as the remainder, so that the weights add up to 1 and an evenly coloured area
        // keeps its colour.
        const float w2 = 1 - w0 - w1 - w3;
        weights[0] = w0 + w1;
        weights[1] = w2 + w3;
        places[0] = (centre - 1 + w1 / weights[0]) / size;
        places[1] = (centre + 1 + w3 / weights[1]) / size;
    }
};

/// Between the centres of the four nearest pixels. The place is a share of the picture's size.
Color SampleBilinear(const Texture& texture, float u, float v) {
    const float x = u * static_cast<float>(texture.GetWidth()) - 0.5f;
    const float y = v * static_cast<float>(texture.GetHeight()) - 0.5f;
    // A cast alone would turn -0.5 into 0. At u = 0, left is -1 and the share is 0.5, so GetPixel
    // is also asked for places just outside the picture.
    const int left = static_cast<int>(std::floor(x));
    const int bottom = static_cast<int>(std::floor(y));
    auto mix = [](Color a, Color b, float share) { return a + (b - a) * share; };
    auto row = [&](int height) {
        return mix(Color(texture.GetPixel(left, height)), Color(texture.GetPixel(left + 1, height)),
                   x - static_cast<float>(left));
    };
    return mix(row(bottom), row(bottom + 1), y - static_cast<float>(bottom));
}

Color SampleSmooth(const Texture& texture, const Taps& columns, const Taps& rows) {
    // A default Color has alpha 1, which would be added to the sum.
    Color color = Color::Clear;
    for (int row : {0, 1}) {
        for (int column : {0, 1})
            color = color + SampleBilinear(texture, columns.places[column], rows.places[row]) *
                                (rows.weights[row] * columns.weights[column]);
    }
    return color;
}

}  // namespace

std::unique_ptr<Texture> BicubicTexture2DProcessor::SampleBicubic(const Texture* texture, Vector2 size) {
    if (!texture) throw Engine::ArgumentNullError("texture");
    const int width = static_cast<int>(size.x);
    const int height = static_cast<int>(size.y);
    // Tested after the cast, which cuts fractions off: a side of 0.5 has become 0 and is refused.
    if (width <= 0 || height <= 0) throw Engine::ArgumentError("A texture has at least one pixel");
    auto result = std::make_unique<Texture>(width, height);
    for (int y = 0; y < height; ++y) {
        const float v = static_cast<float>(y) / static_cast<float>(height);
        const Taps rows(v * size.y, size.y);
        for (int x = 0; x < width; ++x) {
            const float u = static_cast<float>(x) / static_cast<float>(width);
            const Taps columns(u * size.x, size.x);
            const Color smooth = SampleSmooth(*texture, columns, rows);
            // u and v stay below 1, so the indices stay inside the old picture: from 8 columns to
            // 4, x = 3 reads column 6.
            const Color nearest(
                texture->GetPixel(static_cast<int>(u * static_cast<float>(texture->GetWidth())),
                                  static_cast<int>(v * static_cast<float>(texture->GetHeight()))));
            result->SetPixel(x, y, Engine::Color32(nearest + (smooth - nearest) * 0.5f));
        }
    }
    return result;
}

}  // namespace Vexly::VexlyNetwork::Hub::Button::Textures
