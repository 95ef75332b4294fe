/*
 * Two effects that react to a button's events. One lightens a black picture during a press and
 * turns it back on release or deselection. The other circles its object around a resting position,
 * frame by frame, from selection until deselection. Each keeps a flag, so that it only acts on a
 * state it has itself begun.
 */
#include "grownup/gate/ui/GateButtonEffects.h"

#include <cmath>
#include <numbers>

#include "engine/base/Time.h"

namespace Vexly::AgeGates::UI {

void PressedButtonEffect::Fields(Engine::FieldVisitor& f) {
    VUIButtonEffect::Fields(f);
    f("_image", _image);
    f("HighlightedColor", _highlightedColor);
}

void PressedButtonEffect::OnButtonPressed(IVUIButton&) {
    // Pictures of another colour stay as they are, and the flag stays false, so Restore won't
    // paint them black.
    if (!_image || _image->GetColor() != Engine::Color::Black) return;
    _isHighlighted = true;
    _image->SetColor(_highlightedColor);
}

void PressedButtonEffect::Restore() {
    // The exchange clears the flag, so a release followed by a deselection restores only once.
    if (_image && std::exchange(_isHighlighted, false)) _image->SetColor(Engine::Color::Black);
}

void ShakeButtonEffect::Fields(Engine::FieldVisitor& f) {
    VUIButtonEffect::Fields(f);
    f("HorizontalShakeDistance", HorizontalShakeDistance);
    f("HorizontalShakeMultiplier", HorizontalShakeMultiplier);
    f("VerticalShakeDistance", VerticalShakeDistance);
    f("VerticalShakeMultiplier", VerticalShakeMultiplier);
    f("InitialPosition", InitialPosition);
}

void ShakeButtonEffect::OnCreated() {
    VUIButtonEffect::OnCreated();
    SetEnabled(false);
}

void ShakeButtonEffect::OnButtonDeselected(IVUIButton&) {
    _isShaking = false;
    _horizontalShakeTimer = _verticalShakeTimer = 0;
    GetTransform().SetLocalPosition(InitialPosition);
}

void ShakeButtonEffect::OnFrame() {
    if (!_isShaking) return;
    constexpr float turn = 2 * std::numbers::pi_v<float>;
    const float seconds = Engine::Time::Delta();
    // The phase wraps after a full turn and so stays small; at the default 15 radians a second
    // that takes about 0.42 seconds.
    _horizontalShakeTimer = std::fmod(_horizontalShakeTimer + seconds * HorizontalShakeMultiplier, turn);
    _verticalShakeTimer = std::fmod(_verticalShakeTimer + seconds * VerticalShakeMultiplier, turn);
    // With the default distances the path is a circle of radius 2 that begins at an offset of (2,
    // 0).
    GetTransform().SetLocalPosition(InitialPosition +
                                    Engine::Vector3{std::cos(_horizontalShakeTimer) * HorizontalShakeDistance,
                                                    std::sin(_verticalShakeTimer) * VerticalShakeDistance});
}

}  // namespace Vexly::AgeGates::UI
