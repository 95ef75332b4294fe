#include <algorithm>

#include "PlayedScript.h"

namespace Engine {
namespace {

std::vector<Path> FindScripts() {
    std::vector<Path> scripts;
    for (const auto& entry : std::filesystem::directory_iterator(SCRIPTS)) {
        if (entry.path().extension() == ".txt") scripts.push_back(entry.path());
    }
    std::ranges::sort(scripts);
    return scripts;
}

class ScriptedRunsTest : public testing::TestWithParam<Path> {};

TEST_P(ScriptedRunsTest, EndsWellAndTheSameWayEveryTime) {
    PlayedScript first(GetParam());
    ASSERT_EQ(first.Status, 0) << first.GetLog();
    PlayedScript second(GetParam());
    auto results = first.GetResults();
    auto sameResults = second.GetResults();
    EXPECT_EQ(results.size(), sameResults.size());
    for (const auto& [name, content] : results)
        EXPECT_TRUE(content == sameResults[name]) << name << " differs";
}

INSTANTIATE_TEST_SUITE_P(All, ScriptedRunsTest, testing::ValuesIn(FindScripts()),
                         [](const auto& script) { return script.param.stem().string(); });

}  // namespace
}  // namespace Engine
