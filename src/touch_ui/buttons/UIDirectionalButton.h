#pragma once

#include <memory>

#include "toolkit/touch/TouchableComponent.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::UI::Components {

enum class UIButtonDirection { None, Left, Right };
constexpr auto EnumNames(UIButtonDirection) {
    using enum UIButtonDirection;
    return std::to_array<Engine::EnumName<UIButtonDirection>>(
        {{None, "None"}, {Left, "Left"}, {Right, "Right"}});
}

/// One surface over two buttons, between which a finger may go to and fro. They are pressed and cancelled but
/// never fire: observers are told the UIButtonDirection.
class UIDirectionalButton : public TouchInput::Components::BaseTouchable, public TouchInput::ITouchable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

    /// None between touches.
    UIButtonDirection GetCurrentDirection() const { return _currentDirection; }

    bool OnTouchBegan(const TouchInput::TouchEvent& evt) override;
    void OnTouchMoved(const TouchInput::TouchEvent& evt) override;
    void OnTouchEnded(const TouchInput::TouchEvent& evt) override;

private:
    UIButtonDirection FindDirection(Engine::Vector3 place) const;
    void Press(UIButtonDirection direction);

    TouchInput::TouchPriority _touchPriority = TouchInput::TouchPriority::Critical;
    bool _swallowsTouches = true;
    bool _useMultiTouches = true;
    Engine::Ref<UIButton> _buttonLeft;
    Engine::Ref<UIButton> _buttonRight;
    std::unique_ptr<TouchInput::Components::TouchableComponent> _touch;
    UIButtonDirection _currentDirection = UIButtonDirection::None;
};

}  // namespace Vexly::UI::Components
