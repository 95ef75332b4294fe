#pragma once

#include <algorithm>
#include <vector>

namespace Engine {

/// A part of a picture. Its right column and top row are the first ones outside.
struct PixelRect {
    int left = 0;
    int bottom = 0;
    int right = 0;
    int top = 0;

    constexpr int Width() const { return right - left; }
    constexpr int Height() const { return top - bottom; }
    constexpr bool IsEmpty() const { return right <= left || top <= bottom; }
    constexpr long Area() const { return IsEmpty() ? 0 : static_cast<long>(Width()) * Height(); }

    /// What both have in common.
    constexpr PixelRect Inside(const PixelRect& o) const {
        return {std::max(left, o.left), std::max(bottom, o.bottom), std::min(right, o.right),
                std::min(top, o.top)};
    }
    /// The smallest one that holds both.
    constexpr PixelRect Around(const PixelRect& o) const {
        if (IsEmpty()) return o;
        if (o.IsEmpty()) return *this;
        return {std::min(left, o.left), std::min(bottom, o.bottom), std::max(right, o.right),
                std::max(top, o.top)};
    }
};

/// Joins a part to one of the others where that makes no more pixels.
inline void AddPart(std::vector<PixelRect>& parts, const PixelRect& part) {
    if (part.IsEmpty()) return;
    for (PixelRect& other : parts) {
        PixelRect both = other.Around(part);
        if (both.Area() > other.Area() + part.Area()) continue;
        other = both;
        return;
    }
    parts.push_back(part);
}

}  // namespace Engine
