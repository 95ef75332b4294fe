/*
 * Moves a knob between two anchors and mixes the background colour to match. A share from 0 (off)
 * to 1 (on) drives both: Place jumps to one end, while Slide runs a tween that hands the values
 * between to ShowBetween. OnValueChanged chooses between the two by _isInitialized.
 */
#include "flow_ui/widgets/VUIToggleSwitch.h"

#include "engine/frame/Tween.h"

namespace Vexly::UI {

using Engine::Mix;

void VUIToggleSwitch::Fields(Engine::FieldVisitor& f) {
    VUIToggle::Fields(f);
    f("_background", _background);
    f("_foreground", _foreground);
    f("_offPositionAnchor", _offPositionAnchor);
    f("_onPositionAnchor", _onPositionAnchor);
    f("_stateIndicator", _stateIndicator);
    f("_easeType", _easeType);
    f("_animationDuration", _animationDuration);
}

void VUIToggleSwitch::OnCreated() {
    VUIToggle::OnCreated();
    // OnFirstFrame compares this with the value it finds then.
    _wasOnInAwake = IsOn();
    if (auto* group = GetObject().Get<Engine::CanvasToggleGroup>()) group->SetAllowsAllOff(true);
    // The places of the knob stand where their anchors hold them only after a layout.
    Engine::Layout::RebuildNow(GetObject().GetOrAdd<Engine::Rectangle>());
    Place();
}

void VUIToggleSwitch::SetStyle(VUIStyleResource* style) {
    VUIToggle::SetStyle(style);
    if (!style || !IsBackgroundStyled()) return;
    // The style has no colours named for on and off: Normal serves as on, Disabled as off.
    _backgroundColorActive = style->ToggleSwitchColors.Normal;
    _backgroundColorInactive = style->ToggleSwitchColors.Disabled;
    if (_foreground) _foreground->SetColor(Engine::Color(style->NeutralColor));
    ShowBackground(IsOn() ? 1 : 0);
}

void VUIToggleSwitch::ShowBackground(float share) {
    if (_background && IsBackgroundStyled())
        _background->SetColor(Mix(_backgroundColorInactive, _backgroundColorActive, share));
}

void VUIToggleSwitch::Place() {
    if (!_stateIndicator) return;
    const auto& anchor = IsOn() ? _onPositionAnchor : _offPositionAnchor;
    // Without the anchor for the current value the knob goes to the zero position.
    _stateIndicator->GetTransform().SetPosition(anchor ? anchor->GetTransform().GetPosition()
                                                       : Engine::Vector3{});
    ShowBackground(IsOn() ? 1 : 0);
}

void VUIToggleSwitch::ShowBetween(float share) {
    ShowBackground(share);
    // The background is mixed even when the knob or an anchor is missing. With both anchors, a
    // share of 0.25 puts the knob a quarter of the way from off to on.
    if (!_stateIndicator || !_offPositionAnchor || !_onPositionAnchor) return;
    _stateIndicator->GetTransform().SetPosition(Mix(_offPositionAnchor->GetTransform().GetPosition(),
                                                    _onPositionAnchor->GetTransform().GetPosition(), share));
}

void VUIToggleSwitch::Slide() {
    if (!_stateIndicator) return;
    // A slide that still runs would go on moving the same knob.
    Engine::Tweens::Kill(*this);
    float end = IsOn() ? 1 : 0;
    // Starts at the opposite end: turning on runs from 0 to 1, turning off from 1 to 0.
    Engine::Tweens::Value(*this, 1 - end, end, _animationDuration, [this](float share) {
        ShowBetween(share);
    }).SetEase(_easeType);
}

void VUIToggleSwitch::OnValueChanged(bool value) {
    VUIToggle::OnValueChanged(value);
    // The exchange sets the flag and returns its old value, so the first change after a false
    // jumps and later ones slide.
    std::exchange(_isInitialized, true) ? Slide() : Place();
}

}  // namespace Vexly::UI
