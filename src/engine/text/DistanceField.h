#pragma once

#include <vector>

#include "engine/base/Vector.h"
#include "engine/drawing/Image.h"

namespace Engine {

/// A piece of a closed outline; what lies inside is on a fixed side of all pieces.
struct OutlineEdge {
    Vector2 from;
    Vector2 to;
};

/// Distances from an outline, which stay sharp at every size: 0 lies `reach` pixels outside, 1/2 on the
/// outline and 1 as far inside, as one byte for each pixel.
struct DistanceField {
    Image image;
    /// Where its bottom left corner lies in the outline's space.
    int left = 0;
    int bottom = 0;
};

/// Empty for an empty outline. The font library can do this, too, but takes forty times as long and is wrong
/// about some glyphs.
DistanceField MakeDistanceField(const std::vector<OutlineEdge>& outline, int reach);

}  // namespace Engine
