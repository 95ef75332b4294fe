/*
 * Turns the place of a finger on one collider into Left, Right or None, and passes changes on to
 * two buttons. Beginning and moving share one path: the GUI camera maps the screen point into the
 * world, FindDirection picks a side, and Press updates the buttons. _currentDirection is the
 * memory between events, so a move within one side does nothing.
 */
#include "touch_ui/buttons/UIDirectionalButton.h"

#include "engine/physics/Collider.h"
#include "toolkit/cameras/CameraManager.h"

namespace Vexly::UI::Components {

using enum UIButtonDirection;

void UIDirectionalButton::Fields(Engine::FieldVisitor& f) {
    BaseTouchable::Fields(f);
    f("TouchPriority", _touchPriority);
    f("SwallowsTouches", _swallowsTouches);
    f("UseMultiTouches", _useMultiTouches);
    f("ButtonLeft", _buttonLeft);
    f("ButtonRight", _buttonRight);
}

void UIDirectionalButton::OnFirstFrame() {
    _touch = std::make_unique<TouchInput::Components::TouchableComponent>(*this, _swallowsTouches);
    _touch->RegisterTouchComponent(_touchPriority);
    _touch->GetTouchHandler()->HandleMultipleTouch = _useMultiTouches;
}

void UIDirectionalButton::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    _touch = nullptr;
}

bool UIDirectionalButton::OnTouchBegan(const TouchInput::TouchEvent& evt) {
    // A finger that lands on a side presses it at once, without having to move.
    OnTouchMoved(evt);
    return true;
}

void UIDirectionalButton::OnTouchMoved(const TouchInput::TouchEvent& evt) {
    const Engine::Camera& camera = *Engine::Ref(Cameras::CameraManager::GetInstance().GetGUICamera());
    UIButtonDirection direction = FindDirection(camera.ScreenToWorld(evt.Position));
    if (direction == _currentDirection) return;
    Press(direction);
    // Set before observers are told, so GetCurrentDirection() already gives them the new side.
    _currentDirection = direction;
    NotifyObservers(Engine::Value::Object(direction));
}

UIButtonDirection UIDirectionalButton::FindDirection(Engine::Vector3 place) const {
    Engine::Bounds area = Engine::Ref(GetObject().Get<Engine::Collider>())->GetWorldBounds();
    // The collider's depth replaces that of the touch, so only x and y decide. With x from 0 to
    // 10, 4 gives Left and the exact middle, 5, gives Right.
    place.z = area.Center().z;
    if (!area.Contains(place)) return None;
    return place.x < area.Center().x ? Left : Right;
}

void UIDirectionalButton::Press(UIButtonDirection direction) {
    // None cancels both buttons.
    if (direction == Left)
        _buttonLeft->OnButtonDown();
    else
        _buttonLeft->OnButtonCancel();
    if (direction == Right)
        _buttonRight->OnButtonDown();
    else
        _buttonRight->OnButtonCancel();
}

void UIDirectionalButton::OnTouchEnded(const TouchInput::TouchEvent&) {
    if (_currentDirection == Right) _buttonRight->OnButtonCancel();
    if (_currentDirection == Left) _buttonLeft->OnButtonCancel();
    _currentDirection = None;
    NotifyObservers(Engine::Value::Object(None));
}

}  // namespace Vexly::UI::Components
