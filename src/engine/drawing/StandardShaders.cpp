#include "engine/drawing/StandardShaders.h"

#include "engine/drawing/Shader.h"

namespace Engine {

void AddStandardShaders() {
    const ShaderSource::Property texture{"_MainTex", TextureSlot{}};
    const ShaderSource::Property color{"_Color", Color::White};
    const std::string plain = "return texture(_MainTex, _MainTexUv) * _Color * tint;";

    Shader::Add({.name = "Unlit/Transparent", .properties = {texture, color}, .color = plain});
    Shader::Add({.name = "Vexly/Unlit Transparent", .properties = {texture, color}, .color = plain});
    Shader::Add({.name = "Sprites/Blend Alpha", .properties = {texture, color}, .color = plain});
    Shader::Add({.name = "Sprites/Premultiplied Alpha",
                 .properties = {texture, color},
                 .color = R"(
                     vec4 shade = _Color * tint;
                     return texture(_MainTex, _MainTexUv) * vec4(shade.rgb * shade.a, shade.a);)",
                 .sourceFactor = BlendFactor::One});
    // Grey art takes its colours from a ramp, whose left end stands for black. The middles of the ramp's
    // outer pixels are its ends, as a texture may go round.
    const ShaderSource::Property ramp{"_RampTex", TextureSlot{}};
    const std::string ramped = R"(
        vec4 art = texture(_MainTex, _MainTexUv);
        float width = float(textureSize(_RampTex, 0).x);
        float grey = dot(art.rgb, vec3(0.299, 0.587, 0.114));
        vec3 shade = texture(_RampTex, vec2((grey * (width - 1.0) + 0.5) / width, 0.5)).rgb;
        if (width < 2.0) shade = vec3(grey);)";
    Shader::Add({.name = "Vexly/Color Ramp",
                 .properties = {texture, color, ramp},
                 .color = ramped + "return vec4(shade, art.a) * _Color * tint;"});
    // A hue value of 1 turns the colours once all the way round; greys stay.
    Shader::Add({.name = "Vexly/Multi Color Ramp",
                 .properties = {texture, color, ramp, {"_HueValue", 0.0f}},
                 .color = ramped + R"(
                     vec3 axis = vec3(0.57735);
                     float angle = _HueValue * 6.2831853;
                     vec3 turned = shade * cos(angle) + cross(axis, shade) * sin(angle) +
                                   axis * dot(axis, shade) * (1.0 - cos(angle));
                     return vec4(clamp(turned, 0.0, 1.0), art.a) * _Color * tint;)"});
    Shader::Add({.name = "Unlit/Opaque",
                 .properties = {texture, color},
                 .color = "return vec4((texture(_MainTex, _MainTexUv) * _Color * tint).rgb, 1.0);",
                 .sourceFactor = BlendFactor::One,
                 .targetFactor = BlendFactor::Zero,
                 .queue = RenderQueue::Opaque,
                 .writesDepth = true});
    // The light comes over the viewer's left shoulder. The rim fades within a pixel, as round things have no
    // other smooth edge.
    Shader::Add({.name = "Lit/Round",
                 .properties = {texture, color},
                 .color = R"(
                     vec3 n = normalize(normal);
                     float light = max(dot(n, normalize(vec3(-0.5, 0.6, -1.0))), 0.0);
                     float slope = dot(n, TowardsViewer());
                     vec4 surface = texture(_MainTex, _MainTexUv) * _Color * tint;
                     return vec4(surface.rgb * (0.35 + 0.65 * light), clamp(slope / fwidth(slope), 0.0, 1.0));)",
                 .queue = RenderQueue::Opaque,
                 .writesDepth = true,
                 .showsBacks = false});
    // Leaves its shape in the stencil and nothing in the picture.
    Shader::Add({.name = "Mask",
                 .properties = {texture},
                 .color = "if (texture(_MainTex, uv).a < 0.5) discard; return vec4(0.0);",
                 .sourceFactor = BlendFactor::Zero,
                 .targetFactor = BlendFactor::One,
                 .testsDepth = false});
    Shader::Add({.name = "Copy",
                 .properties = {texture},
                 .color = "return texture(_MainTex, uv);",
                 .sourceFactor = BlendFactor::One,
                 .targetFactor = BlendFactor::Zero,
                 .testsDepth = false});
}

}  // namespace Engine
