#include <benchmark/benchmark.h>

#include "minigames/coloring/ColoringFixture.h"

namespace Vexly::Gameplay {
namespace {

/// A finger's way across an animal of twenty parts, in one frame.
class Scribble : public ColoringTest {
public:
    void TestBody() override {}
    Scribble() { CreateAnimal(20); }
    void Move(float x) {
        TouchInput::TouchEvent evt;
        evt.Position = OnScreen({x, 0});
        for (const auto& group : Constructor->GetGroupedCanvas()) group->OnTouchMoved(evt);
    }
};

void MoveOverTwentyParts(benchmark::State& state) {
    Scribble scribble;
    float x = 0;
    for (auto _ : state) {
        x = x > 400 ? 0 : x + 20;
        scribble.Move(x);
    }
}
BENCHMARK(MoveOverTwentyParts)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Vexly::Gameplay
