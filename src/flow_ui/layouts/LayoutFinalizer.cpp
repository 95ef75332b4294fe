/*
 * Listens for LayoutCompleted while enabled and then switches off the kinds of layout component
 * that the mask names. Nothing here switches them on again, so disabling this component only ends
 * the listening.
 */
#include "flow_ui/layouts/LayoutFinalizer.h"

#include "engine/canvas/LayoutElement.h"
#include "engine/canvas/LayoutGroup.h"

namespace Vexly::UI::Layouts {

void LayoutFinalizer::Fields(Engine::FieldVisitor& f) {
    f("_componentsMask", _componentsMask);
    f("_includeChildren", _includeChildren);
    f("_includeSelf", _includeSelf);
}

void LayoutFinalizer::OnCreated() {
    _canvasElementEvents = GetObject().GetOrAdd<Utilities::CanvasElementEvents>();
}

void LayoutFinalizer::OnEnabled() {
    _canvasElementEvents->LayoutCompleted.Add(this, &LayoutFinalizer::FinalizeLayout);
}

void LayoutFinalizer::OnDisabled() {
    if (_canvasElementEvents)
        _canvasElementEvents->LayoutCompleted.Remove(this, &LayoutFinalizer::FinalizeLayout);
}

void LayoutFinalizer::FinalizeLayout() {
    // Runs at each completed layout, not just the first, so layout components added in between are
    // caught by the next one.
    SwitchOff<Engine::AspectRatioFitter>(LayoutComponentMask::AspectRatioFitter);
    SwitchOff<Engine::ContentSizeFitter>(LayoutComponentMask::ContentSizeFitter);
    SwitchOff<Engine::LayoutElement>(LayoutComponentMask::LayoutElement);
    SwitchOff<Engine::LayoutGroup>(LayoutComponentMask::LayoutGroup);
}

}  // namespace Vexly::UI::Layouts
