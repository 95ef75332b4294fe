/*
 * Reads, converts and shrinks pixels in memory. Get and Set translate between a Color32 and one,
 * three or four bytes, WithChannels converts a whole image through them, and MakeSmaller halves an
 * image repeatedly.
 */
#include "engine/drawing/Image.h"

#include <algorithm>
#include <utility>

namespace Engine {

namespace {

/// Each pixel is the mean of four. What is left over at an odd border is left out.
Image Halve(const Image& image) {
    Image half(std::max(image.width / 2, 1), std::max(image.height / 2, 1), image.channels);
    // In an image one pixel wide the column is its own neighbour and counts twice; the row below
    // does likewise at a height of one.
    const int nextColumn = image.width > 1 ? image.channels : 0;
    for (int y = 0; y < half.height; ++y) {
        const std::uint8_t* lower = image.At(0, 2 * y);
        const std::uint8_t* upper = image.At(0, std::min(2 * y + 1, image.height - 1));
        std::uint8_t* mean = half.At(0, y);
        for (int x = 0; x < half.width; ++x) {
            for (int i = 0; i < image.channels; ++i, ++lower, ++upper, ++mean) {
                // Adding 2 before the division rounds to the nearest: 1, 1, 2 and 2 give 2.
                int sum = lower[0] + lower[nextColumn] + upper[0] + upper[nextColumn];
                *mean = static_cast<std::uint8_t>((sum + 2) / 4);
            }
            // The inner loop has passed one pixel; this skips the second of the pair.
            lower += nextColumn;
            upper += nextColumn;
        }
    }
    return half;
}

}  // namespace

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

Image Image::WithChannels(int wanted) && {
    // Without as_const the call would choose this same overload again and never end.
    return wanted == channels ? std::move(*this) : std::as_const(*this).WithChannels(wanted);
}

Image Image::WithChannels(int wanted) const& {
    if (wanted == channels) return *this;
    Image result(width, height, wanted);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) result.Set(x, y, Get(x, y));
    }
    return result;
}

std::vector<Image> MakeSmaller(const Image& image) {
    std::vector<Image> smaller;
    // Halve finishes before the vector grows, so last may point into it; it is then set to the new
    // element. An image of 5 x 3 gives 2 x 1 and 1 x 1.
    const Image* last = &image;
    while (last->width > 1 || last->height > 1) last = &smaller.emplace_back(Halve(*last));
    return smaller;
}

}  // namespace Engine
