/*
 * Finds the control that the selection should move to from a given one. The searches share
 * FindNearest, which skips unsuitable controls and keeps the closest that passes a test. The
 * search by direction turns the direction into an edge of the control's rectangle and then looks
 * only within the wedge that opens from that edge. Distances and angles use world x and y and
 * leave out depth.
 */
#include "engine/canvas/Navigation.h"

#include <limits>

#include "engine/canvas/Rectangle.h"
#include "engine/canvas/Selectable.h"

namespace Engine {

void Navigation::Fields(FieldVisitor& f) {
    f("mode", Mode);
    f("up", Up);
    f("down", Down);
    f("left", Left);
    f("right", Right);
}

namespace SelectableExtensions {

namespace {

template <class Test>
Selectable* FindNearest(const Selectable& selectable, Selectables others, Test isWanted) {
    Vector2 from = selectable.GetTransform().GetPosition().XY();
    Selectable* nearest = nullptr;
    float shortest = std::numeric_limits<float>::max();
    for (Selectable* other : others) {
        if (!other || other == &selectable || !other->GetObject().IsActiveInScene()) continue;
        if (other->GetNavigation().Mode == NavigationMode::None) continue;
        Vector3 place = other->GetTransform().GetPosition();
        float distance = Distance(from, place.XY());
        // A candidate must be strictly nearer, so the first of equally near ones stays. The test
        // runs only for those that would win.
        if (distance >= shortest || !isWanted(place)) continue;
        shortest = distance;
        nearest = other;
    }
    return nearest;
}

}  // namespace

float GetSignedAngle(Vector3 from, Vector3 to) {
    Vector2 a = from.XY();
    Vector2 b = to.XY();
    float cross = a.x * b.y - a.y * b.x;
    // The absolute cross product keeps the angle between 0 and 180; the sign is added afterwards.
    // From up (0, 1) to right (1, 0) the cross product is -1, which gives +90, a clockwise turn.
    float angle = std::atan2(std::abs(cross), Dot(a, b)) * RadiansToDegrees;
    return cross < 0 ? angle : -angle;
}

Selectable* FindNearestSelectable(const Selectable& selectable, Selectables others) {
    return FindNearest(selectable, others, [](Vector3) { return true; });
}

Selectable* FindNearestSelectableInQuadrant(const Selectable& selectable, Selectables others,
                                            const QuadrantInfo& quadrant) {
    Vector3 start = selectable.GetTransform().GetPosition();
    return FindNearest(selectable, others, [&](Vector3 place) {
        // The first test keeps what lies ahead of the control's own position, the other two bound
        // the wedge at its corners. Facing up with the right corner at (10, 0), a control at (12,
        // 5) is about 22 degrees to the right and passes; one at (20, 5) is about 63 degrees and
        // fails.
        return std::abs(GetSignedAngle(quadrant.Direction, place - start)) <= 90 &&
               GetSignedAngle(quadrant.Direction, place - quadrant.LeftCorner) >= -45 &&
               GetSignedAngle(quadrant.Direction, place - quadrant.RightCorner) <= 45;
    });
}

Selectable* FindNearestSelectable(const Selectable& selectable, Selectables others,
                                  SelectableDirection direction) {
    struct Row {
        std::size_t left;
        std::size_t right;
        Vector3 direction;
    };
    // In the order of SelectableDirection, which serves as the index. Left and right are seen
    // facing the direction, so for down the left corner is the bottom right one.
    static constexpr Row rows[] = {{TopLeftCornerIndex, TopRightCornerIndex, {0, 1, 0}},
                                   {BottomRightCornerIndex, BottomLeftCornerIndex, {0, -1, 0}},
                                   {BottomLeftCornerIndex, TopLeftCornerIndex, {-1, 0, 0}},
                                   {TopRightCornerIndex, BottomRightCornerIndex, {1, 0, 0}}};
    auto index = static_cast<std::size_t>(direction);
    const auto* rectangle = selectable.GetObject().Get<Rectangle>();
    if (index >= std::size(rows) || !rectangle) return nullptr;
    auto corners = rectangle->GetWorldCorners();
    const Row& row = rows[index];
    return FindNearestSelectableInQuadrant(selectable, others,
                                           {corners[row.left], corners[row.right], row.direction});
}

}  // namespace SelectableExtensions

}  // namespace Engine
