/*
 * Turns the pointer, selection and submit callbacks of the canvas button into button events and
 * colour fades. The handlers let the base class act first, then update what they remember of the
 * pointer, raise an event and show colours. A release can come from the lifted finger or from the
 * click after it, and a flag that both handlers share keeps it to one event. The colours all go
 * through ShowColors, which has the last word on a disabled button.
 */
#include "flow_ui/widgets/VUIButton.h"

#include "flow_ui/widgets/VUIEventSystem.h"

namespace Vexly::UI {

using Engine::ColorBlock;
using Engine::SelectableState;

void VUIButton::Fields(Engine::FieldVisitor& f) {
    CanvasButton::Fields(f);
    f("DefaultStyleMask", DefaultStyleMask);
    f("PlatformSpecificStyleMasks", PlatformSpecificStyleMasks);
    f("_text", _text);
    f("_isTextStyled", _isTextStyled);
}

void VUIButton::Raise(const ButtonEvent& event) {
    if (IsInteractable()) event(*this);
}

// The selection is cleared after the listeners have run, and also when the button isn't
// interactable and Raise stays silent.
void VUIButton::Release() {
    Raise(Released);
    VUIEventSystem::SetSelectedSceneNode(nullptr);
}

void VUIButton::SetInteractable(bool isInteractable) {
    // Without a real change no fade is started, so a pressed or highlighted look survives a
    // repeated call.
    if (isInteractable == GetInteractable()) return;
    CanvasButton::SetInteractable(isInteractable);
    // ShowColors asks IsInteractable, so the base class must have the new value before this line.
    isInteractable ? SetNormalColors() : SetDisabledColors();
}

void VUIButton::SetForegroundColors(const ColorBlock& colors) {
    _textColors = colors;
    SetNormalColors();
}

Styles::VUIStyleMask VUIButton::GetActiveStyleMask() {
    // Later changes to the two mask fields no longer reach the button once this is set.
    if (!_activeStyleMask) _activeStyleMask = PlatformSpecificStyleMasks.GetActive(DefaultStyleMask);
    return *_activeStyleMask;
}

void VUIButton::ShowColors(Engine::Color ColorBlock::*state) {
    // A disabled button looks disabled, whatever fingers do on it.
    if (!IsInteractable()) state = &ColorBlock::Disabled;
    // Both fades take their duration from the background colours; that of _textColors isn't used.
    float seconds = GetColors().FadeDuration;
    Engine::CanvasGraphic* background = GetTargetGraphic();
    if (background && Styles::VUIStyleResource::ShouldStyleBackground(GetActiveStyleMask()))
        background->CrossFadeColor(GetColors().*state, seconds);
    if (!_text || !_isTextStyled) return;
    // This overwrites the caption's own colour, so a caption that is to keep it needs
    // _isTextStyled off.
    _text->SetColor(Engine::Color::White);
    _text->CrossFadeColor(_textColors.*state, seconds);
}

void VUIButton::OnStateChanged(SelectableState state, bool) {
    // The state is the index here, so the order must be that of SelectableState: index 2 gives
    // Pressed.
    static constexpr Engine::Color ColorBlock::*colors[] = {&ColorBlock::Normal, &ColorBlock::Highlighted,
                                                            &ColorBlock::Pressed, &ColorBlock::Disabled};
    ShowColors(colors[static_cast<std::size_t>(state)]);
}

void VUIButton::OnPointerEnter(const PointerEvent& event) {
    CanvasButton::OnPointerEnter(event);
    _isPointerInside = true;
    SetHighlightedColors();
    Raise(Selected);
}

void VUIButton::OnPointerExit(const PointerEvent& event) {
    CanvasButton::OnPointerExit(event);
    _isPointerInside = false;
    SetNormalColors();
    Raise(Deselected);
    VUIEventSystem::SetSelectedSceneNode(nullptr);
}

void VUIButton::OnPointerDown(const PointerEvent& event) {
    CanvasButton::OnPointerDown(event);
    // Kept even when no event is raised, as the release is measured from here.
    _pointerDownPosition = event.Position;
    if (_isPointerInside) Raise(Pressed);
    SetPressedColors();
}

// The distance must be below the threshold, not equal to it. From (100, 100) to (103, 104) it is
// 5, which is in place with a threshold of 6 but not with 5. Without a VUIEventSystem as the
// current one the answer is no, and the release is left to OnPointerClick.
bool VUIButton::IsReleasedInPlace() const {
    auto* events = dynamic_cast<VUIEventSystem*>(Engine::EventSystem::GetCurrent());
    return events && Engine::Distance(_pointerDownPosition, _pointerUpPosition) <
                         static_cast<float>(events->GetPixelDragThreshold());
}

void VUIButton::OnPointerUp(const PointerEvent& event) {
    CanvasButton::OnPointerUp(event);
    _pointerUpPosition = event.Position;
    if (_isPointerInside && IsReleasedInPlace()) {
        _didPointerUpHandleReleasedAction = true;
        Release();
    }
    _pointerDownPosition = _pointerUpPosition = {};
    SetNormalColors();
}

void VUIButton::OnPointerClick(const PointerEvent& event) {
    CanvasButton::OnPointerClick(event);
    // Reading the flag also clears it, so a release that OnPointerUp has handled silences one
    // click and not the next.
    bool isHandled = std::exchange(_didPointerUpHandleReleasedAction, false);
    if (!isHandled && IsEventSystemEnabled()) Release();
}

void VUIButton::OnSubmit() {
    CanvasButton::OnSubmit();
    // A submit comes without a pointer, so the button counts as entered until an exit or a
    // deselection.
    _isPointerInside = true;
    // Raised directly and not through Release, which would clear the selection.
    if (IsEventSystemEnabled()) Raise(Released);
}

void VUIButton::OnSelected() {
    CanvasButton::OnSelected();
    _isPointerInside = true;
    Raise(Selected);
    SetHighlightedColors();
}

void VUIButton::OnDeselected() {
    CanvasButton::OnDeselected();
    _isPointerInside = false;
    Raise(Deselected);
    SetNormalColors();
}

}  // namespace Vexly::UI
