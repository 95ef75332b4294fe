/*
 * Plays each script in the scripts folder twice and demands that both runs leave the same files,
 * byte for byte. The first run must also end with status 0 and log no problem beyond the one that
 * is let through.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <sstream>

#include "PlayedScript.h"

namespace Engine {
namespace {

// Does not look into subfolders, so scripts for a server or for changed settings are left out.
// Sorted because a folder is listed in no certain order.
std::vector<Path> FindScripts() {
    std::vector<Path> scripts;
    for (const auto& entry : std::filesystem::directory_iterator(SCRIPTS)) {
        if (entry.path().extension() == ".txt") scripts.push_back(entry.path());
    }
    std::ranges::sort(scripts);
    return scripts;
}

/// The game goes on without what is misspelt in its content, and only its log tells.
std::vector<std::string> FindProblems(const std::string& log) {
    std::vector<std::string> problems;
    std::istringstream lines(log);
    for (std::string line; std::getline(lines, line);) {
        const bool isProblem =
            line.starts_with("Warning: ") || line.starts_with("Error: ") || line.starts_with("Exception: ");
        // Animals that an option of the run has completed were never painted.
        if (isProblem && !line.ends_with("AnimalData.UserTexture is null.")) problems.push_back(line);
    }
    return problems;
}

class ScriptedRunsTest : public testing::TestWithParam<Path> {};

TEST_P(ScriptedRunsTest, EndsWellAndTheSameWayEveryTime) {
    PlayedScript first(GetParam());
    ASSERT_EQ(first.Status, 0) << first.GetLog();
    EXPECT_THAT(FindProblems(first.GetLog()), testing::IsEmpty());
    PlayedScript second(GetParam());
    auto results = first.GetResults();
    auto sameResults = second.GetResults();
    EXPECT_EQ(results.size(), sameResults.size());
    // A file that the second run lacks is compared as empty bytes; the sizes above reveal one that
    // it has in addition.
    for (const auto& [name, content] : results)
        EXPECT_TRUE(content == sameResults[name]) << name << " differs";
}

INSTANTIATE_TEST_SUITE_P(All, ScriptedRunsTest, testing::ValuesIn(FindScripts()),
                         [](const auto& script) { return script.param.stem().string(); });

}  // namespace
}  // namespace Engine
