/*
 * Holds the parts of the switch, which content fills in through Fields, and the two colours, which
 * come from the style.
 */
#pragma once

#include "engine/frame/Ease.h"
#include "flow_ui/widgets/VUIImage.h"
#include "flow_ui/widgets/VUIToggle.h"

namespace Vexly::UI {

/// A toggle whose knob slides between two places while its background changes colour.
class VUIToggleSwitch : public VUIToggle {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    // Equal values mean that changes slide from now on. If the switch was created off and is on by
    // now, the flag becomes false, so the next change jumps and sets it again.
    void OnFirstFrame() override { _isInitialized = IsOn() == _wasOnInAwake; }
    void SetStyle(VUIStyleResource* style) override;

protected:
    void OnValueChanged(bool value) override;

private:
    bool IsBackgroundStyled() const { return VUIStyleResource::ShouldStyleBackground(ActiveStyleMask); }
    void ShowBackground(float share);
    void Place();
    void Slide();
    void ShowBetween(float share);

    Engine::Ref<VUIImage> _background;
    Engine::Ref<VUIImage> _foreground;
    Engine::Ref<Engine::Rectangle> _offPositionAnchor;
    Engine::Ref<Engine::Rectangle> _onPositionAnchor;
    // The knob; without it neither Place nor Slide does anything.
    Engine::Ref<Engine::Rectangle> _stateIndicator;
    Engine::Ease _easeType = Engine::Ease::InQuad;
    float _animationDuration = 0;
    /// Until then a new value is shown at once.
    bool _isInitialized = false;
    bool _wasOnInAwake = false;
    // Clear until a style that covers the background is set.
    Engine::Color _backgroundColorActive = Engine::Color::Clear;
    Engine::Color _backgroundColorInactive = Engine::Color::Clear;
};

}  // namespace Vexly::UI
