/*
 * Registers the "UI/Grayscale" shader with its properties, their starting values and the colour
 * code that maps a picture's brightness onto three colours. VUIStyleResource sets the same names
 * on its material, so both sides take them from the same constants.
 */
#include "flow_ui/styles/GrayscaleShader.h"

#include "flow_ui/styles/VUIStyleResource.h"

namespace Vexly::UI::Styles {

void AddGrayscaleShader() {
    using Names = VUIStyleResource::PropertyNames;
    using Keywords = VUIStyleResource::ShaderKeywords;
    auto color = [](std::string_view name) {
        return Engine::ShaderSource::Property{std::string(name), Engine::Color::White};
    };
    // Starts at 0, which the tests against 0.5 in the colour code read as off.
    auto keyword = [](std::string_view name) {
        return Engine::ShaderSource::Property{std::string(name), 0.0f};
    };
    // The three weights add up to 1, so grey runs from 0 to 2 and both mixes meet in the base
    // colour at 1. A brightness of 0.25 gives 0.5, halfway from outline to base; 0.75 gives 1.5,
    // halfway from base to highlight. Only rgb is replaced, so the texture's own alpha stays.
    Engine::Shader::Add({.name = "UI/Grayscale",
                         .properties = {{"_MainTex", Engine::TextureSlot{}},
                                        color(Names::GrayscaleBaseColor),
                                        color(Names::GrayscaleHighlightColor),
                                        color(Names::GrayscaleOutlineColor),
                                        keyword(Keywords::UseGrayscaleColoring),
                                        keyword(Keywords::UseCanvasUI),
                                        keyword(Keywords::UseVertexColors)},
                         .color = R"(
                             vec4 shade = texture(_MainTex, _MainTexUv);
                             float grey = dot(shade.rgb, vec3(0.299, 0.587, 0.114)) * 2.0;
                             vec4 colored = grey < 1.0
                                 ? mix(_GrayscaleOutlineColor, _GrayscaleBaseColor, grey)
                                 : mix(_GrayscaleBaseColor, _GrayscaleHighlightColor, grey - 1.0);
                             shade.rgb = USE_GRAYSCALE_COLORING > 0.5 ? colored.rgb : shade.rgb;
                             return USE_VERTEX_COLORS > 0.5 ? shade * tint : shade;)"});
}

}  // namespace Vexly::UI::Styles
