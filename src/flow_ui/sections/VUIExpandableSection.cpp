/*
 * Connects a toggle to an expandable element while enabled, so that each change of the toggle
 * opens or closes it. A separate overlay component takes a colour from a style and hands it to its
 * images.
 */
#include "flow_ui/sections/VUIExpandableSection.h"

#include "engine/canvas/CanvasScrollView.h"

namespace Vexly::UI {

void VUIExpandableSection::Fields(Engine::FieldVisitor& f) {
    f("_expandable", _expandable);
    f("_toggle", _toggle);
    f("_stateIndicator", _stateIndicator);
}

void VUIExpandableSection::OnEnabled() {
    if (_toggle) _toggle->ValueChanged.Add(this, &VUIExpandableSection::OnToggleChanged);
}

void VUIExpandableSection::OnDisabled() {
    if (_toggle) _toggle->ValueChanged.Remove(this, &VUIExpandableSection::OnToggleChanged);
}

void VUIExpandableSection::OnToggleChanged(bool isOn) {
    // Steps on by one instead of reading isOn, so its first state must match the toggle's.
    if (_stateIndicator) _stateIndicator->Next();
    if (!_expandable) return;
    isOn ? _expandable->Open() : _expandable->Close();
    // Comes after Open, which has updated the opened size by then. Closing doesn't scroll.
    auto* list = _expandable->GetObject().GetAbove<Engine::CanvasScrollView>();
    if (list && isOn)
        list->KeepInSight(_toggle->GetObject().GetOrAdd<Engine::Rectangle>(),
                          _expandable->GetObject().GetOrAdd<Engine::Rectangle>());
}

void VUIExpandableSectionOverlay::Fields(Engine::FieldVisitor& f) {
    f("_images", _images);
    f("_style", _style);
}

void VUIExpandableSectionOverlay::SetStyle(Styles::VUIStyleResource* style) {
    // Without a style the earlier style and colours stay.
    if (!style) return;
    _style = style;
    SetColor(Engine::Color(style->BackgroundColor));
}

void VUIExpandableSectionOverlay::SetColor(Engine::Color color) {
    // Stored apart from the images, so GetColor also answers when there are none.
    _color = color;
    for (const auto& image : _images) {
        if (image) image->SetColor(color);
    }
}

}  // namespace Vexly::UI
