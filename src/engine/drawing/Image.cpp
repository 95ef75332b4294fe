#include "engine/drawing/Image.h"

#include <algorithm>

namespace Engine {

Color32 Image::Get(int x, int y) const {
    const std::uint8_t* p = At(x, y);
    if (channels == 1) return {255, 255, 255, p[0]};
    return {p[0], p[1], p[2], channels == 4 ? p[3] : std::uint8_t{255}};
}

void Image::Set(int x, int y, Color32 color) {
    std::uint8_t* p = At(x, y);
    if (channels == 1) {
        p[0] = color.a;
        return;
    }
    p[0] = color.r;
    p[1] = color.g;
    p[2] = color.b;
    if (channels == 4) p[3] = color.a;
}

void Image::ColorTransparency() {
    if (channels != 4) return;
    auto isBlank = [](const std::uint8_t* p) { return (p[0] | p[1] | p[2] | p[3]) == 0; };
    auto color = [&](int x, int y, int step) {
        std::uint8_t* pixel = At(x, y);
        if (!isBlank(pixel)) return;
        bool hasBeside = x - step >= 0 && x - step < width;
        bool hasBefore = y - step >= 0 && y - step < height;
        const std::uint8_t* source = hasBeside && !isBlank(At(x - step, y)) ? At(x - step, y)
                                     : hasBefore                            ? At(x, y - step)
                                                                            : pixel;
        std::copy_n(source, 3, pixel);
    };
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) color(x, y, 1);
    }
    for (int y = height - 1; y >= 0; --y) {
        for (int x = width - 1; x >= 0; --x) color(x, y, -1);
    }
}

Image Image::WithChannels(int wanted) const {
    if (wanted == channels) return *this;
    Image result(width, height, wanted);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) result.Set(x, y, Get(x, y));
    }
    return result;
}

}  // namespace Engine
