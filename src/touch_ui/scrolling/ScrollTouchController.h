#pragma once

#include <memory>

#include "engine/drawing/Camera.h"
#include "toolkit/touch/BaseTouchable.h"
#include "toolkit/touch/TouchableComponent.h"
#include "touch_ui/scrolling/BaseItemController.h"

namespace Vexly::UI::Scrollers {

enum class ScrollTouchStates { TouchStart, TouchMove, TouchEnd, TouchFail };
/// What the touch turned out to be. One that has gone outside scrolls no more.
enum class ScrollTouchSubStates { TouchFail, TouchScroll, TouchOutside };

/// The surface on which a finger scrolls a list. Its collider covers the list and lies nearer to the viewer,
/// as the items under it take their touches for themselves.
class ScrollTouchController : public TouchInput::Components::BaseTouchable, public TouchInput::ITouchable {
public:
    /// A finger that leaves the list sideways scrolls no more.
    bool DraggingOutsideCancels = true;
    /// Screen positions become places through it. The camera of the user interface unless set.
    Engine::Ref<Engine::Camera> AssignedCamera;
    /// How far a finger has to go before it scrolls, in a horizontal and in a vertical list.
    Engine::Vector2 DragDeltaTolerance{10, 10};
    /// How far the list goes for each unit that the finger goes.
    float TouchFactor = 1;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

    ScrollTouchStates GetTouchState() const { return _touchState; }
    ScrollTouchSubStates GetTouchSubState() const { return _touchSubState; }
    /// Follows the finger, from this object's own position on.
    Engine::Vector3 GetDragPositionOffSet() const { return _dragPositionOffset; }
    float GetDragTolerance() const;
    void CancelTouches();

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

private:
    bool IsTouchInsideCollider(const TouchInput::TouchEvent& evt) const;
    bool HasTravelled(const TouchInput::TouchEvent& evt) const;
    void FollowFinger(const TouchInput::TouchEvent& evt);
    void PassMove(ScrollTouchSubStates subState);

    Engine::Ref<BaseItemController> _scroller;
    bool _handleMultipleTouch = true;
    bool _cancelPreviousTouches = true;
    std::unique_ptr<TouchInput::Components::TouchableComponent> _touchComponent;

    /// From the finger to this object, when it came down.
    Engine::Vector3 _offSet;
    /// How far this object is from the camera.
    float _depth = 0;
    /// Where the finger came down.
    Engine::Vector3 _lastTouchedPosition;
    Engine::Vector3 _dragPositionOffset;
    ScrollTouchStates _touchState = ScrollTouchStates::TouchStart;
    ScrollTouchSubStates _touchSubState = ScrollTouchSubStates::TouchFail;
};

}  // namespace Vexly::UI::Scrollers
