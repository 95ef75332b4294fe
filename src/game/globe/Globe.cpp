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

void AddGlobeShaders() {
    const ShaderSource::Property texture{"_MainTex", TextureSlot{}};
    const ShaderSource::Property color{"_Color", Color::White};
    Shader::Add({.name = "Vexly/Always On Top",
                 .properties = {texture, color},
                 .color = "return texture(_MainTex, uv * _MainTexScale) * _Color * tint;",
                 .testsDepth = false});
    // The map is grey but where something was painted. The air makes the rim bright.
    Shader::Add({.name = "Vexly/Globe",
                 .properties = {texture, {"_MapTex", TextureSlot{}}, {"_Alpha", 1.0f}},
                 .color = R"(
                     vec3 map = texture(_MapTex, uv).rgb;
                     float land = clamp(dot(map, vec3(0.9, 0.35, -0.25)), 0.0, 1.0);
                     vec3 grey = mix(vec3(0.60, 0.66, 0.75), vec3(0.93, 0.94, 0.95), land);
                     float paint = texture(_MainTex, uv * _MainTexScale).r * _Alpha;
                     float slope = dot(normalize(normal), TowardsViewer());
                     float air = 1.0 - clamp(slope, 0.0, 1.0);
                     vec3 lit = mix(grey, map, paint) * (1.04 - 0.25 * air);
                     return vec4(mix(lit, vec3(0.75, 0.92, 1.0), 0.7 * air * air * air * air),
                                 clamp(slope / fwidth(slope), 0.0, 1.0));)",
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
    Engine::Types::Register<
        GlobeAnimalsContext, GlobeAnimalsLaunchInitialState, GlobeAnimalsInitialState, GlobeAnimalsIdleState,
        GlobeAnimalsUserInputState, GlobeAnimalsInitialPayoffState,
        GlobeAnimalsSnapToCurrentAnimalPayoffState, GlobeAnimalsCurrentAnimalRevealPayoffState,
        GlobeAnimalsRotateToNextAnimalPayoffState, GlobeAnimalsNextAnimalRevealPayoffState,
        GlobeAnimalsFinalPayoffState, FinalPayoff>();
}

}  // namespace Vexly::Gameplay
