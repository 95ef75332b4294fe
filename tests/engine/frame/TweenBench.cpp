/*
 * Measures a step of many running tweens against a plain loop that computes and sets the same kind
 * of positions, so the difference is the cost of the tween system.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Time.h"
#include "engine/frame/Tween.h"
#include "engine/objects/Lifecycle.h"
#include "engine/objects/Scene.h"

namespace Engine {
namespace {

constexpr int Count = 1000;
// So long that no tween ends while the benchmark runs, and the number of tweens stays the same.
constexpr float Endless = 1e9f;

void TweenStep(benchmark::State& state) {
    for (int i = 0; i < Count; ++i)
        Tweens::MoveLocal(SceneObject::Create("Bee"), {1, 2, 3}, Endless).SetEase(Ease::InOutSine);
    // Time moves once, before the measurement, so every measured step sees the same 1/60 second.
    Time::Advance(1.0f / 60);
    for (auto _ : state) Tweens::Advance();
    Lifecycle::DestroyEverything();
    // One more step with the owners gone, outside the measured loop.
    Tweens::Advance();
}

/// The same places from a loop over plain numbers.
void TweenStepReference(benchmark::State& state) {
    std::vector<SceneObject*> bees;
    for (int i = 0; i < Count; ++i) bees.push_back(&SceneObject::Create("Bee"));
    float elapsed = 0;
    for (auto _ : state) {
        elapsed += 1.0f / 60;
        for (SceneObject* bee : bees) {
            float share = Eased(Ease::InOutSine, elapsed / Endless);
            bee->GetTransform().SetLocalPosition(Mix(Vector3{}, Vector3{1, 2, 3}, share));
        }
    }
    Lifecycle::DestroyEverything();
}

BENCHMARK(TweenStep)->Unit(benchmark::kMicrosecond);
BENCHMARK(TweenStepReference)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
