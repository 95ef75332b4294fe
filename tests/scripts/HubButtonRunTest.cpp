/*
 * Plays the online scripts against a server that the fixture starts for each test and judges them
 * by exit status, log and sound. The server reads the sample content where it lies and writes to a
 * temporary folder, whose path is also how the game is told of it. Scripts with random fingers run
 * as a parameterized suite on the same fixture.
 */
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
    // Declared after _folder because it needs the path, and so it is also gone before the folder
    // is removed.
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
        // Either name in the log would mean that a tap went through the hub to the globe below.
        for (const char* tap : {"ElephantMarker_Tapped", "Game.TipMascot"})
            EXPECT_EQ(run.GetLog().find(tap), std::string::npos) << size << " " << tap;
    }
}

TEST_F(HubButtonRunTest, AGateOverTheHubIsHeard) {
    const PlayedScript run = Play("hub_gate.txt");
    ASSERT_EQ(run.Status, 0) << run.GetLog();
    // Listens from 0.8 to 0.01 seconds before the end of the recording.
    EXPECT_GT(run.FindLoudest(-0.8f, -0.01f), 0.05f);
}

TEST_F(HubButtonRunTest, AChildWhoLosesTheConnectionIsBackOnTheGlobe) {
    const PlayedScript run = Play("lost_connection.txt");
    EXPECT_EQ(run.Status, 0) << run.GetLog();
}

using Fumbling = std::tuple<const char*, const char*>;

class FumblingTest : public HubButtonRunTest, public testing::WithParamInterface<Fumbling> {};

// Two scripts in three sizes make six tests, and with three seeds each that is 18 runs.
TEST_P(FumblingTest, NeverReachesAStore) {
    const auto& [script, size] = GetParam();
    for (const char* seed : {"1", "2", "3"}) {
        const PlayedScript run = Play(script, {"--size", size, "--seed", seed});
        EXPECT_EQ(run.Status, 0) << seed;
        EXPECT_EQ(run.GetLog().find("Opened the address"), std::string::npos) << seed;
    }
}

INSTANTIATE_TEST_SUITE_P(All, FumblingTest,
                         testing::Combine(testing::Values("fumbled_hub.txt", "fumbled_tray.txt"),
                                          testing::Values("1024x768", "768x1024", "1080x2400")),
                         [](const auto& way) {
                             // GoogleTest takes letters, digits and underscores in names, so the
                             // extension goes: fumbled_hub.txt becomes fumbled_hub_1024x768.
                             return Path(std::get<0>(way.param)).stem().string() + "_" +
                                    std::get<1>(way.param);
                         });

}  // namespace
}  // namespace Engine
