/*
 * Registers four shaders that fade a picture or a text out at two edges, and sets those edges on a
 * renderer's material.
 */
#include "touch_ui/views/ClipShaders.h"

#include "engine/text/GlyphMesh.h"

namespace Vexly::UI::Components::ClipShaders {

namespace {

using Engine::Shader;

// The coverage code must declare shade, because the last line scales its alpha. The two edges may
// come in either order. The value inside is the distance to the nearer edge, negative beyond the
// band: 4 units within it give half the alpha, 8 or more give all of it.
void AddOne(std::string_view name, const std::string& axis, const std::string& coverage) {
    const std::string band =
        "vec2 band = vec2(min(_PositionTop, _PositionBottom), max(_PositionTop, "
        "_PositionBottom));\n"
        "float inside = min(place." +
        axis + " - band.x, band.y - place." + axis + ");\n";
    Shader::Add({.name = std::string(name),
                 .properties = {{"_MainTex", Engine::TextureSlot{}},
                                {"_Color", Engine::Color::White},
                                {"_PositionTop", 0.0f},
                                {"_PositionBottom", 0.0f}},
                 .color = band + coverage + "shade.a *= clamp(inside / 8.0, 0.0, 1.0); return shade;"});
}

}  // namespace

void Add() {
    const std::string picture = "vec4 shade = texture(_MainTex, _MainTexUv) * _Color * tint;\n";
    const std::string text =
        Engine::GlyphCoverage() + "vec4 shade = _Color * tint * vec4(1.0, 1.0, 1.0, coverage);\n";
    AddOne(Vertical, "y", picture);
    AddOne(Horizontal, "x", picture);
    AddOne(VerticalText, "y", text);
    AddOne(HorizontalText, "x", text);
}

void Clip(Engine::Renderer& renderer, const Shader* shader, float topOrLeft, float bottomOrRight) {
    Engine::Material* material = renderer.GetMaterial().get();
    // A renderer without a material is left as it is.
    if (!material) return;
    if (shader) material->SetShader(shader);
    material->SetNumber("_PositionTop", topOrLeft);
    material->SetNumber("_PositionBottom", bottomOrRight);
}

}  // namespace Vexly::UI::Components::ClipShaders
