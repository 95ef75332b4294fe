/*
 * Blends ink into a canvas so that overlapping stamps of one ink don't build up. The layer keeps
 * the picture from before the ink and the strongest pressure on each texel, and works out touched
 * texels anew from these two. Take sets ink and ground, Press collects pressure, and Show blends
 * what was pressed since the last Show; they are called in that order. The canvas's version tells
 * whether it was changed elsewhere in between.
 */
#include "toolkit/painting/PaintLayer.h"

#include <array>
#include <bit>
#include <cmath>
#include <cstring>
#include <utility>

namespace Vexly::Gameplay::Drawing {

namespace {

using Engine::Color32;
using Engine::Image;
using Engine::PixelRect;

std::size_t BytesIn(const Image& image, int pixels) {
    return static_cast<std::size_t>(pixels) * static_cast<std::size_t>(image.channels);
}

/// How much of a texel the ink covers: a light touch reaches only the paper's peaks, full pressure
/// everything.
constexpr std::uint32_t Cover(int pressure, int height) {
    // Pressure 85 covers nothing up to height 127, 145 at height 200 and everything at 255.
    // Pressure 0 gives 0 at every height, so untouched texels within a row keep their ground.
    int thinner = (255 - height) * (255 - pressure) / 256;
    return static_cast<std::uint32_t>(std::clamp(3 * pressure + 2 * height - 2 * 255, 0, 255 - thinner));
}

/// Exact for everything that is made of two bytes. In 16 bits, so that many fit into one instruction.
constexpr std::uint16_t Share(std::uint8_t value, std::uint8_t share) {
    // Divides by 255 and rounds, without a division: 200 and 128 give 100. Even 255 * 255 stays
    // below 65536 in both steps.
    auto rounded = static_cast<std::uint16_t>(value * share + 128);
    return static_cast<std::uint16_t>(rounded + (rounded >> 8)) >> 8;
}

/// For a piece of a row, a byte for each channel of a texel.
struct Strip {
    using Channels = std::array<std::uint32_t, Paper::Size>;

    // The inks are premultiplied colours; the other two repeat a single byte over four channels,
    // so that Blend can treat all bytes alike.
    Channels inks;
    Channels opacities;
    Channels covers;
};

constexpr std::uint32_t ForAllChannels(std::uint32_t byte) {
    return byte * 0x01010101u;
}

// The following loops are this plain so that the compiler works on many texels at once.

void Draw(const Ink& ink, const std::uint8_t* pressure, const std::uint8_t* heights, int count,
          Strip& strip) {
    constexpr int rim = 140;
    constexpr int spark = 235;
    const auto base = std::bit_cast<std::uint32_t>(ink.base);
    const auto highlight = std::bit_cast<std::uint32_t>(ink.highlight);
    const auto outline = std::bit_cast<std::uint32_t>(ink.outline);
    for (std::size_t i = 0; i < static_cast<std::size_t>(count); ++i) {
        // The rim goes first: pressure 139 is outline even on a peak, while 140 is highlight above
        // height 235 and base otherwise. The shift below takes the highest byte as the opacity, so
        // alpha has to be the last byte in memory on a little-endian processor.
        std::uint32_t color = pressure[i] < rim ? outline : heights[i] > spark ? highlight : base;
        strip.inks[i] = color;
        strip.opacities[i] = ForAllChannels(color >> 24);
        strip.covers[i] = ForAllChannels(Cover(pressure[i], heights[i]));
    }
}

/// A rubber leaves nothing in the paper's valleys, either.
void Rub(const Ink& ink, const std::uint8_t* pressure, int count, Strip& strip) {
    for (std::size_t i = 0; i < static_cast<std::size_t>(count); ++i) {
        strip.inks[i] = 0;
        strip.opacities[i] = ForAllChannels(ink.base.a);
        strip.covers[i] = ForAllChannels(static_cast<std::uint32_t>(std::min(2 * pressure[i], 255)));
    }
}

// Opaque ink of 100 at cover 128 over a ground of 200 gives 50 + 100 = 150. The sum fits into a
// byte as long as no channel of the ink exceeds its opacity, which premultiplying ensures.
void Blend(const std::uint8_t* below, const Strip& strip, int count, std::uint8_t* result) {
    auto bytes = [](const Strip::Channels& channels) {
        return reinterpret_cast<const std::uint8_t*>(channels.data());
    };
    const std::uint8_t* ink = bytes(strip.inks);
    const std::uint8_t* opacity = bytes(strip.opacities);
    const std::uint8_t* cover = bytes(strip.covers);
    for (int i = 0; i < 4 * count; ++i) {
        auto seen = static_cast<std::uint8_t>(255 - Share(opacity[i], cover[i]));
        result[i] = static_cast<std::uint8_t>(Share(ink[i], cover[i]) + Share(below[i], seen));
    }
}

}  // namespace

void PaintLayer::Take(const Ink& ink, const Engine::Texture& canvas) {
    bool isSameCanvas = canvas.GetVersion() == _shownVersion;
    // The pressure stays for the same ink on an unchanged canvas, so a new line crosses earlier
    // ones without darkening them.
    if (isSameCanvas && ink == _ink) return;
    _ink = ink;
    const Image& picture = canvas.GetImage();
    if (!isSameCanvas) {
        _below = picture;
        _pressure = Image(picture.width, picture.height, 1);
        _unshownRows.assign(static_cast<std::size_t>(picture.height), {});
    } else if (!_covered.IsEmpty()) {
        // Under new ink, what is shown becomes the ground. Outside the covered part the two are
        // equal already, so the rest needs no copy.
        for (int y = _covered.bottom; y < _covered.top; ++y) {
            std::memcpy(_below.At(_covered.left, y), picture.At(_covered.left, y),
                        BytesIn(_below, _covered.Width()));
            std::memset(_pressure.At(_covered.left, y), 0, BytesIn(_pressure, _covered.Width()));
        }
    }
    _covered = {};
    _shownVersion = canvas.GetVersion();
}

void PaintLayer::Press(const Stamp& stamp, Engine::Vector2 place) {
    int left = static_cast<int>(std::floor(place.x)) + stamp.left;
    int bottom = static_cast<int>(std::floor(place.y)) + stamp.bottom;
    PixelRect part =
        PixelRect{left, bottom, left + stamp.pressure.width, bottom + stamp.pressure.height}.Inside(
            {0, 0, _pressure.width, _pressure.height});
    if (part.IsEmpty()) return;
    for (int y = part.bottom; y < part.top; ++y) {
        std::uint8_t* pressed = _pressure.At(part.left, y);
        // Skips what the canvas's edge cuts off: a stamp that begins at column -3 is read from its
        // column 3.
        const std::uint8_t* brush = stamp.pressure.At(part.left - left, y - bottom);
        for (int i = 0; i < part.Width(); ++i) pressed[i] = std::max(pressed[i], brush[i]);
        Row& row = _unshownRows[static_cast<std::size_t>(y)];
        row = {std::min(row.from, part.left), std::max(row.to, part.right)};
    }
    _unshown = _unshown.Around(part);
}

void PaintLayer::Show(Engine::Texture& canvas) {
    if (_unshown.IsEmpty()) return;
    Image& picture = canvas.EditPart(_unshown);
    for (int y = _unshown.bottom; y < _unshown.top; ++y) {
        Row row = std::exchange(_unshownRows[static_cast<std::size_t>(y)], {});
        ShowRow(picture, y, row.from, row.to);
    }
    _covered = _covered.Around(_unshown);
    _unshown = {};
    // Read after the edit, so that the next Take doesn't mistake this change for a foreign one.
    _shownVersion = canvas.GetVersion();
}

void PaintLayer::ShowRow(Image& picture, int y, int from, int to) const {
    Strip strip;
    for (int left = from; left < to;) {
        // A strip ends where the paper repeats, so its heights lie in one run and it fits into
        // Strip.
        int count = std::min(to - left, Paper::Size - left % Paper::Size);
        const std::uint8_t* pressure = _pressure.At(left, y);
        if (_ink.erases)
            Rub(_ink, pressure, count, strip);
        else
            Draw(_ink, pressure, _paper.GetHeights(y) + left % Paper::Size, count, strip);
        for (int i = 0; _ink.zones && i < count; ++i) {
            if (_ink.zones->GetPixel(left + i, y).g != _ink.zone)
                strip.covers[static_cast<std::size_t>(i)] = 0;
        }
        // Starts from the ground and not from the picture, so showing a texel again doesn't add
        // its ink twice.
        Blend(_below.At(left, y), strip, count, picture.At(left, y));
        left += count;
    }
}

}  // namespace Vexly::Gameplay::Drawing
