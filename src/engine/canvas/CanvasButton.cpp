#include "engine/canvas/CanvasButton.h"

namespace Engine {

void CanvasButton::OnPointerClick(const PointerEvent&) {
    if (IsInteractable()) Clicked();
}

void CanvasButton::OnSubmit() {
    if (IsInteractable()) Clicked();
}

}  // namespace Engine
