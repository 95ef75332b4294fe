#include "engine/drawing/Image.h"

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

Image Image::WithChannels(int wanted) const {
    if (wanted == channels) return *this;
    Image result(width, height, wanted);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) result.Set(x, y, Get(x, y));
    }
    return result;
}

}  // namespace Engine
