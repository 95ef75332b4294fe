/*
 * Plays a script on content that lacks one screen's file and checks that the run still ends with
 * status 0, printing its log otherwise.
 */
#include "../ChangedContent.h"

namespace Engine {
namespace {

TEST(LoadingScreenTest, ABrokenOneKeepsNobodyFromTheScreenBehindIt) {
    ChangedContent content;
    content.Remove("Screens/Start.json");
    const char* script = R"(# Options: --scene Savanna
        expect "View SAVANNA: Opened" 4
        tap @OceanButton
        expect "has no clip" 0.1
        expect "View OCEAN: Opened" 3)";
    const PlayedScript run = content.PlayText(script, {"--size", "320x240"});
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

}  // namespace
}  // namespace Engine
