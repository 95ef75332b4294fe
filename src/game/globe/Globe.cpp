/*
 * Registers the shaders of the globe and then the component types that its content is made of. Two
 * of the shaders draw flat pictures and share their code, while the third draws the map itself.
 * The types come in three groups: the globe with its camera and paths, the markers, and the states
 * of the main menu.
 */
#include "game/globe/Globe.h"

#include "game/globe/GlobeAnimalsFinalPayoffState.h"
#include "game/globe/GlobeAnimalsIdleState.h"
#include "game/globe/GlobeAnimalsPayoffStates.h"
#include "game/globe/GlobeBillboard.h"
#include "game/globe/GlobeCameraManager.h"
#include "game/globe/GlobeRotationTouchComponent.h"
#include "game/globe/Habitat.h"
#include "game/globe/UpdateGlobeRenderer.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace {

// The map shader takes a colour for land if red and green outweigh blue: (0.5, 0.5, 0.3) gives
// 0.4, above the upper edge of -0.03, while (0.1, 0.3, 0.6) gives -0.5 and is sea. The painted
// mask times _Alpha then mixes grey with the real colour, so an _Alpha of 0 leaves all of it grey.
void AddGlobeShaders() {
    const ShaderSource::Property texture{"_MainTex", TextureSlot{}};
    const ShaderSource::Property color{"_Color", Color::White};
    // Soft edges of what the player painted were mixed with black when the picture was taken.
    const ShaderSource::Property isPremultiplied{"_IsPremultiplied", 0.0f};
    // Dividing by alpha brings back the unmixed colour: 0.4 at an alpha of 0.5 becomes 0.8. The
    // lower limit of 0.002 keeps clear pixels from dividing by zero.
    const std::string plain = R"(
        vec4 picture = texture(_MainTex, _MainTexUv);
        if (_IsPremultiplied > 0.5) picture.rgb /= max(picture.a, 0.002);
        return picture * _Color * tint;)";
    Shader::Add(
        {.name = "Vexly/Hidden By Globe", .properties = {texture, color, isPremultiplied}, .color = plain});
    // The same picture without the depth test, so that nearer things don't cover it.
    Shader::Add({.name = "Vexly/Always On Top",
                 .properties = {texture, color, isPremultiplied},
                 .color = plain,
                 .testsDepth = false});
    // The map is grey but where something was painted. It is darker towards the rim.
    Shader::Add({.name = "Vexly/Globe",
                 .properties = {texture, {"_MapTex", TextureSlot{}}, {"_Alpha", 1.0f}},
                 .color = R"(
                     vec3 map = texture(_MapTex, uv).rgb;
                     float land = smoothstep(-0.13, -0.03, map.r - map.b + max(map.g - map.b, 0.0));
                     float shade = 0.12 * dot(map, vec3(0.3, 0.5, 0.2));
                     vec3 grey = mix(vec3(0.54, 0.60, 0.71), vec3(0.82, 0.83, 0.85), land) + shade;
                     float paint = texture(_MainTex, _MainTexUv).r * _Alpha;
                     float slope = dot(normalize(normal), TowardsViewer());
                     return vec4(mix(grey, map, paint) * (0.8 + 0.24 * slope), clamp(slope / fwidth(slope), 0.0, 1.0));)",
                 .queue = RenderQueue::Opaque,
                 .writesDepth = true,
                 .showsBacks = false});
}

}  // namespace

void RegisterGlobeTypes() {
    AddGlobeShaders();
    Engine::Types::Register<GlobeController, GlobeBillboard, GlobeRotationTouchComponent, GlobeCameraManager,
                            GlobeCanvas, GlobeBezierPath, UpdateGlobeRenderer, newUpdateGlobeRenderer,
                            Habitat>();
    Engine::Types::Register<AnimalMarker, AnimalMarkerAnchor, AnimalMarkerButton, AnimalMarkerManager,
                            AnimalMarkerParticleSystem>();
    // States are components too. GlobeAnimalsContext gathers them from its own object, so a new
    // state needs its place in this list as well.
    Engine::Types::Register<
        GlobeAnimalsContext, GlobeAnimalsLaunchInitialState, GlobeAnimalsInitialState, GlobeAnimalsIdleState,
        GlobeAnimalsUserInputState, GlobeAnimalsInitialPayoffState,
        GlobeAnimalsSnapToCurrentAnimalPayoffState, GlobeAnimalsCurrentAnimalRevealPayoffState,
        GlobeAnimalsRotateToNextAnimalPayoffState, GlobeAnimalsNextAnimalRevealPayoffState,
        GlobeAnimalsFinalPayoffState, FinalPayoff>();
}

}  // namespace Vexly::Gameplay
