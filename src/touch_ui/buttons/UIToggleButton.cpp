/*
 * Keeps a state that is on or off and shows it through an animation or a sprite, and an icon if
 * there is one. Down, up and cancel change only the look, while a fire flips _isOn through
 * SetButtonOn. All four end in Tell, which passes the step to observers. SetButtonOn sets up the
 * touch handling itself, so it may be called before the first frame.
 */
#include "touch_ui/buttons/UIToggleButton.h"

#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::UI::Components {

using enum TouchInput::Components::ButtonComponentState;

void UIToggleButton::Fields(Engine::FieldVisitor& f) {
    BaseTouchable::Fields(f);
    f("UIButtonID", UIButtonID);
    f("ButtonFireSFX", _turnsOnSFX);
    f("ButtonIsDownSFX", _turnsOffSFX);
    f("ButtonOnAnimationId", _onAnimationId);
    f("ButtonOffAnimationId", _offAnimationId);
    f("ButtonOnSpriteName", _onSpriteName);
    f("ButtonOffSpriteName", _offSpriteName);
    f("TouchPriority", _touchPriority);
    f("SwallowsTouches", _swallowsTouches);
    f("UseMultiTouches", _useMultiTouches);
    f("ButtonOn", _isOn);
    f("IconSprite", _iconSprite);
    f("ButtonOnIconSpriteName", _onIconSpriteName);
    f("ButtonOffIconSpriteName", _offIconSpriteName);
    f("UseButtonPressState", _usePressState);
    f("SwitchIconOnButtonPress", _switchIconOnPress);
    f("Sprite", _sprite);
}

void UIToggleButton::OnFirstFrame() {
    // Skipped when an earlier SetButtonOn has set up and shown the button, so its animation does
    // not start twice.
    if (!_isInitialized) SetButtonOn(_isOn);
}

void UIToggleButton::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    _buttonCtrl = nullptr;
}

void UIToggleButton::Initialize() {
    // The exchange sets the flag and gives back its old value, so the handler is registered only
    // once.
    if (std::exchange(_isInitialized, true)) return;
    _buttonCtrl = std::make_unique<TouchInput::Components::ButtonComponent>(*this);
    _buttonCtrl->RegisterTouchComponent(_touchPriority);
    _buttonCtrl->GetTouchHandler()->SwallowsTouches = _swallowsTouches;
    _buttonCtrl->GetTouchHandler()->HandleMultipleTouch = _useMultiTouches;
    _animatedSprite = GetObject().Get<Sprites::VexlyAnimatedSprite>();
    // A sprite assigned through the fields wins over the one on this object.
    if (!_sprite) _sprite = GetObject().Get<Sprites::VexlySprite>();
}

void UIToggleButton::SetButtonOn(bool isOn) {
    Initialize();
    _isOn = isOn;
    ShowSprite(isOn);
    ShowIcon(isOn);
}

void UIToggleButton::ShowSprite(bool isOn) {
    const std::string& name = isOn ? _onSpriteName : _offSpriteName;
    if (_animatedSprite)
        _animatedSprite->Play(isOn ? _onAnimationId : _offAnimationId, false);
    else if (_sprite && !name.empty())
        _sprite->SwitchSprite(name);
}

void UIToggleButton::ShowIcon(bool isOn) {
    const std::string& name = isOn ? _onIconSpriteName : _offIconSpriteName;
    // An empty name leaves the icon as it is.
    if (_iconSprite && !name.empty()) _iconSprite->SwitchSprite(name);
}

void UIToggleButton::ShowPress(bool isPressed) {
    // A button that is on keeps its look while held. The test of _isOn also stops an up that
    // follows a fire from putting the off look back on a button just switched on.
    if (!_usePressState || _isOn) return;
    ShowSprite(isPressed);
    if (_switchIconOnPress) ShowIcon(isPressed);
}

void UIToggleButton::Tell(ButtonComponentState state) {
    if (!_buttonCtrl) return;
    _buttonCtrl->CurrentButtonState = state;
    NotifyObservers(Engine::Value::Object(state));
}

void UIToggleButton::NotifyObservers(const Engine::Value& args) {
    BaseTouchable::NotifyObservers(args);
    // The step lasts only while observers are told; afterwards the state is idle again.
    if (_buttonCtrl) _buttonCtrl->CurrentButtonState = ButtonIdle;
}

void UIToggleButton::CancelButton() {
    if (!_buttonCtrl) return;
    _buttonCtrl->GetTouchHandler()->ClaimedTouches.clear();
    OnButtonCancel();
}

bool UIToggleButton::OnButtonDown() {
    if (!IsActive()) return false;
    ShowPress(true);
    Tell(ButtonDown);
    return true;
}

void UIToggleButton::OnButtonUp() {
    ShowPress(false);
    Tell(ButtonUp);
}

void UIToggleButton::OnButtonCancel() {
    ShowPress(false);
    Tell(ButtonCancel);
}

void UIToggleButton::OnButtonFire() {
    // Chosen before the flip: a button that is on is about to go off, so it plays _turnsOffSFX.
    const auto& clip = _isOn ? _turnsOffSFX : _turnsOnSFX;
    auto* audio = clip ? Audio::AudioManager::GetInstance() : nullptr;
    if (audio) audio->PlayUISFX(clip, true);
    // Comes before Tell, so an observer of ButtonFire reads the new state from IsButtonOn().
    SetButtonOn(!_isOn);
    Tell(ButtonFire);
}

}  // namespace Vexly::UI::Components
