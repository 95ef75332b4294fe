#include "engine/drawing/StandardShaders.h"

#include "engine/drawing/Shader.h"

namespace Engine {

void AddStandardShaders() {
    const ShaderSource::Property texture{"_MainTex", TextureSlot{}};
    const ShaderSource::Property color{"_Color", Color::White};
    const std::string plain = "return texture(_MainTex, uv * _MainTexScale) * _Color * tint;";

    Shader::Add({.name = "Unlit/Transparent", .properties = {texture, color}, .color = plain});
    Shader::Add({.name = "Vexly/Unlit Transparent", .properties = {texture, color}, .color = plain});
    Shader::Add({.name = "Sprites/Blend Alpha", .properties = {texture, color}, .color = plain});
    Shader::Add({.name = "Sprites/Premultiplied Alpha",
                 .properties = {texture, color},
                 .color = R"(
                     vec4 shade = _Color * tint;
                     return texture(_MainTex, uv * _MainTexScale) * vec4(shade.rgb * shade.a, shade.a);)",
                 .sourceFactor = BlendFactor::One});
    Shader::Add({.name = "Unlit/Opaque",
                 .properties = {texture, color},
                 .color = "return vec4((texture(_MainTex, uv * _MainTexScale) * _Color * tint).rgb, 1.0);",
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
                     vec4 surface = texture(_MainTex, uv * _MainTexScale) * _Color * tint;
                     return vec4(surface.rgb * (0.35 + 0.65 * light), clamp(slope / fwidth(slope), 0.0, 1.0));)",
                 .queue = RenderQueue::Opaque,
                 .writesDepth = true,
                 .showsBacks = false});
    Shader::Add({.name = "Copy",
                 .properties = {texture},
                 .color = "return texture(_MainTex, uv);",
                 .sourceFactor = BlendFactor::One,
                 .targetFactor = BlendFactor::Zero,
                 .testsDepth = false});
}

}  // namespace Engine
