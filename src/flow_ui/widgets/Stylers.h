/*
 * Components that carry a style to the widgets of a screen. All of them implement IVUIStylable, so
 * whoever hands out a style needs to know SetStyle alone. What they colour is a reference named in
 * Fields, and it may be left unset.
 */
#pragma once

#include "flow_ui/styles/VUIStyle.h"
#include "flow_ui/widgets/VUIButton.h"
#include "flow_ui/widgets/VUIImage.h"

namespace Vexly::UI::Styles {

/// Gives a button the style's colours, as far as the button's mask lets it.
class ButtonStyler : public Engine::Component, public Interfaces::IVUIStylable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void SetStyle(VUIStyleResource* style) override;

private:
    Engine::Ref<VUIButton> _button;
    // These two narrow what the button's mask allows and cannot widen it. When one is false, the
    // button keeps the colours it has for that part.
    bool _isBackgroundStyled = true;
    bool _isForegroundStyled = true;
};

// A new value needs a row in EnumNames and a case in GetColor; without the case it is shown in the
// text colour, as Default and Text are.
enum class ColorType { Default, Neutral, NeutralInverted, Primary, PrimaryInverted, Text, TextInverted };
constexpr auto EnumNames(ColorType) {
    using enum ColorType;
    return std::to_array<Engine::EnumName<ColorType>>({{Default, "Default"},
                                                       {Neutral, "Neutral"},
                                                       {NeutralInverted, "NeutralInverted"},
                                                       {Primary, "Primary"},
                                                       {PrimaryInverted, "PrimaryInverted"},
                                                       {Text, "Text"},
                                                       {TextInverted, "TextInverted"}});
}

/// Gives a graphic one colour of the style.
class GraphicColorStyler : public Engine::Component, public Interfaces::IVUIStylable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void SetStyle(VUIStyleResource* style) override;
    // Needs no component, so other code can look up a colour by its type as well.
    static Engine::Color GetColor(const VUIStyleResource& style, ColorType type);

private:
    Engine::Ref<Engine::CanvasGraphic> _target;
    ColorType _colorType = ColorType::Default;
};

// Colours the background and the text of a field independently, so either reference can be empty
// without holding back the other.
class TextFieldStyler : public Engine::Component, public Interfaces::IVUIStylable {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void SetStyle(VUIStyleResource* style) override;

private:
    Engine::Ref<VUIImage> _background;
    Engine::Ref<VUIText> _text;
};

}  // namespace Vexly::UI::Styles
