/*
 * Paints strokes into a texture, with a material as the brush. GetInk translates the material's
 * properties into an Ink for the PaintLayer, and BrushStamps makes stamps of its picture.
 * RenderLine takes up both, has PressAlong press stamps along each piece, and shows the result
 * once at the end. Without a texture, Clear and RenderLine do nothing. The brush shaders
 * registered here declare the properties that GetInk reads by name.
 */
#include "toolkit/painting/CanvasCamera.h"

#include <cmath>

#include "core/extensions/ColorExtensions.h"
#include "core/extensions/MaterialExtensions.h"
#include "engine/base/Errors.h"

namespace Vexly::Gameplay::Drawing {

using Engine::Color;
using Engine::Color32;
using Engine::Shader;
using Engine::Vector2;

namespace {

Engine::ShaderSource::Property Picture(std::string name) {
    return {std::move(name), Engine::TextureSlot{}};
}

/// They never reach the graphics card, but a brush is a material, so that content can prepare it.
void AddBrushes() {
    const Engine::ShaderSource::Property color{"_Color", Color::White};
    // Painting is the default; SetBrushMode changes this to Zero, which GetInk reads as erasing.
    const Engine::ShaderSource::Property sourceFactor{"_SrcBlend",
                                                      static_cast<float>(Engine::BlendFactor::One)};
    const std::string preview = "return texture(_MainTex, uv);";
    Shader::Add({.name = std::string(CanvasCamera::DrawingBrushShader),
                 .properties = {Picture("_MainTex"), color, sourceFactor},
                 .color = preview});
    Shader::Add({.name = std::string(CanvasCamera::GlitterBrushShader),
                 .properties = {Picture("_MainTex"),
                                sourceFactor,
                                {"_HighlightColor", Color::White},
                                {"_BaseColor", Color::White},
                                {"_OutlineColor", Color::White}},
                 .color = preview});
    Shader::Add(
        {.name = std::string(CanvasCamera::ZoneBrushShader),
         .properties = {Picture("_MainTex"), color, sourceFactor, Picture("_SrcTex"), {"_CurrentZone", 0.0f}},
         .color = preview});
}

// A painting holds colours already multiplied by their opacity. The masked display therefore
// scales all four channels by the mask, and its source factor One keeps the opacity from being
// applied twice.
void AddDisplays() {
    // Keeps a painting inside the opaque part of another picture.
    Shader::Add({.name = "Vexly/Drawing Canvases/Masked",
                 .properties = {Picture("_MainTex"), {"_Color", Color::White}, Picture("_SrcTex")},
                 .color = R"(
                     vec4 shade = _Color * tint;
                     float mask = texture(_SrcTex, _SrcTexUv).a;
                     return texture(_MainTex, _MainTexUv) * vec4(shade.rgb * shade.a, shade.a) * mask;)",
                 .sourceFactor = Engine::BlendFactor::One});
    // The red of a picture of zones is the ink of its lines.
    Shader::Add({.name = "Vexly/Drawing Canvases/Outlines",
                 .properties = {Picture("_MainTex"), {"_Color", Color{0.29f, 0.23f, 0.32f}}},
                 .color = R"(
                     vec4 zones = texture(_MainTex, uv);
                     return vec4(_Color.rgb, _Color.a * zones.r * zones.a) * tint;)"});
}

}  // namespace

// Has to run before a CanvasCamera without a custom brush is made, as the constructor looks up the
// standard brush by name.
void CanvasCamera::AddShaders() {
    AddBrushes();
    AddDisplays();
}

// The pointer has to be valid only during this call, and later colours or modes leave the original
// material as it was.
CanvasCamera::CanvasCamera(const Engine::Material* customBrush)
    : _brushMaterial(customBrush ? *customBrush : Engine::Material(Shader::Find(DrawingBrushShader))),
      _isCustomBrush(customBrush) {}

// None is allowed and stops the painting. The check comes before the move, so a refused texture
// leaves the old one in place.
void CanvasCamera::SetTexture(std::shared_ptr<Engine::Texture> texture) {
    if (texture && texture->GetKind() != Engine::TextureKind::Rgba)
        throw Engine::ArgumentError("A canvas needs a texture with colour and transparency");
    _texture = std::move(texture);
}

// The fill is multiplied by its opacity, as the layer's blending expects: half transparent white
// becomes about 128 in all four channels.
void CanvasCamera::Clear(Color color) {
    if (!_texture) return;
    Color32 fill(Extensions::Premultiply(color));
    Engine::Image& picture = _texture->EditImage();
    for (int y = 0; y < picture.height; ++y) {
        for (int x = 0; x < picture.width; ++x) picture.Set(x, y, fill);
    }
    // Here nobody minds the time that it takes, as they would under a child's finger.
    _layer.Take(GetInk(), *_texture);
}

// Take has to settle the earlier ink before new pressure arrives, and Show waits for the last
// piece, so that the whole line is blended in one go. A way of a single place has no piece and
// paints nothing.
void CanvasCamera::RenderLine(std::span<const Vector2> way, int pixelStep) {
    if (!_texture) return;
    _stamps.SetBrush(_brushMaterial.GetMainTexture(), _brushScale);
    _layer.Take(GetInk(), *_texture);
    for (std::size_t i = 1; i < way.size(); ++i) PressAlong(way[i - 1], way[i], pixelStep);
    _layer.Show(*_texture);
}

// 10 texels at a step of 3 make 4 stamps, at 0, 2.5, 5 and 7.5. A piece without length still gets
// one stamp, so a tap leaves a mark, and a step under 1 counts as 1.
void CanvasCamera::PressAlong(Vector2 start, Vector2 end, int pixelStep) {
    float steps = std::ceil(Engine::Distance(start, end) / static_cast<float>(std::max(pixelStep, 1)));
    int count = std::max(static_cast<int>(steps), 1);
    for (int i = 0; i < count; ++i) {
        Vector2 place = Engine::Mix(start, end, static_cast<float>(i) / static_cast<float>(count));
        if (const Stamp* stamp = _stamps.At(place, _rotateBrush)) _layer.Press(*stamp, place);
    }
}

void CanvasCamera::SetBrushMode(BrushMode mode) {
    Extensions::SetSrcBlendMode(
        _brushMaterial, mode == BrushMode::Erase ? Engine::BlendFactor::Zero : Engine::BlendFactor::One);
}

// The standard shader declares no `_BaseColor`, by which GetInk recognises a brush of three
// colours. A custom brush keeps its own shader.
void CanvasCamera::SetBrushColor(Color color) {
    UseShader(DrawingBrushShader);
    _brushMaterial.SetColor(color);
    EnableBrushRotation(false);
}

void CanvasCamera::SetBrushColor(Color highlight, Color base, Color outline) {
    UseShader(GlitterBrushShader);
    _brushMaterial.SetColor("_HighlightColor", highlight);
    _brushMaterial.SetColor("_BaseColor", base);
    _brushMaterial.SetColor("_OutlineColor", outline);
    EnableBrushRotation(true);
}

void CanvasCamera::UseShader(std::string_view name) {
    if (!_isCustomBrush) _brushMaterial.SetShader(Shader::Find(name));
}

Ink CanvasCamera::GetInk() const {
    auto color = [this](std::string_view name) {
        return Color32(Extensions::Premultiply(_brushMaterial.GetColor(name)));
    };
    Ink ink;
    ink.erases =
        _brushMaterial.GetNumber(Shader::SourceFactor) == static_cast<float>(Engine::BlendFactor::Zero);
    if (_brushMaterial.HasProperty("_BaseColor")) {
        ink.base = color("_BaseColor");
        ink.highlight = color("_HighlightColor");
        ink.outline = color("_OutlineColor");
    } else {
        // With one colour in all three places, the layer needs no special case for plain brushes.
        ink.base = ink.highlight = ink.outline = color(Shader::MainColor);
    }
    ink.zones = _brushMaterial.GetTexture("_SrcTex");
    // From a share of 1 to the byte that zones are compared with: 0.2 becomes 51.
    ink.zone = static_cast<std::uint8_t>(std::lround(_brushMaterial.GetNumber("_CurrentZone") * 255));
    return ink;
}

}  // namespace Vexly::Gameplay::Drawing
