#pragma once

#include <cstdint>
#include <vector>

#include "engine/drawing/PixelRect.h"

namespace Engine {

/// Something on a picture: one number for everything that its look depends on, and the pixels that it may
/// cover.
struct PicturePart {
    std::uint64_t look;
    PixelRect place;
};

/// All of a picture in drawing order. No two parts have the same look.
using Picture = std::vector<PicturePart>;

/// Where the pixels may differ, in parts that don't overlap.
std::vector<PixelRect> FindChanges(const Picture& before, const Picture& now);

}  // namespace Engine
