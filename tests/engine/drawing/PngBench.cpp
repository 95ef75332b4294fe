/*
 * Measures how long our PNG writer takes for a picture of 1024 x 1024, beside libpng with its fast
 * setting. Both get the same picture, which is made before the loop and so isn't part of the time.
 */
#include <benchmark/benchmark.h>
#include <png.h>

#include "engine/drawing/Image.h"

namespace Engine {
namespace {

/// Soft shapes with a little grain, as a painted picture has.
Image MakePicture() {
    Image image(1024, 1024);
    unsigned grain = 1;
    for (int y = 0; y < image.height; ++y) {
        for (int x = 0; x < image.width; ++x) {
            // The unsigned product wraps around, which is well defined. With a fixed start the
            // grain is the same in every run.
            grain = grain * 1664525 + 1013904223;
            auto wave = [&](int period) { return static_cast<std::uint8_t>((x * y / period + x) / 8 % 200); };
            // Of the blocks of 128 x 96 pixels every third along a row stays white. In the others
            // the top three bits of the grain add 0 to 7 to the blue.
            bool isPainted = (x / 128 + y / 96) % 3 != 0;
            std::uint8_t noise = isPainted ? static_cast<std::uint8_t>(grain >> 29) : 0;
            image.Set(x, y,
                      isPainted ? Color32(wave(512), wave(700), static_cast<std::uint8_t>(90 + noise), 255)
                                : Color32(255, 255, 255, 255));
        }
    }
    return image;
}

void WritePng(benchmark::State& state) {
    Image image = MakePicture();
    for (auto _ : state) benchmark::DoNotOptimize(EncodePng(image));
}

void WritePngReference(benchmark::State& state) {
    Image image = MakePicture();
    png_image header{};
    header.version = PNG_IMAGE_VERSION;
    header.width = 1024;
    header.height = 1024;
    header.format = PNG_FORMAT_RGBA;
    header.flags = PNG_IMAGE_FLAG_FAST;
    Bytes file(8 << 20);
    for (auto _ : state) {
        // The call reads the room in the buffer from this and overwrites it with the length
        // written, so it is set again each round. 8 MiB is twice the raw picture.
        png_alloc_size_t size = file.size();
        png_image_write_to_memory(&header, file.data(), &size, 0, image.bytes.data(), 0, nullptr);
    }
}

BENCHMARK(WritePng)->Unit(benchmark::kMillisecond);
BENCHMARK(WritePngReference)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Engine
