#include "engine/video/FilmFile.h"

#include <bit>
#include <cstdint>
#include <limits>

extern "C" {
#include <libavformat/avio.h>
}

namespace Engine {

namespace {

/// What stands there without end goes on to the end of the file.
constexpr std::int64_t Endless = std::numeric_limits<std::int64_t>::max();

/// An mp4 is a row of boxes.
std::int64_t ReadEndOfBox(AVIOContext& file) {
    const std::int64_t start = avio_tell(&file);
    std::int64_t size = avio_rb32(&file);
    avio_skip(&file, 4);  // its kind
    if (size == 1) size = static_cast<std::int64_t>(avio_rb64(&file));
    return size < 8 || size > Endless - start ? Endless : start + size;
}

/// A webm is a row of elements. How many zeros its kind and its size begin with tells how long those are.
std::int64_t ReadEndOfElement(AVIOContext& file) {
    const auto readFirst = [&] { return static_cast<std::uint8_t>(avio_r8(&file)); };
    avio_skip(&file, std::countl_zero(readFirst()));
    const std::uint8_t first = readFirst();
    if (first == 0) return Endless;
    const int further = std::countl_zero(first);
    std::int64_t size = first & (0x7f >> further);
    for (int i = 0; i < further; ++i) size = size << 8 | avio_r8(&file);
    const std::int64_t unknown = (std::int64_t{1} << (7 * (further + 1))) - 1;
    return size == unknown ? Endless : avio_tell(&file) + size;
}

}  // namespace

bool IsWholeFilm(AVIOContext& file) {
    constexpr unsigned webm = 0x1a45dfa3;
    const std::int64_t place = avio_tell(&file);
    const std::int64_t size = avio_size(&file);
    avio_seek(&file, 0, SEEK_SET);
    const auto readEnd = avio_rb32(&file) == webm ? ReadEndOfElement : ReadEndOfBox;
    std::int64_t end = 0;
    while (end < size) {
        avio_seek(&file, end, SEEK_SET);
        end = readEnd(file);
    }
    avio_seek(&file, place, SEEK_SET);
    return end == size || end == Endless;
}

}  // namespace Engine
