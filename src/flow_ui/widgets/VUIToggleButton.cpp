/*
 * Keeps the colours of a button-like toggle in step with its value and with the pointer. Show
 * paints one colour of a block on both the background and the caption; ShowValue picks that colour
 * from IsOn. Each event handler calls the VUIToggle version first and then repaints, so the look
 * follows whatever the base has just changed. ActiveStyleMask decides which of the two parts is
 * painted at all.
 */
#include "flow_ui/widgets/VUIToggleButton.h"

namespace Vexly::UI {

using Engine::ColorBlock;
using Engine::SelectableState;

void VUIToggleButton::Fields(Engine::FieldVisitor& f) {
    VUIToggle::Fields(f);
    f("_text", _text);
}

void VUIToggleButton::OnCreated() {
    VUIToggle::OnCreated();
    // Until SetStyle brings others, the background uses the colours that the toggle itself was
    // given.
    _backgroundColors = GetColors();
}

void VUIToggleButton::OnEnabled() {
    VUIToggle::OnEnabled();
    ShowValue();
}

void VUIToggleButton::SetText(const std::string& text) {
    if (_text) _text->SetValue(text);
}

void VUIToggleButton::SetFont(std::shared_ptr<Engine::Font> font) {
    if (_text) _text->SetFont(std::move(font));
}

void VUIToggleButton::SetFontStyle(Engine::FontStyle style) {
    if (_text) _text->SetStyle(style);
}

void VUIToggleButton::SetStyle(VUIStyleResource* style) {
    VUIToggle::SetStyle(style);
    // Without a style the colours taken earlier stay in force.
    if (!style) return;
    _backgroundColors =
        VUIStyleResource::ShouldStyleBackground(ActiveStyleMask) ? style->ToggleButtonColors : ColorBlock{};
    if (VUIStyleResource::ShouldStyleText(ActiveStyleMask)) {
        _textColors = style->ToggleButtonTextColors;
        // A duration of 0 puts the caption on its normal colour at once; ShowValue below then
        // fades it to the colour of the value.
        if (_text) _text->CrossFadeColor(_textColors.Normal, 0);
    }
    ShowValue();
}

// The state is a pointer to a member of ColorBlock, so one argument picks the matching colour from
// both blocks. Each block brings its own FadeDuration, which isInstant replaces with 0.
void VUIToggleButton::Show(BlockColor state, bool isInstant) {
    auto fade = [=](Engine::CanvasGraphic& graphic, const ColorBlock& colors) {
        graphic.CrossFadeColor(colors.*state, isInstant ? 0 : colors.FadeDuration);
    };
    if (GetTargetGraphic() && VUIStyleResource::ShouldStyleBackground(ActiveStyleMask))
        fade(*GetTargetGraphic(), _backgroundColors);
    // Background and caption are checked apart: a button without a caption still gets its
    // background.
    if (!_text || !VUIStyleResource::ShouldStyleText(ActiveStyleMask)) return;
    _text->SetColor(Engine::Color::White);
    fade(*_text, _textColors);
}

void VUIToggleButton::ShowValue(bool isInstant) {
    Show(IsOn() ? &ColorBlock::Pressed : &ColorBlock::Normal, isInstant);
}

void VUIToggleButton::OnValueChanged(bool value) {
    VUIToggle::OnValueChanged(value);
    ShowValue();
}

void VUIToggleButton::OnStateChanged(SelectableState state, bool) {
    // Being on outweighs the pointer: a toggle that is on and Highlighted gets Pressed here. When
    // it is off, states other than Pressed and Highlighted end as Normal.
    if (IsOn() || state == SelectableState::Pressed)
        Show(&ColorBlock::Pressed);
    else
        Show(state == SelectableState::Highlighted ? &ColorBlock::Highlighted : &ColorBlock::Normal);
}

void VUIToggleButton::OnPointerDown(const PointerEvent& event) {
    VUIToggle::OnPointerDown(event);
    Show(&ColorBlock::Pressed);
}

void VUIToggleButton::OnPointerUp(const PointerEvent& event) {
    VUIToggle::OnPointerUp(event);
    // The press showed Pressed whatever the value was, so the colour has to be taken from the
    // value again.
    ShowValue();
}

void VUIToggleButton::OnPointerEnter(const PointerEvent& event) {
    VUIToggle::OnPointerEnter(event);
    Show(&ColorBlock::Highlighted);
}

void VUIToggleButton::OnPointerExit(const PointerEvent& event) {
    VUIToggle::OnPointerExit(event);
    ShowValue();
}

void VUIToggleButton::OnDeselected() {
    VUIToggle::OnDeselected();
    ShowValue(true);
}

}  // namespace Vexly::UI
