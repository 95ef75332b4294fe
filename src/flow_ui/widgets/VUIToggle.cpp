/*
 * Raises the button events from the callbacks of the canvas toggle, after the base class has
 * handled them and only while the toggle is interactable. While enabled it also listens to its own
 * ValueChanged, for the sake of derived classes.
 */
#include "flow_ui/widgets/VUIToggle.h"

namespace Vexly::UI {

void VUIToggle::Fields(Engine::FieldVisitor& f) {
    CanvasToggle::Fields(f);
    f("_style", _style);
    f("DefaultStyleMask", DefaultStyleMask);
    f("PlatformSpecificStyleMasks", PlatformSpecificStyleMasks);
}

void VUIToggle::OnEnabled() {
    CanvasToggle::OnEnabled();
    ValueChanged.AddOnce(this, &VUIToggle::OnOwnValueChanged);
}

void VUIToggle::OnDisabled() {
    CanvasToggle::OnDisabled();
    ValueChanged.Remove(this, &VUIToggle::OnOwnValueChanged);
}

void VUIToggle::SetStyle(VUIStyleResource* style) {
    _style = style;
    // Worked out anew with each style, so changed masks count from the next call on. This happens
    // without a style, too.
    ActiveStyleMask = PlatformSpecificStyleMasks.GetActive(DefaultStyleMask);
}

void VUIToggle::Raise(const Engine::Event<Interfaces::IVUIButton&>& event) {
    if (IsInteractable()) event(*this);
}

void VUIToggle::OnPointerDown(const PointerEvent& event) {
    CanvasToggle::OnPointerDown(event);
    Raise(Pressed);
}

void VUIToggle::OnPointerUp(const PointerEvent& event) {
    CanvasToggle::OnPointerUp(event);
    // A finger that has left the toggle or is dragging releases nothing.
    if (_isPointerInside && !event.IsDragging) Raise(Released);
}

void VUIToggle::OnPointerEnter(const PointerEvent& event) {
    CanvasToggle::OnPointerEnter(event);
    _isPointerInside = true;
}

void VUIToggle::OnPointerExit(const PointerEvent& event) {
    CanvasToggle::OnPointerExit(event);
    _isPointerInside = false;
}

void VUIToggle::OnSelected() {
    CanvasToggle::OnSelected();
    Raise(Selected);
}

void VUIToggle::OnDeselected() {
    CanvasToggle::OnDeselected();
    Raise(Deselected);
}

void VUIToggle::OnSubmit() {
    CanvasToggle::OnSubmit();
    // A submit has no pointer, so the check for one inside is left out.
    Raise(Released);
}

}  // namespace Vexly::UI
