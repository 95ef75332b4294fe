#pragma once

#include "engine/drawing/Camera.h"
#include "toolkit/touch/SliderComponent.h"

namespace Vexly::TouchInput::Components {

/// The world's axes along which a drag moves.
enum class DragAxis { XAxis, YAxis, ZAxis, XyAxis, XzAxis, YzAxis, AllAxis };

/// Lets one finger drag the owner's object, which stays as far from the camera as it was.
class DraggableComponent : public SliderComponent {
public:
    /// Without one nothing can be dragged.
    Engine::Ref<Engine::Camera> AssignedCamera;
    DragAxis Axis = DragAxis::AllAxis;

    explicit DraggableComponent(Engine::Component& owner)
        : DraggableComponent(owner, Engine::Camera::GetMain()) {}
    DraggableComponent(Engine::Component& owner, Engine::Camera* camera)
        : SliderComponent(owner), AssignedCamera(camera) {}

    bool FingerBegin(const TouchEvent& evt) override;
    void FingerMove(const TouchEvent& evt) override;

private:
    /// The finger's place in the world, as far as the drag follows it.
    Engine::Vector3 Follow(const TouchEvent& evt) const;

    /// From the finger's place to the object's.
    Engine::Vector3 _offset;
    float _depth = 0;
};

}  // namespace Vexly::TouchInput::Components
