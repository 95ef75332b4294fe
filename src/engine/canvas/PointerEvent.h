#pragma once

#include "engine/base/Vector.h"

namespace Engine {

/// What a finger or the mouse does on a canvas. Positions are pixels from the bottom left of the screen.
struct PointerEvent {
    int FingerId = 0;
    Vector2 Position;
    Vector2 PressPosition;
    /// Since the last event.
    Vector2 Delta;
    /// It went far enough to drag something that can be dragged.
    bool IsDragging = false;
};

/// For components that are dragged, or drag what stands in them. Past the drag threshold the nearest one
/// around the press takes the pointer over.
class DragTarget {
public:
    virtual void OnBeginDrag(const PointerEvent& /*event*/) {}
    virtual void OnDrag(const PointerEvent& /*event*/) {}
    virtual void OnEndDrag(const PointerEvent& /*event*/) {}

protected:
    ~DragTarget() = default;
};

}  // namespace Engine
