/*
 * Measures what the engine's frame hooks cost per frame, next to plain virtual calls on equally
 * many objects as a reference. One iteration makes 10,000 calls, so divide a reported time by that
 * for the cost of one.
 */
#include <benchmark/benchmark.h>

#include <memory>
#include <vector>

#include "engine/objects/Lifecycle.h"

namespace Engine {
namespace {

constexpr int Count = 10'000;

class Counter : public Component {
public:
    // DoNotOptimize keeps the compiler from dropping the count, which nobody reads.
    void OnFrame() override { benchmark::DoNotOptimize(++_frames); }

private:
    int _frames = 0;
};

class Plain {
public:
    virtual ~Plain() = default;
    virtual void OnFrame() { benchmark::DoNotOptimize(++_frames); }

private:
    int _frames = 0;
};

void FrameHooks(benchmark::State& state) {
    for (int i = 0; i < Count; ++i) SceneObject::Create("Counter").Add<Counter>();
    // Done before the loop, so that first-frame work isn't measured.
    Lifecycle::RunFirstFrameHooks();
    for (auto _ : state) Lifecycle::RunFrameHooks();
    // The library may call the benchmark several times; objects left over would add to the next
    // run.
    Lifecycle::DestroyEverything();
}

/// As large as components are, so that both touch the same amount of memory.
class AsLarge : public Plain {
    // Counter has to be larger than Plain, or the array would have no valid size.
    char _rest[sizeof(Counter) - sizeof(Plain)];
};

void VirtualCallsReference(benchmark::State& state) {
    std::vector<std::unique_ptr<Plain>> plain;
    for (int i = 0; i < Count; ++i) plain.push_back(std::make_unique<AsLarge>());
    for (auto _ : state) {
        for (const auto& one : plain) one->OnFrame();
    }
}

BENCHMARK(FrameHooks);
BENCHMARK(VirtualCallsReference);

}  // namespace
}  // namespace Engine
