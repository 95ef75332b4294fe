#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Color.h"
#include "engine/files/Files.h"

namespace Engine {

/// Pixels in memory, row 0 at the bottom: four bytes each (red, green, blue, alpha), three, or alpha alone.
struct Image {
    int width = 0;
    int height = 0;
    int channels = 4;
    Bytes bytes;

    Image() = default;
    Image(int width, int height, int channels = 4)
        : width(width),
          height(height),
          channels(channels),
          bytes(static_cast<std::size_t>(width) * static_cast<std::size_t>(height) *
                static_cast<std::size_t>(channels)) {}

    std::uint8_t* At(int x, int y) { return bytes.data() + Offset(x, y); }
    const std::uint8_t* At(int x, int y) const { return bytes.data() + Offset(x, y); }
    /// Colour is white where there is only alpha.
    Color32 Get(int x, int y) const;
    void Set(int x, int y, Color32 color);
    Image WithChannels(int wanted) const&;
    Image WithChannels(int wanted) &&;

private:
    std::size_t Offset(int x, int y) const {
        return (static_cast<std::size_t>(y) * static_cast<std::size_t>(width) + static_cast<std::size_t>(x)) *
               static_cast<std::size_t>(channels);
    }
};

/// For those who see the picture from far away: each half as large as the one before, down to a single pixel.
std::vector<Image> MakeSmaller(const Image& image);

/// No graphics card is asked for more, whatever a damaged file promises.
inline constexpr int LargestImageSide = 8192;
/// Films, and pictures from the network, have no more: a phone holds many of them at once.
inline constexpr int MostForeignPixels = 2048 * 2048;

struct ImageSize {
    int width;
    int height;
};

// These read PNG and JPEG files. Damaged ones, and pictures too large to show, are a FormatError.

/// Looks at the file's head alone: the pixels may still turn out to be damaged.
ImageSize ReadImageSize(const Bytes& file);
Image DecodeImage(const Bytes& file);
/// Fast rather than small.
Bytes EncodePng(const Image& image);

}  // namespace Engine
