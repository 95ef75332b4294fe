#pragma once

#include <algorithm>
#include <vector>

#include "engine/drawing/Renderer.h"

namespace Engine {

/// What cuts renderers to a part of the picture. All that are cut in the same way share one.
struct Clipping {
    /// Shapes outside of which nothing is seen, from the outermost to the innermost.
    std::vector<Ref<const Renderer>> masks;
    /// In the world; its depth doesn't count.
    std::optional<Bounds> area;

    bool Shows(Vector3 place) const {
        auto covers = [&](const Bounds& b) {
            return place.x >= b.min.x && place.x <= b.max.x && place.y >= b.min.y && place.y <= b.max.y;
        };
        return (!area || covers(*area)) && std::ranges::all_of(masks, [&](const Ref<const Renderer>& mask) {
                   return !mask || covers(mask->GetBounds());
               });
    }
};

}  // namespace Engine
