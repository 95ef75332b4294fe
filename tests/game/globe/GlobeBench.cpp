/*
 * Measures how long a frame of the main menu takes while the globe turns, and how long reading a
 * pixel of the screen takes by itself. The second figure helps to judge the first, which includes
 * such a read. Both work on a display without a window, of 1024 by 768 pixels.
 */
#include <benchmark/benchmark.h>

#include "core/Core.h"
#include "engine/content/Resources.h"
#include "engine/content/SceneLoader.h"
#include "engine/drawing/Display.h"
#include "engine/frame/FrameLoop.h"
#include "engine/objects/Lifecycle.h"
#include "engine/platform/EngineModules.h"
#include "flow_ui/FlowUi.h"
#include "game/Game.h"
#include "game/globe/GlobeAnimalsContext.h"
#include "localisation_audio/LocalisationAudio.h"
#include "toolkit/Toolkit.h"
#include "touch_ui/TouchUi.h"

namespace Vexly::Gameplay {
namespace {

using namespace Engine;

void OpenMainMenu() {
    Display::Open({.title = "Benchmark", .width = 1024, .height = 768, .isHeadless = true});
    RegisterEngineModules();
    // Types have to be registered before the scene is loaded, since it is built from them.
    Core::RegisterCoreTypes();
    Toolkit::RegisterToolkitTypes();
    LocalisationAudio::RegisterLocalisationAudioTypes();
    FlowUi::RegisterFlowUiTypes();
    TouchUi::RegisterTouchUiTypes();
    RegisterGameTypes();
    // A relative path, so the program has to be started where build lies.
    Resources::SetRoot("build/program/content");
    SceneLoader::Load("MainMenu", LoadMode::Single);
    FindComponent<GlobeAnimalsContext>()->Initialize();
    FindComponent<AnimalMarkerManager>()->SetAllAnimalsDiscovered(true);
}

/// A frame in which the globe turns with all its animals, until the picture is there.
void TurningGlobe(benchmark::State& state) {
    OpenMainMenu();
    Display::SetWatched(true);
    auto* globe = FindComponent<GlobeController>();
    for (auto _ : state) {
        // Set again for each frame, as the globe would otherwise slow down and come to rest.
        globe->SetLinearVelocity({900, 0});
        FrameLoop::Step(1.0f / 60);
        benchmark::DoNotOptimize(Display::GetScreen().GetPixel(0, 0));
    }
    Display::SetWatched(false);
    Lifecycle::DestroyEverything();
}
// A fixed count keeps runs alike: 300 steps of a sixtieth are five seconds on the globe.
BENCHMARK(TurningGlobe)->Unit(benchmark::kMillisecond)->Iterations(300);

/// What reading the picture back costs, which players don't need.
void ReadingTheScreen(benchmark::State& state) {
    Display::Open({.title = "Benchmark", .width = 1024, .height = 768, .isHeadless = true});
    for (auto _ : state) {
        // Gives the screen something new to draw before each read.
        Display::GetScreen().Clear(Color::Black);
        benchmark::DoNotOptimize(Display::GetScreen().GetPixel(0, 0));
    }
}
BENCHMARK(ReadingTheScreen)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Vexly::Gameplay
