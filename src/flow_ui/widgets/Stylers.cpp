/*
 * Passes the colours of a style on to a button, a single graphic or a text field. Each SetStyle
 * reads the style when it is called and keeps no pointer to it, so a changed style has to be set
 * again to show. Without a style or a target nothing is touched.
 */
#include "flow_ui/widgets/Stylers.h"

#include "core/extensions/ColorExtensions.h"

namespace Vexly::UI::Styles {

void ButtonStyler::Fields(Engine::FieldVisitor& f) {
    f("_button", _button);
    f("_isBackgroundStyled", _isBackgroundStyled);
    f("_isForegroundStyled", _isForegroundStyled);
}

void ButtonStyler::SetStyle(VUIStyleResource* style) {
    if (!_button || !style) return;
    // The mask is the one active for the target platform. None stops here, while Default has the
    // background bit set and passes.
    if (!VUIStyleResource::ShouldStyleBackground(_button->GetActiveStyleMask())) return;
    if (_isBackgroundStyled) _button->SetBackgroundColors(style->ButtonColors);
    if (_isForegroundStyled) _button->SetForegroundColors(style->ButtonTextColors);
}

void GraphicColorStyler::Fields(Engine::FieldVisitor& f) {
    f("_target", _target);
    f("_colorType", _colorType);
}

void GraphicColorStyler::SetStyle(VUIStyleResource* style) {
    if (style && _target) _target->SetColor(GetColor(*style, _colorType));
}

Engine::Color GraphicColorStyler::GetColor(const VUIStyleResource& style, ColorType type) {
    auto inverted = [](Color32 color) { return Engine::Color(Extensions::Invert(color, false)); };
    // Default and Text leave the switch and share the return below it, which also catches numbers
    // outside the enum. There is no default label, so compilers can warn when a new value has no
    // case.
    switch (type) {
        case ColorType::Neutral:
            return Engine::Color(style.NeutralColor);
        case ColorType::NeutralInverted:
            return inverted(style.NeutralColor);
        case ColorType::Primary:
            return Engine::Color(style.PrimaryColor);
        case ColorType::PrimaryInverted:
            return inverted(style.PrimaryColor);
        case ColorType::TextInverted:
            return inverted(style.TextColor);
        case ColorType::Default:
        case ColorType::Text:
            break;
    }
    return Engine::Color(style.TextColor);
}

void TextFieldStyler::Fields(Engine::FieldVisitor& f) {
    f("_background", _background);
    f("_text", _text);
}

void TextFieldStyler::SetStyle(VUIStyleResource* style) {
    if (!style) return;
    // The same pair that both derived schemes give a button at rest: neutral behind, the text
    // colour in front.
    if (_background) _background->SetColor(Engine::Color(style->NeutralColor));
    if (_text) _text->SetColor(Engine::Color(style->TextColor));
}

}  // namespace Vexly::UI::Styles
