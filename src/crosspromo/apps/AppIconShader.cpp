#include "crosspromo/apps/AppIconShader.h"

#include "engine/drawing/Shader.h"
#include "engine/drawing/Texture.h"

namespace Vexly::VexlyNetwork::Hub {

void AddAppIconShader() {
    using Engine::TextureSlot;
    // Unlike other missing pictures, a missing outline covers nothing.
    auto nothing = std::make_shared<Engine::Texture>(1, 1);
    Engine::Shader::Add({.name = "Vexly/App Icon",
                         .properties = {{"_MainTex", TextureSlot{}},
                                        // The template's own shape, and the one that was downloaded.
                                        {"_SrcTex", TextureSlot{}},
                                        {"_MaskTex", TextureSlot{}},
                                        {"_OutlineTex", TextureSlot{nothing}},
                                        {"_ShineLocation", 0.0f},
                                        {"_FlashAmount", 0.0f}},
                         .color = R"(
                             vec4 icon = texture(_MainTex, uv);
                             vec4 outline = texture(_OutlineTex, uv);
                             float shine = 0.7 * smoothstep(0.2, 0.0, abs(uv.x + uv.y - _ShineLocation));
                             shine *= step(0.001, _ShineLocation) * step(_ShineLocation, 1.999);
                             vec3 lit = mix(icon.rgb, vec3(1.0), max(shine, _FlashAmount));
                             float shape = texture(_SrcTex, uv).a * texture(_MaskTex, uv).a;
                             return vec4(mix(lit, outline.rgb, outline.a), shape) * tint;)"});
}

}  // namespace Vexly::VexlyNetwork::Hub
