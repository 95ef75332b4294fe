#pragma once

#include "engine/base/Bounds.h"

namespace Vexly::UI::Scrollers {

/// From where to where something reaches along a list.
struct ScrollSpan {
    float Begin = 0;
    float End = 0;

    float Length() const { return End - Begin; }
    float Middle() const { return (Begin + End) / 2; }
    bool Contains(float place) const { return place >= Begin && place <= End; }
};

/// The way a list runs from its first item to its last: down or to the right. Places along it grow that way,
/// so that both kinds of lists share every formula.
class ScrollAxis {
public:
    explicit ScrollAxis(bool isVertical) : _isVertical(isVertical) {}

    float Along(Engine::Vector3 p) const { return Turn(_isVertical ? p.y : p.x); }
    float Across(Engine::Vector3 p) const { return _isVertical ? p.x : p.y; }
    Engine::Vector3 PlaceAlong(Engine::Vector3 p, float along) const {
        (_isVertical ? p.y : p.x) = Turn(along);
        return p;
    }
    Engine::Vector3 PlaceAcross(Engine::Vector3 p, float across) const {
        (_isVertical ? p.x : p.y) = across;
        return p;
    }
    ScrollSpan SpanOf(const Engine::Bounds& bounds) const {
        return _isVertical ? ScrollSpan{-bounds.max.y, -bounds.min.y}
                           : ScrollSpan{bounds.min.x, bounds.max.x};
    }
    /// Between a way along the list and the same way along the world's x or y.
    float Turn(float way) const { return _isVertical ? -way : way; }

private:
    bool _isVertical;
};

}  // namespace Vexly::UI::Scrollers
