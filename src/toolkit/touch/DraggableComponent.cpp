/*
 * Moves the owner's object with the finger by keeping the offset between them that FingerBegin
 * measured. Screen positions become world positions at the depth that the object had at that
 * moment. Axes that don't move are zero in Follow, so the object's place on them comes from the
 * offset alone.
 */
#include "toolkit/touch/DraggableComponent.h"

namespace Vexly::TouchInput::Components {

namespace {

/// 1 for each axis that moves.
Engine::Vector3 GetMovingAxes(DragAxis axis) {
    switch (axis) {
        case DragAxis::XAxis:
            return {1, 0, 0};
        case DragAxis::YAxis:
            return {0, 1, 0};
        case DragAxis::ZAxis:
            return {0, 0, 1};
        case DragAxis::XyAxis:
            return {1, 1, 0};
        case DragAxis::XzAxis:
            return {1, 0, 1};
        case DragAxis::YzAxis:
            return {0, 1, 1};
        case DragAxis::AllAxis:
            return {1, 1, 1};
    }
    return {};
}

}  // namespace

Engine::Vector3 DraggableComponent::Follow(const TouchEvent& evt) const {
    return Scale(GetMovingAxes(Axis), AssignedCamera->ScreenToWorld({evt.Position, _depth}));
}

bool DraggableComponent::FingerBegin(const TouchEvent& evt) {
    auto handler = GetTouchHandler();
    if (!AssignedCamera || !SliderComponent::FingerBegin(evt)) return false;
    // Whoever hears of the touch may destroy what was touched.
    if (!handler->HasOwner()) return true;
    Engine::Vector3 position = GetOwner()->GetTransform().GetPosition();
    // Has to be set before Follow, which reads it.
    _depth = AssignedCamera->WorldToScreen(position).z;
    // With XAxis, an object at (4, 2, 20) and a finger at world x=3, Follow gives (3, 0, 0) and
    // the offset is (1, 2, 20). When the finger reaches x=7 the object goes to (8, 2, 20).
    _offset = position - Follow(evt);
    return true;
}

void DraggableComponent::FingerMove(const TouchEvent& evt) {
    // The object moves first, so that OnTouchMoved already finds it in its new place.
    if (AssignedCamera) GetOwner()->GetTransform().SetPosition(_offset + Follow(evt));
    SliderComponent::FingerMove(evt);
}

}  // namespace Vexly::TouchInput::Components
