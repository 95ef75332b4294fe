#pragma once

#include "toolkit/sprites/VexlyAnimatedSprite.h"
#include "touch_ui/buttons/UIButton.h"

namespace Vexly::UI::Components {

/// Each tap switches it on or off. Observers are told each step of a press as a ButtonComponentState.
class UIToggleButton : public TouchInput::Components::BaseTouchable, public TouchInput::IButton {
public:
    /// Free for an owner of several buttons, to tell them apart.
    int UIButtonID = 0;

    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override;
    void OnDestroyed() override;

    /// Makes it ready for touches. Happens before its first use.
    virtual void Initialize();
    bool IsButtonOn() const { return _isOn; }
    virtual void SetButtonOn(bool isOn);
    /// Ends a press that has become something else, such as a scroll.
    virtual void CancelButton();
    void NotifyObservers(const Engine::Value& args) override;

    bool OnButtonDown() override;
    void OnButtonUp() override;
    void OnButtonFire() override;
    void OnButtonCancel() override;

private:
    void ShowSprite(bool isOn);
    void ShowIcon(bool isOn);
    /// One that is off looks on while it is held.
    void ShowPress(bool isPressed);
    void Tell(ButtonComponentState state);

    bool _isOn = true;
    std::shared_ptr<Engine::AudioClip> _turnsOnSFX;
    std::shared_ptr<Engine::AudioClip> _turnsOffSFX;
    bool _usePressState = true;
    bool _switchIconOnPress = false;

    Engine::Ref<Sprites::VexlySprite> _sprite;
    std::string _onSpriteName;
    std::string _offSpriteName;
    /// Shows clips in place of the sprites.
    Engine::Ref<Sprites::VexlyAnimatedSprite> _animatedSprite;
    int _onAnimationId = 0;
    int _offAnimationId = 1;
    Engine::Ref<Sprites::VexlySprite> _iconSprite;
    std::string _onIconSpriteName;
    std::string _offIconSpriteName;

    TouchInput::TouchPriority _touchPriority = TouchInput::TouchPriority::Lowest;
    bool _swallowsTouches = true;
    bool _useMultiTouches = true;
    std::unique_ptr<TouchInput::Components::ButtonComponent> _buttonCtrl;
    bool _isInitialized = false;
};

}  // namespace Vexly::UI::Components
