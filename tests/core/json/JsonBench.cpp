/*
 * Times VexlyJson against nlohmann::json on the same generated text, with decoding and encoding
 * measured separately. Both libraries work from a document that VexlyJson wrote, and that input is
 * built before the timed loops, which hold nothing but the call being measured. Throughput comes
 * from the length of that document, so the four results can be compared as bytes per second.
 */
#include <benchmark/benchmark.h>

#include <cmath>
#include <nlohmann/json.hpp>

#include "core/json/VexlyJson.h"

namespace Vexly::Json {
namespace {

using Engine::MakeList;
using Engine::MakeTable;

/// As configurations and server answers look: short keys, texts, a few numbers of each kind.
Engine::TablePtr MakeAnimal(int index) {
    return MakeTable(
        {{"Name", "Animal " + std::to_string(index)},
         {"Description", "Lives in the \"savanna\", near the río, and sleeps a lot.\nLikes fruit."},
         {"IsLocked", index % 2 == 0},
         {"Weight", std::sqrt(index + 2.0)},
         {"Price", 0.25 * index},
         {"Position", MakeList({index, -index, 1.5})},
         {"Url", "https://example.com/animals/" + std::to_string(index)},
         {"Parent", {}}});
}

std::string MakeDocument(std::int64_t size) {
    // Assumed length of one encoded animal, which turns a wanted size into a count. The division
    // drops the remainder: 20'000 gives 74 animals, 1'000'000 gives 3703, and a size below 270
    // gives an empty list. The real length differs from the request, so the benchmarks count
    // document.size().
    constexpr int bytesPerAnimal = 270;
    auto animals = MakeList();
    for (int i = 0; i < size / bytesPerAnimal; ++i) animals->push_back(MakeAnimal(i));
    return VexlyJson::JSONEncode(MakeTable({{"Animals", animals}}));
}

void Decode(benchmark::State& state) {
    std::string document = MakeDocument(state.range(0));
    for (auto _ : state) benchmark::DoNotOptimize(VexlyJson::JSONDecode(document));
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(document.size()));
}

void DecodeReference(benchmark::State& state) {
    std::string document = MakeDocument(state.range(0));
    for (auto _ : state) benchmark::DoNotOptimize(nlohmann::json::parse(document));
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(document.size()));
}

void Encode(benchmark::State& state) {
    std::string document = MakeDocument(state.range(0));
    // Taken from the decoder and not from MakeTable, so whole numbers such as the index reach the
    // encoder as doubles.
    Engine::Value value = VexlyJson::JSONDecode(document);
    for (auto _ : state) benchmark::DoNotOptimize(VexlyJson::JSONEncode(value));
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(document.size()));
}

void EncodeReference(benchmark::State& state) {
    std::string document = MakeDocument(state.range(0));
    auto value = nlohmann::json::parse(document);
    for (auto _ : state) benchmark::DoNotOptimize(value.dump(-1, ' ', true));
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(document.size()));
}

void Sizes(benchmark::internal::Benchmark* benchmark) {
    benchmark->Arg(20'000)->Arg(1'000'000);
}

BENCHMARK(Decode)->Apply(Sizes);
BENCHMARK(DecodeReference)->Apply(Sizes);
BENCHMARK(Encode)->Apply(Sizes);
BENCHMARK(EncodeReference)->Apply(Sizes);

}  // namespace
}  // namespace Vexly::Json
