/*
 * Brings a pointer click and a submit to the same end: handlers in code run first, then the calls
 * bound by content, and neither while the control can't be used.
 */
#include "engine/canvas/CanvasButton.h"

namespace Engine {

void CanvasButton::Fields(FieldVisitor& f) {
    Selectable::Fields(f);
    f("clicked", _calls);
}

void CanvasButton::Click() {
    if (!IsInteractable()) return;
    Clicked();
    Raise(_calls);
}

void CanvasButton::OnPointerClick(const PointerEvent&) {
    Click();
}

void CanvasButton::OnSubmit() {
    Selectable::OnSubmit();
    Click();
}

}  // namespace Engine
