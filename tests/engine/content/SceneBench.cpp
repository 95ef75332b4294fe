/*
 * Measures how long a large scene takes to load, beside a bare parse of the same JSON as a
 * yardstick. Both benchmarks read one generated text; the first also turns it into objects and
 * attaches them to a new scene, so comparing the two times shows how much of a load goes beyond
 * parsing. Destruction is kept out of both timings.
 */
#include <benchmark/benchmark.h>

#include <nlohmann/json.hpp>

#include "engine/content/SceneReader.h"
#include "engine/files/Json.h"
#include "engine/objects/Lifecycle.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"

namespace Engine {
namespace {

/// About a megabyte of objects as scenes hold them.
const std::string& GetScene() {
    // A static local is built on the first call, and later calls return the same text.
    static const std::string text = [] {
        std::string objects;
        // The size is checked before each object, so the text ends a little above a million bytes
        // with its last object whole.
        for (int i = 0; objects.size() < 1'000'000; ++i) {
            std::string number = std::to_string(i);
            // The comma stands before each object but the first, as JSON allows none after the
            // last.
            objects += (i ? ",\n" : "");
            objects += R"({"name": "Object )" + number + R"(", "layer": "GUI",
  "transform": {"position": [)" +
                       number + R"(, -12.5, 3], "rotation": [0, 0, 45], "scale": [1, 1.5, 1]},
  "components": [{"type": "BoxCollider", "center": [0, 0.5, 0], "size": [200, 80, 1]}],
  "children": [{"name": "Child", "active": false, "transform": {"position": [1, 2, 3]}}]})";
        }
        return "{\"objects\": [" + objects + "]}";
    }();
    return text;
}

void LoadScene(benchmark::State& state) {
    RegisterPhysicsTypes();
    for (auto _ : state) {
        Scene& scene = Scenes::Create("Large");
        Lifecycle::Attach(SceneReader::ReadObjects(ParseJson(GetScene()), "Large"), scene);
        // Destroying isn't part of loading, but without it each round would add to the objects of
        // the rounds before.
        state.PauseTiming();
        Lifecycle::DestroyEverything();
        state.ResumeTiming();
    }
}

void ParseSceneReference(benchmark::State& state) {
    for (auto _ : state) {
        auto document = nlohmann::json::parse(GetScene());
        benchmark::DoNotOptimize(document);
        state.PauseTiming();
        document = nullptr;
        state.ResumeTiming();
    }
}

BENCHMARK(LoadScene)->Unit(benchmark::kMillisecond);
BENCHMARK(ParseSceneReference)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Engine
