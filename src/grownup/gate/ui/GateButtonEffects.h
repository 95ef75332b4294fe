#pragma once

#include "flow_ui/effects/VUIButtonEffect.h"
#include "flow_ui/widgets/VUIImage.h"

namespace Vexly::AgeGates::UI {

/// Black pictures, which can't become darker, become lighter while they are pressed.
class PressedButtonEffect : public Vexly::UI::VUIButtonEffect {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnButtonDeselected(IVUIButton&) override { Restore(); }
    void OnButtonPressed(IVUIButton&) override;
    void OnButtonReleased(IVUIButton&) override { Restore(); }

private:
    void Restore();

    Engine::Ref<Vexly::UI::VUIImage> _image;
    Engine::Color _highlightedColor = Engine::Color(Engine::Color32{53, 53, 53});
    bool _isHighlighted = false;
};

/// Lets the selected button tremble. It rests until its owner enables it.
class ShakeButtonEffect : public Vexly::UI::VUIButtonEffect {
public:
    float HorizontalShakeDistance = 2;
    float HorizontalShakeMultiplier = 15;
    float VerticalShakeDistance = 2;
    float VerticalShakeMultiplier = 15;
    Engine::Vector3 InitialPosition;

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnFrame() override;
    void OnButtonDeselected(IVUIButton& button) override;
    void OnButtonSelected(IVUIButton&) override { _isShaking = true; }

private:
    bool _isShaking = false;
    /// In radians.
    float _horizontalShakeTimer = 0;
    float _verticalShakeTimer = 0;
};

}  // namespace Vexly::AgeGates::UI
