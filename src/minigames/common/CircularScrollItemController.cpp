#include "minigames/common/CircularScrollItemController.h"

#include <cmath>

#include "game/ui/CustomScrollMomentumBehavior.h"

namespace Vexly::Gameplay {

using Engine::Vector2;
using Engine::Vector3;

void CircularScrollItemController::Fields(Engine::FieldVisitor& f) {
    ScrollItemController::Fields(f);
    f("m_PivotPoint", _pivotPoint);
    f("m_RotateItems", _rotateItems);
    f("m_CustomMomentumDecceleration", _customMomentumDecceleration);
    f("m_CustomMomentumSnapSpeed", _customMomentumSnapSpeed);
    f("m_DistanceToAngleRatio", _distanceToAngleRatio);
}

void CircularScrollItemController::OnFirstFrame() {
    ScrollItemController::OnFirstFrame();
    Reposition();
    auto behaviour = std::make_unique<CustomScrollMomentumBehavior>(*this);
    behaviour->Decceleration = _customMomentumDecceleration;
    behaviour->SetSnapSpeed(_customMomentumSnapSpeed);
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
    Vector2 toList = (list - _pivotPoint->GetPosition()).XY();
    for (const auto& container : ItemContainers) {
        if (!container->GetItem()) continue;
        Vector3 way = container->GetTransform().GetPosition() - list;
        float angle = (IsVertical ? way.y : way.x) * _distanceToAngleRatio * Engine::DegreesToRadians;
        Place(*container->GetItem(), toList, angle);
    }
}

void CircularScrollItemController::Place(Engine::SceneObject& item, Vector2 toList, float angle) const {
    float side = GetAxis().Across(toList) > 0 ? 1.0f : -1.0f;
    Vector3 onArc = Vector3(std::sin(angle), side * std::cos(angle)) * toList.Length();
    if (IsVertical) std::swap(onArc.x, onArc.y);
    item.GetTransform().SetPosition(_pivotPoint->GetPosition() + onArc);
    if (!_rotateItems) return;
    float turn = std::atan2(onArc.y, onArc.x) - std::atan2(toList.y, toList.x);
    item.GetTransform().SetEuler({0, 0, turn * Engine::RadiansToDegrees});
}

}  // namespace Vexly::Gameplay
