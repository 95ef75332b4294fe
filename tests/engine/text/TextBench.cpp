/*
 * Times LayOutText on two sentences that wrap at a width of 400, next to FontFile::Shape on the
 * same string without line breaking, so that the gap between them shows what layout adds to
 * shaping.
 */
#include <benchmark/benchmark.h>
#include <hb.h>

#include "engine/text/FontFile.h"
#include "engine/text/TextLayout.h"

namespace Engine {
namespace {

const std::string Story =
    "The lion sleeps under the tree. When the sun goes down he wakes, stretches, and calls his friends. "
    "They all come: the giraffe, the elephant, and a small grey mouse who is afraid of nobody.";

void LayOutStory(benchmark::State& state) {
    // Built before the loop, so fetching the font is not timed.
    const TextStyle style{.font = Font::GetDefault(), .size = 20, .maxWidth = 400};
    for (auto _ : state) benchmark::DoNotOptimize(LayOutText(Story, style));
}

/// What the shaping library needs for the same letters in one go.
void ShapeStoryReference(benchmark::State& state) {
    const FontFile& font = *Font::GetDefault()->GetMainFile();
    for (auto _ : state) benchmark::DoNotOptimize(font.Shape(Story, 0, Story.size(), HB_SCRIPT_LATIN, "en"));
}

BENCHMARK(LayOutStory)->Unit(benchmark::kMicrosecond);
BENCHMARK(ShapeStoryReference)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
