/*
 * Turns a brush's picture into grids of pressure, a byte for each texel, ready to be pressed onto
 * a canvas. SetBrush takes the picture and empties both caches; At picks a slot by the place and
 * has Make fill it on first use. Make works out each texel through PressureOn, which averages
 * smooth samples from PressureAt. SetBrush has to come before At, whose slots it creates.
 */
#include "toolkit/painting/BrushStamps.h"

#include <cmath>

namespace Vexly::Gameplay::Drawing {

using Engine::Vector2;

// The same texture can get new content, which shows in its version, so that is compared too.
void BrushStamps::SetBrush(std::shared_ptr<const Engine::Texture> brush, float scale) {
    std::uint64_t version = brush ? brush->GetVersion() : 0;
    if (brush == _brush && version == _brushVersion && scale == _scale) return;
    _brush = std::move(brush);
    _brushVersion = version;
    _scale = scale;
    _picture = _brush ? _brush->GetImage().WithChannels(1) : Engine::Image();
    _shifted.assign(Shifts * Shifts, {});
    _turned.assign(Turns, {});
}

// The pointer leads into the cache and holds until SetBrush takes up a different brush, version or
// scale.
const Stamp* BrushStamps::At(Vector2 place, bool isTurned) {
    if (_picture.bytes.empty() || !(_scale > 0)) return nullptr;
    if (isTurned) {
        // The sine scatters places over 0 to 1. A share of 0.5 gives turn 16, half a circle; a
        // share of exactly 1 gives 32, which the remainder brings back to 0.
        float share = std::sin(Engine::Dot(place, {12.9898f, 78.233f})) * 0.5f + 0.5f;
        int turn = static_cast<int>(share * Turns) % Turns;
        std::optional<Stamp>& stamp = _turned[static_cast<std::size_t>(turn)];
        float angle = 2 * Engine::Pi * static_cast<float>(turn) / Turns;
        if (!stamp) stamp = Make({0.5f, 0.5f}, {std::cos(angle), std::sin(angle)});
        return &*stamp;
    }
    // Floor keeps the fraction positive left of 0: -0.25 becomes 0.75 and so 1. The remainder
    // catches a tiny negative coordinate whose fraction rounds up to 1.
    auto shift = [](float coordinate) {
        return static_cast<int>((coordinate - std::floor(coordinate)) * Shifts) % Shifts;
    };
    int x = shift(place.x);
    int y = shift(place.y);
    std::optional<Stamp>& stamp = _shifted[static_cast<std::size_t>(y * Shifts + x)];
    if (!stamp) stamp = Make(Vector2(static_cast<float>(x), static_cast<float>(y)) / Shifts, {-1, 0});
    return &*stamp;
}

Vector2 BrushStamps::GetSize() const {
    return Vector2(static_cast<float>(_picture.width), static_cast<float>(_picture.height)) * _scale;
}

Stamp BrushStamps::Make(Vector2 shift, Vector2 direction) const {
    Vector2 half = GetSize() / 2;
    // Half of the upright box around the turned picture: a half size of (5, 2) after a quarter
    // turn needs (2, 5).
    Vector2 reach{std::abs(direction.x) * half.x + std::abs(direction.y) * half.y,
                  std::abs(direction.y) * half.x + std::abs(direction.x) * half.y};
    Stamp stamp;
    stamp.left = static_cast<int>(std::floor(shift.x - reach.x));
    stamp.bottom = static_cast<int>(std::floor(shift.y - reach.y));
    stamp.pressure = Engine::Image(static_cast<int>(std::ceil(shift.x + reach.x)) - stamp.left,
                                   static_cast<int>(std::ceil(shift.y + reach.y)) - stamp.bottom, 1);
    for (int y = 0; y < stamp.pressure.height; ++y) {
        for (int x = 0; x < stamp.pressure.width; ++x) {
            Vector2 texel{static_cast<float>(stamp.left + x), static_cast<float>(stamp.bottom + y)};
            *stamp.pressure.At(x, y) = PressureOn(texel - shift, direction);
        }
    }
    return stamp;
}

std::uint8_t BrushStamps::PressureOn(Vector2 texel, Vector2 direction) const {
    Vector2 size = GetSize();
    // A small stamp of a large picture takes in all of that.
    int samples = static_cast<int>(std::lround(Engine::Clamp(1 / _scale, 1, 16)));
    // At scale 0.25 a texel is the average of 4 x 4 samples that lie 0.25 apart; from scale 1 up,
    // its middle is enough.
    float step = 1.0f / static_cast<float>(samples);
    float sum = 0;
    for (int i = 0; i < samples * samples; ++i) {
        Vector2 within{static_cast<float>(i % samples) + 0.5f, static_cast<float>(i / samples) + 0.5f};
        Vector2 place = texel + within * step;
        sum += PressureAt({Engine::Dot(place, direction) / size.x + 0.5f,
                           Engine::Dot(place, {-direction.y, direction.x}) / size.y + 0.5f});
    }
    return static_cast<std::uint8_t>(sum * step * step + 0.5f);
}

float BrushStamps::PressureAt(Vector2 share) const {
    if (share.x < 0 || share.y < 0 || share.x > 1 || share.y > 1) return 0;
    // Texel centres lie at halves: with a width of 4, a share of 0.5 gives 1.5, an even mix of
    // columns 1 and 2.
    float x = share.x * static_cast<float>(_picture.width) - 0.5f;
    float y = share.y * static_cast<float>(_picture.height) - 0.5f;
    int left = static_cast<int>(std::floor(x));
    int bottom = static_cast<int>(std::floor(y));
    auto at = [&](int column, int row) {
        return static_cast<float>(
            *_picture.At(std::clamp(column, 0, _picture.width - 1), std::clamp(row, 0, _picture.height - 1)));
    };
    float right = x - static_cast<float>(left);
    return Engine::Mix(Engine::Mix(at(left, bottom), at(left + 1, bottom), right),
                       Engine::Mix(at(left, bottom + 1), at(left + 1, bottom + 1), right),
                       y - static_cast<float>(bottom));
}

}  // namespace Vexly::Gameplay::Drawing
