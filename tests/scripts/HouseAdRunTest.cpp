/*
 * Copies the sample server's content into a temporary folder, edits its configurations as text,
 * and plays scripts from the online folder against a server on that copy. A test first makes its
 * changes, then calls Play, which starts a server for that one script, or starts a server itself
 * and calls PlayOnline. A run has to end with status 0, and its log is shown if it does not.
 */
#include "PlayedScript.h"
#include "engine/files/TemporaryFolder.h"
#include "server/Server.h"

/// The server draws pictures, and the library that finds fonts for them leaves something behind in each
/// thread.
extern "C" const char* __lsan_default_suppressions() {
    // LeakSanitizer finds this hook by its plain name, hence the extern "C", and ignores leaks
    // with this library in their stack.
    return "leak:libfontconfig";
}

namespace Engine {
namespace {

/// The sample campaign that people can try, too.
class HouseAdRunTest : public testing::Test {
protected:
    // Change writes to this copy, so the sample campaign in the source tree keeps its text.
    HouseAdRunTest() {
        std::filesystem::copy(Path(SCRIPTS) / "../../tools/server/content", Folder / "content",
                              std::filesystem::copy_options::recursive);
    }
    // The server lasts until the script has ended. A second call in the same test gets a new
    // server, but on the same data folder. Faults are in place before the game starts.
    void Play(const char* script, const std::vector<OwnServer::Fault>& faults = {}) const {
        OwnServer::Server server({.Content = Folder / "content", .Data = Folder / "server"});
        for (const OwnServer::Fault& fault : faults) server.Add(fault);
        PlayOnline(script);
    }
    /// Against a server that has been started.
    void PlayOnline(const char* script, std::vector<std::string> options = {}) const {
        // The game is given the server's data folder here, not an address.
        options.insert(options.end(), {"--server", Folder / "server"});
        PlayedScript run(Path(SCRIPTS) / "online" / script, options);
        EXPECT_EQ(run.Status, 0) << run.GetLog();
    }
    void Change(const char* configuration, const std::string& old, const std::string& replacement) const {
        const Path file = Folder / "content/configurations" / configuration;
        std::string text = Files::ReadText(file);
        // Swaps the first place where the old text stands. If it is not there, find gives npos and
        // replace throws, so a renamed setting fails the test instead of leaving it to run
        // unchanged.
        text.replace(text.find(old), old.size(), replacement);
        Files::Replace(file, text);
    }

    TemporaryFolder Folder;
};

/// Only the advertisement has all the time that it needs.
TEST_F(HouseAdRunTest, OnlyAGrownUpGetsToTheStoreAndTheGlobeGoesOn) {
    Change("VexlyNetworkHub.json", R"("AdHandlerWaitTime": 3)", R"("AdHandlerWaitTime": 600)");
    Play("house_ad.txt");
    Play("home_ad.txt");
}

TEST_F(HouseAdRunTest, NothingIsFetchedForThoseWhoSwitchedAdvertisementsOff) {
    Files::CreateFolder(Folder / "device");
    Files::Replace(Folder / "device/preferences.json", R"({"AdvertisementPromoKey": 0})");
    // Started here and not by Play, because its list of requests is read after the run.
    const OwnServer::Server server({.Content = Folder / "content", .Data = Folder / "server"});
    PlayOnline("unwanted.txt", {"--data", Folder / "device"});
    for (const OwnServer::Request& request : server.GetRequests())
        EXPECT_FALSE(request.Target.starts_with("/files/")) << request.Target;
}

TEST_F(HouseAdRunTest, ATrayAtTheTopLeavesTheWayOnOpen) {
    // The old key is written back behind the new one, which keeps the JSON whole.
    Change("VexlyNetworkDrawer.json", R"("AllowTrayToClose")",
           R"("TrayOrientation": "TOP", "AllowTrayToClose")");
    Play("tray_above.txt");
}

TEST_F(HouseAdRunTest, TheGlobeGoesOnWithoutAnAdvertisementThatNeverComes) {
    Play("no_ad.txt", {{.Kind = "silent", .Path = "/files/Creatives/BAT/BAT_Img"}});
}

TEST_F(HouseAdRunTest, TheHubStaysAwayFromAChildWhoWentOn) {
    // While a file is on its way, the run takes as long as its own time.
    Change("VexlyNetworkHub.json", R"("PreloadOnInitialize": true)", R"("PreloadOnInitialize": false)");
    // The new entry goes in front of the existing ones and brings the comma that parts it from
    // them. The campaign below has to name the same location.
    Change("VexlyNetworkHub.json", R"("Locations": [)", R"("Locations": [
        {"Location": "TimedAd", "Type": "Interstitial", "Enabled": true, "PaidFrequency": 1},)");
    Change("VexlyNetworkHubCampaign.json", R"("HomeButton")", R"("TimedAd", "HomeButton")");
    Play("late_hub.txt", {{.Kind = "silent", .Path = "/files/Creatives/TRN/TRN_Img"}});
}

TEST_F(HouseAdRunTest, NoFingerBesideTheFramedButtonOpensTheHub) {
    Change("VexlyNetworkHubButton.json", R"("Complex", )", "");
    Play("framed_button.txt");
}

TEST_F(HouseAdRunTest, GrownUpsAreToldOfAdvertisements) {
    Play("ad_warning.txt");
}

}  // namespace
}  // namespace Engine
