/*
 * Compares the selected control with the mark's parent after each frame, and moves the mark by
 * destroying it and instantiating a new copy.
 */
#include "flow_ui/navigation/SelectionMark.h"

#include "engine/platform/Input.h"

namespace Vexly::UI::Navigation {

void SelectionMark::OnAfterFrame() {
    const auto* events = GetObject().Get<Engine::EventSystem>();
    Mark(events && Engine::Input::AreKeysInUse() ? events->GetSelected() : nullptr);
}

void SelectionMark::Mark(Engine::SceneObject* control) {
    // Also true with neither mark nor control, so an unchanged selection costs nothing more.
    if (control == (_mark ? _mark->GetParent() : nullptr)) return;
    if (_mark) Engine::Destroy(*_mark);
    _mark = nullptr;
    if (!control || !_markTemplate) return;
    _mark = Engine::Instantiate(*_markTemplate, control);
    _mark->SetLayerOfTree(control->GetLayer());
}

}  // namespace Vexly::UI::Navigation
