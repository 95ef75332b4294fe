/*
 * Bends a straight scrolling list into an arc. The base class handles the containers along their
 * line, and the items in them are then put on a circle round the pivot, whose radius is the
 * distance from pivot to list. The layout is repeated after the base class's work on the first
 * frame, on later frames and when containers are set up, so that the items keep up with their
 * containers.
 */
#include "minigames/common/CircularScrollItemController.h"

#include <cmath>

#include "game/ui/CustomScrollMomentumBehavior.h"

namespace Vexly::Gameplay {

using Engine::Vector2;
using Engine::Vector3;

void CircularScrollItemController::Fields(Engine::FieldVisitor& f) {
    ScrollItemController::Fields(f);
    f("m_PivotPoint", m_PivotPoint);
    f("m_RotateItems", m_RotateItems);
    f("m_CustomMomentumDecceleration", m_CustomMomentumDecceleration);
    f("m_CustomMomentumSnapSpeed", m_CustomMomentumSnapSpeed);
    f("m_DistanceToAngleRatio", m_DistanceToAngleRatio);
}

void CircularScrollItemController::OnFirstFrame() {
    ScrollItemController::OnFirstFrame();
    Reposition();
    auto behaviour = std::make_unique<CustomScrollMomentumBehavior>(*this);
    behaviour->Decceleration = m_CustomMomentumDecceleration;
    behaviour->SetSnapSpeed(m_CustomMomentumSnapSpeed);
    SetCurrentScrollBehaviour(std::move(behaviour));
}

void CircularScrollItemController::OnFrame() {
    ScrollItemController::OnFrame();
    Reposition();
}

void CircularScrollItemController::InitContainers(int startItemIndex, bool isSnapping) {
    ScrollItemController::InitContainers(startItemIndex, isSnapping);
    Reposition();
}

void CircularScrollItemController::ScrollAtSpeed(float velocity, int index, bool scrollToClosest) {
    if (auto* behaviour = GetCurrentScrollBehaviour())
        behaviour->ScrollTo(velocity, index, scrollToClosest, false);
    IsScrollSpinStarted = true;
}

void CircularScrollItemController::Reposition() {
    Vector3 list = GetTransform().GetPosition();
    Vector2 toList = (list - m_PivotPoint->GetPosition()).XY();
    for (const auto& container : ItemContainers) {
        if (!container->GetItem()) continue;
        Vector3 way = container->GetTransform().GetPosition() - list;
        // Distance along the list becomes an angle: at a ratio of 0.7, a container 100 units from
        // the list's position stands 70 degrees round the arc. The sine and cosine in Place need
        // it in radians.
        float angle = (IsVertical ? way.y : way.x) * m_DistanceToAngleRatio * Engine::DegreesToRadians;
        Place(*container->GetItem(), toList, angle);
    }
}

void CircularScrollItemController::Place(Engine::SceneObject& item, Vector2 toList, float angle) const {
    float side = GetAxis().Across(toList) > 0 ? 1.0f : -1.0f;
    // Angle 0 lies straight across from the pivot. With radius 500, side 1 and 30 degrees this
    // gives about (250, 433), which a vertical list swaps to (433, 250).
    Vector3 onArc = Vector3(std::sin(angle), side * std::cos(angle)) * toList.Length();
    if (IsVertical) std::swap(onArc.x, onArc.y);
    item.GetTransform().SetPosition(m_PivotPoint->GetPosition() + onArc);
    if (!m_RotateItems) return;
    // The turn is the item's direction from the pivot less the list's: 60 - 90 = -30 degrees for
    // (250, 433) with the list straight above the pivot.
    float turn = std::atan2(onArc.y, onArc.x) - std::atan2(toList.y, toList.x);
    item.GetTransform().SetEuler({0, 0, turn * Engine::RadiansToDegrees});
}

}  // namespace Vexly::Gameplay
