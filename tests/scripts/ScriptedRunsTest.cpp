#include <algorithm>

#include "PlayedScript.h"
#include "engine/files/TemporaryFolder.h"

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

struct Damage {
    const char* File;
    /// Missing when there is none.
    const char* Text;
    const char* Scene;
    const char* Script;
};

class DamagedContentTest : public testing::TestWithParam<Damage> {};

TEST_P(DamagedContentTest, LeavesAClearErrorAndAProgramThatAnswers) {
    TemporaryFolder folder;
    Path content = folder / "content";
    LinkContent(content);
    std::filesystem::remove(content / GetParam().File);
    if (GetParam().Text) Files::Replace(content / GetParam().File, GetParam().Text);
    Files::Replace(folder / "script.txt", GetParam().Script);
    PlayedScript run(folder / "script.txt",
                     {"--content", content, "--size", "320x240", "--scene", GetParam().Scene});
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

INSTANTIATE_TEST_SUITE_P(All, DamagedContentTest,
                         testing::Values(Damage{"Scenes/FunFacts.json", nullptr, "Initialization", R"(
        expect "View MAIN_MENU: Opened" 4
        wait 8
        tap @ElephantMarker
        expect "The view FUN_FACTS can't be displayed" 10
        expect "View COLORING_MINIGAME: Opened" 3)"},
                                         Damage{"Screens/Start.json", nullptr, "Savanna", R"(
        expect "View SAVANNA: Opened" 4
        tap @OceanButton
        expect "has no clip" 0.1
        expect "View OCEAN: Opened" 3)"},
                                         Damage{"XML/Flow.xml", "<flow>", "Initialization", R"(
        expect "The flow graph" 1
        wait 1
        shot closed)"}),
                         [](const auto& damage) { return Path(damage.param.File).stem().string(); });

}  // namespace
}  // namespace Engine
