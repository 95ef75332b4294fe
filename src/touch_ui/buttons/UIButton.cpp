/*
 * Turns the steps of a press into looks, sounds, events and messages to observers. A
 * ButtonComponent, made in OnCreated and dropped in OnDestroyed, holds the current state and the
 * touch handler. Each OnButton method sets the state, raises its response and then calls
 * NotifyObservers, which tells that state and falls back to idle. The state must therefore be set
 * anew before each telling. Settings live in fields, and their setters pass them on to the live
 * controller or handler.
 */
#include "touch_ui/buttons/UIButton.h"

#include "core/analytics/VexlyTelemetry.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::UI::Components {

using Analytics::VexlyTelemetry;
using Engine::Value;
using Patterns::Observer::ISubject;
using Sprites::VexlySprite;
using enum TouchInput::Components::ButtonComponentState;

// The keys are independent of the member names, as ButtonFireSFX for _fireSFX shows, so renaming a
// member needs no change to its key.
void UIButton::Fields(Engine::FieldVisitor& f) {
    BaseTouchable::Fields(f);
    f("Sprite", _sprite);
    f("IconSprite", _iconSprite);
    f("IconObject", _iconObject);
    f("IsEnabled", _isEnabled);
    f("UIButtonID", UIButtonID);
    f("ButtonFireSFX", _fireSFX);
    f("ButtonDownSFX", _downSFX);
    f("IsPlaySFXOneShot", _isPlaySFXOneShot);
    f("TelemetryEnabled", _telemetryEnabled);
    f("MuteSFX", MuteSFX);
    f("ButtonUpSpriteName", _upSpriteName);
    f("ButtonDownSpriteName", _downSpriteName);
    f("ButtonDisableSpriteName", _disableSpriteName);
    f("IconEnableSpriteName", _iconEnableSpriteName);
    f("IconDisableSpriteName", _iconDisableSpriteName);
    f("IconObjectDownOffset", _iconDownOffset);
    f("TouchPriority", _touchPriority);
    f("SwallowsTouches", _swallowsTouches);
    f("UseMultiTouches", _useMultiTouches);
    f("CancelPreviousTouches", _cancelPreviousTouches);
    f("CancelThreshold", _cancelThreshold);
    f("ActionKey", ActionKey);
}

void UIButton::OnCreated() {
    _buttonCtrl = std::make_unique<TouchInput::Components::ButtonComponent>(*this);
    _buttonCtrl->RegisterTouchComponent(_touchPriority);
    _buttonCtrl->CancelThreshold = _cancelThreshold;
    // GetTouchHandler gives null without a controller, so this has to come after _buttonCtrl is
    // made.
    TouchInput::TouchHandler& handler = *GetTouchHandler();
    handler.SwallowsTouches = _swallowsTouches;
    handler.HandleMultipleTouch = _useMultiTouches;
    handler.ShouldCancelPreviousTouches = _cancelPreviousTouches;
}

void UIButton::OnFirstFrame() {
    if (_iconObject) _iconInitialPosition = _iconObject->GetTransform().GetLocalPosition();
    RefreshVisualStartState();
}

void UIButton::OnDestroyed() {
    BaseTouchable::OnDestroyed();
    // From here on GetTouchHandler gives null, the state reads as idle, and state messages are no
    // longer sent.
    _buttonCtrl = nullptr;
}

void UIButton::RefreshVisualStartState() {
    // A sprite that was set stays; the search below the object is for buttons without one.
    if (!_sprite) _sprite = GetObject().GetBelow<VexlySprite>();
    ShowRestingSprites();
}

// Sets the flag and the resting pictures. Refusing touches happens in OnButtonDown, which reads
// the flag at each press.
void UIButton::SetEnabled(bool isEnabled) {
    _isEnabled = isEnabled;
    ShowRestingSprites();
}

void UIButton::ShowRestingSprites() {
    SwitchSprite(_isEnabled ? _upSpriteName : _disableSpriteName);
    SwitchIconSprite(_isEnabled ? _iconEnableSpriteName : _iconDisableSpriteName);
}

void UIButton::SwitchSprite(const std::string& name) {
    if (_sprite && !name.empty()) _sprite->SwitchSprite(name);
}

void UIButton::SwitchIconSprite(const std::string& name) {
    if (_iconSprite && !name.empty()) _iconSprite->SwitchSprite(name);
}

ButtonComponentState UIButton::GetButtonComponentState() const {
    return _buttonCtrl ? _buttonCtrl->CurrentButtonState : ButtonIdle;
}

void UIButton::SetState(ButtonComponentState state) {
    if (_buttonCtrl) _buttonCtrl->CurrentButtonState = state;
}

void UIButton::NotifyObservers(const Value& args) {
    // Anything that is neither empty nor a state goes to observers unchanged and leaves the
    // button's state alone. A state passed in isn't what they hear: with ButtonUp as argument and
    // ButtonFire as current state, they are told ButtonFire.
    if (!args.IsNone() && !args.As<ButtonComponentState>()) return BaseTouchable::NotifyObservers(args);
    if (!_buttonCtrl) return;
    BaseTouchable::NotifyObservers(Value::Object(GetButtonComponentState()));
    // A second call without a new SetState would tell ButtonIdle.
    SetState(ButtonIdle);
}

bool UIButton::HasTold(ButtonComponentState state, const ISubject& subject, const Value& args) const {
    auto told = args.As<ButtonComponentState>();
    // Compares with the state in the message, not the current one. The cast makes both sides
    // ISubject pointers, so they match just when this very button is the subject.
    return &subject == static_cast<const ISubject*>(this) && told && *told == state;
}

bool UIButton::IsFired(const ISubject& subject, const Value& args) const {
    return HasTold(ButtonFire, subject, args);
}

bool UIButton::IsDown(const ISubject& subject, const Value& args) const {
    return HasTold(ButtonDown, subject, args);
}

bool UIButton::IsUp(const ISubject& subject, const Value& args) const {
    return HasTold(ButtonUp, subject, args);
}

bool UIButton::IsCanceled(const ISubject& subject, const Value& args) const {
    return HasTold(ButtonCancel, subject, args);
}

void UIButton::SetTouchPriority(TouchInput::TouchPriority priority) {
    _touchPriority = priority;
    // Before creation the stored value is enough, since OnCreated registers with it.
    if (_buttonCtrl) GetTouchHandler()->Priority = priority;
}

void UIButton::SetCancelThreshold(float threshold) {
    _cancelThreshold = threshold;
    if (_buttonCtrl) _buttonCtrl->CancelThreshold = threshold;
}

void UIButton::SetSwallowsTouches(bool swallowsTouches) {
    if (!_buttonCtrl) return;
    _swallowsTouches = swallowsTouches;
    GetTouchHandler()->SwallowsTouches = swallowsTouches;
}

std::shared_ptr<TouchInput::TouchHandler> UIButton::GetTouchHandler() const {
    return _buttonCtrl ? _buttonCtrl->GetTouchHandler() : nullptr;
}

void UIButton::CancelButton() {
    if (!_buttonCtrl) return;
    // The claims go first, so responses and observers of the cancel find no finger held by this
    // button.
    GetTouchHandler()->ClaimedTouches.clear();
    OnButtonCancel();
}

bool UIButton::OnButtonDown() {
    // Returning false before anything has changed refuses the touch without a picture, sound or
    // message.
    if (!IsActive() || !_isEnabled) return false;
    SetState(ButtonDown);
    SwitchSprite(_downSpriteName);
    PlaySound(_downSFX);
    ButtonDownResponse();
    NotifyObservers({});
    MoveIcon(_iconDownOffset);
    return true;
}

void UIButton::OnButtonUp() {
    SetState(ButtonUp);
    SwitchSprite(_upSpriteName);
    ButtonUpResponse();
    MoveIcon({});
    NotifyObservers({});
}

void UIButton::OnButtonCancel() {
    SetState(ButtonCancel);
    // A button disabled while held keeps its disabled picture when the press is cancelled.
    if (_isEnabled) SwitchSprite(_upSpriteName);
    ButtonCancelResponse();
    MoveIcon({});
    NotifyObservers({});
}

void UIButton::OnButtonFire() {
    SwitchSprite(_upSpriteName);
    if (_telemetryEnabled) LogTap();
    // Responses that read the state see ButtonFire. A cancel nested in one of them runs
    // NotifyObservers too, which would leave ButtonIdle for the telling below.
    SetState(ButtonFire);
    ButtonFiredResponse();
    // A response that leads to another screen cancels all touches, and this one is still held.
    SetState(ButtonFire);
    NotifyObservers({});
    PlaySound(_fireSFX);
    MoveIcon({});
}

void UIButton::LogTap() const {
    const Analytics::TelemetryContext* context = VexlyTelemetry::GetCurrentContext();
    // A button named Buy in a context named Shop logs "Shop.Buy_Tapped", and without a context
    // "Buy_Tapped".
    VexlyTelemetry::LogEvent((context ? context->GetContextName() + "." : "") + GetName() + "_Tapped");
}

void UIButton::PlaySound(const std::shared_ptr<Engine::AudioClip>& clip) const {
    if (!clip || MuteSFX) return;
    if (auto* audio = Audio::AudioManager::GetInstance()) audio->PlayUISFX(clip, _isPlaySFXOneShot);
}

void UIButton::MoveIcon(Engine::Vector3 offset) const {
    // The offset is added to the resting place, not to the current one, so repeated downs don't
    // add up: resting at x 10 with an offset of 2, the icon is at 12 after each. An empty offset
    // brings it back to 10.
    if (_iconObject && _iconInitialPosition)
        _iconObject->GetTransform().SetLocalPosition(*_iconInitialPosition + offset);
}

}  // namespace Vexly::UI::Components
