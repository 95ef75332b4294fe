#include "../PlayedScript.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {
namespace {

TEST(LoadingScreenTest, ABrokenOneKeepsNobodyFromTheScreenBehindIt) {
    TemporaryFolder folder;
    LinkContent(folder / "content");
    std::filesystem::remove(folder / "content/Screens/Start.json");
    folder.Write("script.txt", R"(# Options: --scene Savanna
        expect "View SAVANNA: Opened" 4
        tap @OceanButton
        expect "has no clip" 0.1
        expect "View OCEAN: Opened" 3)");
    PlayedScript run(folder / "script.txt", {"--content", folder / "content", "--size", "320x240"});
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

}  // namespace
}  // namespace Engine
