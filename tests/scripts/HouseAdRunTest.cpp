#include "PlayedScript.h"
#include "engine/files/TemporaryFolder.h"
#include "server/Server.h"

/// The server draws pictures, and the library that finds fonts for them leaves something behind in each
/// thread.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libfontconfig";
}

namespace Engine {
namespace {

/// The sample campaign that people can try, too. Only the advertisement has all the time that it needs.
TEST(HouseAdRunTest, OnlyAGrownUpGetsToTheStoreAndTheGlobeGoesOn) {
    TemporaryFolder folder;
    std::filesystem::copy(Path(SCRIPTS) / "../../tools/server/content", folder / "content",
                          std::filesystem::copy_options::recursive);
    Path hub = folder / "content/configurations/VexlyNetworkHub.json";
    std::string text = Files::ReadText(hub);
    text.replace(text.find("\"AdHandlerWaitTime\": 3"), 22, "\"AdHandlerWaitTime\": 600");
    Files::Replace(hub, text);
    OwnServer::Server server({.Content = folder / "content", .Data = folder / "server"});
    PlayedScript run(Path(SCRIPTS) / "online/house_ad.txt", {"--server", folder / "server"});
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

}  // namespace
}  // namespace Engine
