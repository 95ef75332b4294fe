#pragma once

#include "engine/canvas/Rectangle.h"

namespace Engine {

/// For components that say how large their rectangle would like to be.
class LayoutSource {
public:
    static constexpr float NoPreference = -1;

    /// Widths are settled for the whole tree before heights are asked for; what stands below has answered.
    virtual void CalculateInput(Axis /*axis*/) {}
    virtual float GetPreferredSize(Axis axis) const = 0;
    /// Only the highest that has a preference counts; among equals the largest size.
    virtual int GetLayoutPriority() const { return 0; }

protected:
    ~LayoutSource() = default;
};

/// For components that set the sizes of rectangles.
class LayoutController {
public:
    virtual void SetLayout(Axis axis) = 0;
    /// Such ones come before those that arrange what stands in the rectangle.
    virtual bool SetsOwnSize() const { return false; }

protected:
    ~LayoutController() = default;
};

namespace Layout {

/// Of the rectangle as its components know it, or NoPreference.
float GetPreferredSize(const Rectangle& rectangle, Axis axis);

/// Lays out a rectangle and everything below it at once: one walk up and one down for each axis.
void RebuildNow(Rectangle& root);

}  // namespace Layout

}  // namespace Engine
