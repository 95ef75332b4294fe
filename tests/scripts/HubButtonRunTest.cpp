#include "PlayedScript.h"
#include "engine/files/TemporaryFolder.h"
#include "server/Server.h"

namespace Engine {
namespace {

class HubButtonRunTest : public testing::Test {
protected:
    PlayedScript Play(const char* script, std::vector<std::string> options = {}) {
        options.insert(options.end(), {"--server", _folder / "server"});
        return PlayedScript(Path(SCRIPTS) / "online" / script, options);
    }

private:
    TemporaryFolder _folder;
    OwnServer::Server _server{
        {.Content = Path(SCRIPTS) / "../../tools/server/content", .Data = _folder / "server"}};
};

TEST_F(HubButtonRunTest, TheButtonLeadsToTheHubAndTheLandingPageHasATray) {
    const PlayedScript run = Play("hub_button.txt");
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

TEST_F(HubButtonRunTest, TheHubLetsNoFingerThrough) {
    for (const char* size : {"1024x768", "768x1024"}) {
        const PlayedScript run = Play("covered_globe.txt", {"--size", size});
        EXPECT_EQ(run.Status, 0) << run.GetLog();
        for (const char* tap : {"ElephantMarker_Tapped", "Game.TipMascot"})
            EXPECT_EQ(run.GetLog().find(tap), std::string::npos) << size << " " << tap;
    }
}

TEST_F(HubButtonRunTest, AGateOverTheHubIsHeard) {
    const PlayedScript run = Play("hub_gate.txt");
    ASSERT_EQ(run.Status, 0) << run.GetLog();
    EXPECT_GT(run.FindLoudest(-0.8f, -0.01f), 0.05f);
}

TEST_F(HubButtonRunTest, AChildWhoLosesTheConnectionIsBackOnTheGlobe) {
    const PlayedScript run = Play("lost_connection.txt");
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

TEST_F(HubButtonRunTest, RandomFingersNeverLeaveTheGameWithoutAPassedGate) {
    for (const char* script : {"fumbled_hub.txt", "fumbled_tray.txt"}) {
        for (const char* seed : {"1", "2", "3"}) {
            const PlayedScript run = Play(script, {"--seed", seed});
            EXPECT_EQ(run.Status, 0) << script << " " << seed;
            int passes = 0;
            std::istringstream log(run.GetLog());
            for (std::string line; std::getline(log, line);) {
                if (line.find(R"("evt":"AgeGate")") != line.npos) passes += line.find("Success") != line.npos;
                passes -= line.find("Opened the address") != line.npos;
                EXPECT_GE(passes, 0) << script << " " << seed << ": " << line;
            }
        }
    }
}

}  // namespace
}  // namespace Engine
