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

/// The sample campaign that people can try, too.
class HouseAdRunTest : public testing::Test {
protected:
    HouseAdRunTest() {
        std::filesystem::copy(Path(SCRIPTS) / "../../tools/server/content", Folder / "content",
                              std::filesystem::copy_options::recursive);
    }
    void Play(const char* script, const std::vector<OwnServer::Fault>& faults = {}) const {
        OwnServer::Server server({.Content = Folder / "content", .Data = Folder / "server"});
        for (const OwnServer::Fault& fault : faults) server.Add(fault);
        PlayedScript run(Path(SCRIPTS) / "online" / script, {"--server", Folder / "server"});
        EXPECT_EQ(run.Status, 0) << run.GetLog();
    }

    TemporaryFolder Folder;
};

/// Only the advertisement has all the time that it needs.
TEST_F(HouseAdRunTest, OnlyAGrownUpGetsToTheStoreAndTheGlobeGoesOn) {
    Path hub = Folder / "content/configurations/VexlyNetworkHub.json";
    std::string text = Files::ReadText(hub);
    text.replace(text.find("\"AdHandlerWaitTime\": 3"), 22, "\"AdHandlerWaitTime\": 600");
    Files::Replace(hub, text);
    Play("house_ad.txt");
}

TEST_F(HouseAdRunTest, TheGlobeGoesOnWithoutAnAdvertisementThatNeverComes) {
    Play("no_ad.txt", {{.Kind = "silent", .Path = "/files/Creatives/BAT/BAT_Img"}});
}

TEST_F(HouseAdRunTest, GrownUpsAreToldOfAdvertisements) {
    Play("ad_warning.txt");
}

}  // namespace
}  // namespace Engine
