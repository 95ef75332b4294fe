/*
 * Derives whole colour schemes from a few chosen colours and builds the material for grey
 * pictures. Both schemes begin with DeriveCommonColors and then fill the five colour blocks
 * through SetStates. The material is built when the asset is enabled and takes the grayscale
 * colours of that moment, so a scheme derived afterwards shows in it only once it is built again.
 */
#include "flow_ui/styles/VUIStyleResource.h"

#include "core/extensions/ColorExtensions.h"
#include "toolkit/colours/ColorExtensions.h"

namespace Vexly::UI::Styles {

using Colors::Darken;
using Colors::Lighten;
using Engine::Color;
using Engine::Mix;

namespace {

/// The multiplier and the time to fade stay.
void SetStates(ColorBlock& block, Color normal, Color highlighted, Color pressed, Color disabled) {
    block.Normal = normal;
    block.Highlighted = highlighted;
    block.Pressed = pressed;
    block.Disabled = disabled;
}

}  // namespace

void GrayscaleColorBlock::Fields(Engine::FieldVisitor& f) {
    f("_baseColor", BaseColor);
    f("_highlightColor", HighlightColor);
    f("_outlineColor", OutlineColor);
}

// The names are given as text and some differ from their members by a leading underscore, so
// renaming a member does not change the name that the visitor gets.
void VUIStyleResource::Fields(Engine::FieldVisitor& f) {
    f("_primaryColor", PrimaryColor);
    f("_neutralColor", NeutralColor);
    f("_disabledColor", DisabledColor);
    f("_textColor", TextColor);
    f("DarkeningFactor", DarkeningFactor);
    f("_backgroundColor", BackgroundColor);
    f("_buttonColors", ButtonColors);
    f("_buttonTextColors", ButtonTextColors);
    f("_toggleButtonColors", ToggleButtonColors);
    f("_toggleButtonTextColors", ToggleButtonTextColors);
    f("_toggleSwitchColors", ToggleSwitchColors);
    f("ToggleSwitchActiveColor", ToggleSwitchActiveColor);
    f("ToggleSwitchInactiveColor", ToggleSwitchInactiveColor);
    f("_grayscaleColors", GrayscaleColors);
    f("GrayscaleShader", GrayscaleShader);
}

void VUIStyleResource::CreateMaterials() {
    // The material then stays null, and VUIGrayscaleImage takes that as the sign to leave its
    // picture alone.
    if (!GrayscaleShader) return;
    _grayscaleMaterial = std::make_shared<Engine::Material>(GrayscaleShader);
    _grayscaleMaterial->SetName(MaterialNames::Grayscale);
    for (auto keyword :
         {ShaderKeywords::UseGrayscaleColoring, ShaderKeywords::UseCanvasUI, ShaderKeywords::UseVertexColors})
        _grayscaleMaterial->SetKeyword(keyword, true);
    auto set = [&](std::string_view property, Color32 color) {
        // The shader is a field of the asset and can be any, so a colour that it does not declare
        // is skipped.
        if (_grayscaleMaterial->HasProperty(property)) _grayscaleMaterial->SetColor(property, Color(color));
    };
    set(PropertyNames::GrayscaleBaseColor, GrayscaleColors.BaseColor);
    set(PropertyNames::GrayscaleHighlightColor, GrayscaleColors.HighlightColor);
    set(PropertyNames::GrayscaleOutlineColor, GrayscaleColors.OutlineColor);
}

// Has to run before the blocks are filled, because they read the TextColor that is set here. It
// overwrites the text, background and grayscale colours, so values picked by hand for these are
// lost when a scheme is derived.
void VUIStyleResource::DeriveCommonColors() {
    TextColor = Extensions::Invert(NeutralColor, false);
    // Listed in the order of the struct's fields: base, highlight, outline. The darkened primary
    // colour therefore goes to the dark parts of a picture and white to the bright ones.
    GrayscaleColors = {PrimaryColor, {255, 255, 255}, Color32(Darken(Color(PrimaryColor), DarkeningFactor))};
    BackgroundColor = PrimaryColor;
}

// Reads the primary, neutral, disabled and toggle switch colours and overwrites all five blocks.
// Highlighting leaves the backgrounds of buttons and toggles neutral and shows in their text
// instead.
void VUIStyleResource::GenerateColorSchemeFromPrimaryColor() {
    DeriveCommonColors();
    Color primary(PrimaryColor);
    Color neutral(NeutralColor);
    Color disabled(DisabledColor);
    Color text(TextColor);
    Color active(ToggleSwitchActiveColor);
    Color darkActive(Darken(ToggleSwitchActiveColor, 0.5f));
    SetStates(ButtonColors, neutral, neutral, Mix(neutral, Color::Black, 0.1f), disabled);
    SetStates(ButtonTextColors, text, Lighten(primary, 0.25f), primary, Mix(text, disabled, 0.5f));
    SetStates(ToggleButtonColors, neutral, neutral, Mix(neutral, primary, 0.5f), disabled);
    SetStates(ToggleButtonTextColors, primary, Lighten(primary, 0.25f), text, Mix(primary, disabled, 0.5f));
    // The switch has no block of its own for being off: the inactive colour sits in the disabled
    // state.
    SetStates(ToggleSwitchColors, active, darkActive, darkActive, Color(ToggleSwitchInactiveColor));
}

// Unlike the other scheme, this one marks the highlighted state on the background too, with a
// shade of the primary colour.
void VUIStyleResource::InitializeAppleTvColors() {
    DeriveCommonColors();
    Color primary(PrimaryColor);
    Color neutral(NeutralColor);
    Color disabled(DisabledColor);
    // A quarter of the factor keeps this shade closer to the primary colour than the pressed one:
    // with the default of 0.5, Darken gets 0.125 here and 0.5 for pressed.
    Color highlighted = Darken(primary, 0.25f * DarkeningFactor);
    Color pressed = Darken(primary, DarkeningFactor);
    SetStates(ButtonColors, neutral, highlighted, pressed, disabled);
    SetStates(ButtonTextColors, Color(TextColor), primary, neutral, disabled);
    SetStates(ToggleButtonColors, neutral, highlighted, pressed, disabled);
    SetStates(ToggleButtonTextColors, Color::Black, neutral, neutral, disabled);
    // Here the highlighted state comes from the inactive colour and the pressed one from the
    // active colour, so the two differ.
    SetStates(ToggleSwitchColors, Color(ToggleSwitchActiveColor),
              Color(Darken(ToggleSwitchInactiveColor, 0.5f)), Color(Darken(ToggleSwitchActiveColor, 0.5f)),
              Color(ToggleSwitchInactiveColor));
}

}  // namespace Vexly::UI::Styles
