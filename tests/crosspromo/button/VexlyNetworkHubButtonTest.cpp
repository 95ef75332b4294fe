/*
 * Covers the hub button from its document to the icon on the screen. Configurations are loaded
 * from text and checked for order and damage, then animations, pausing and icon sizes are tried on
 * their own. The last test puts it together: the manager starts up, the icons arrive, and a button
 * of each kind changes from one app to the next.
 */
#include "crosspromo/button/VexlyNetworkHubButton.h"

#include <fmt/ranges.h>

#include <set>

#include "core/pausing/PauseManager.h"
#include "crosspromo/HubFixture.h"
#include "crosspromo/apps/AppIcons.h"
#include "crosspromo/button/VexlyNetworkHubButtonManager.h"
#include "touch_ui/TouchUi.h"

namespace Vexly::VexlyNetwork::Hub::Button {
namespace {

class HubButtonTest : public HubTest {
protected:
    HubButtonTest() {
        TouchUi::RegisterTouchUiTypes();
        // The parent folder for the prefabs has already been made by HubTest.
        for (const char* folder : {"CrossPromo", "Prefabs/VexlyNetworkHubButton", "Prefabs/Cameras"})
            std::filesystem::copy(Engine::Path("content") / folder, Folder / "content" / folder,
                                  std::filesystem::copy_options::recursive);
        Vexly::Configurations::DataServerClient::GetInstance();
    }
    // Initialised before the body of the constructor runs, but after everything in HubTest.
    VexlyNetworkHubButtonConfiguration& Configuration =
        Vexly::Configurations::DynamicConfiguration::Create<VexlyNetworkHubButtonConfiguration>();
};

TEST_F(HubButtonTest, AppsThatThePlayerHasComeLastInAShortListAndNotAtAllInALongOne) {
    // "XBBB" covers BBB_1 as well, so a part of an installed name is enough for a match.
    GetRecord().ListOfInstalledApps = "XBBB,DDD";
    auto arrange = [&](const char* shortCount) {
        Configuration.LoadFromJsonString(R"({"Apps": ["AAA_1", "BBB_1", "DDD_1", "EEE_1"],
                                             "IconCountToReprioritizeInstalledApps": )" +
                                         std::string(shortCount) + "}");
        return fmt::format("{}", fmt::join(Configuration.Apps, " "));
    };
    // Four apps are fewer than 5, so the installed ones just move to the end. With a limit of 2
    // the list counts as long and they are left out.
    EXPECT_EQ(arrange("5"), "AAA_1 EEE_1 BBB_1 DDD_1");
    EXPECT_EQ(arrange("2"), "AAA_1 EEE_1");
}

TEST_F(HubButtonTest, DamagedPartsOfTheDocumentSpoilNothingElse) {
    Engine::LogRecorder log;
    Configuration.LoadFromJsonString(R"({"SimpleAnimations": ["Icon_Spin"], "Locations": {
        "MainMenu": {"EnabledForPaidUser": "yes"}, "Shop": {"AppCycleTimeInSecs": 2.5}, "Zoo": 3}})");
    // One value of the wrong kind costs the whole location, but not its neighbours.
    EXPECT_FALSE(Configuration.FindLocation("MainMenu"));
    EXPECT_TRUE(log.HasProblem("MainMenu"));
    EXPECT_FALSE(Configuration.FindLocation("Zoo"));
    // The fraction is cut off: 2.5 seconds become 2.
    EXPECT_EQ(Configuration.FindLocation("Shop")->AppCycleTimeInSecs, 2);
    Configuration.LoadFromJsonString(
        R"({"Apps": "OWL", "ShowExitGate": false, "SimpleAnimations": ["None"]})");
    EXPECT_FALSE(Configuration.ShowExitGate);
    EXPECT_TRUE(Configuration.Apps.empty());
    // "None" leaves the list from the first document in place, whereas the damaged Apps came out
    // empty.
    EXPECT_EQ(Configuration.SimpleAnimations, std::vector<std::string>{"Icon_Spin"});
}

TEST_F(HubButtonTest, AnimationsTakeTurnsAndSimpleOnesDontRepeatTooSoon) {
    Configuration.LoadFromJsonString(
        R"({"SimpleAnimations": ["A", "B", "C"], "ComplexAnimations": ["Y", "Z"]})");
    ButtonAnimations animations;
    std::string complex;
    for (int round = 0; round < 4; ++round) {
        std::set<std::string> simple;
        // The two kinds take turns, so the first call of each pair gives a simple animation and
        // the second a complex one. Three simple ones in a row must all differ, while Y and Z
        // alternate across the rounds.
        for (int i = 0; i < 3; ++i) {
            simple.insert(animations.ChooseNext({"Simple", "Complex"}, Configuration));
            complex += animations.ChooseNext({"Simple", "Complex"}, Configuration);
        }
        EXPECT_EQ(simple.size(), 3u);
    }
    EXPECT_EQ(complex, "YZYZYZYZYZYZ");
    // The names of the kinds are case-sensitive, and an unknown one gives no animation.
    EXPECT_EQ(animations.ChooseNext({"simple"}, Configuration), "");
}

TEST_F(HubButtonTest, AGameThatWasPausedBeforeStaysSo) {
    auto& game = Pausing::PauseManager::GetInstance();
    auto& manager = VexlyNetworkHubButtonManager::GetInstance();
    // The unpaused case has to come first, because the second one leaves the game paused until the
    // end of the test.
    for (bool wasPaused : {false, true}) {
        if (wasPaused) game.Pause();
        // Pausing twice must not forget how the game was before, and a single release undoes both.
        for (bool pause : {true, true, false}) manager.Pause(pause);
        EXPECT_EQ(game.IsPaused(), wasPaused);
    }
    game.Resume();
}

TEST_F(HubButtonTest, IconsGrowInWholeStepsWithTheScreensDensity) {
    // A density of 0 counts as scale 1 and gives 128, while 100 rounds down to scale 0 and no size
    // at all.
    struct {
        float dpi;
        int scale;
        float size;
    } cases[] = {{300, 2, 256}, {100, 0, 0}, {0, 1, 128}};
    // Shared by the whole program, so it is kept here and put back at the end.
    const float dpi = Engine::Screen::Dpi;
    for (const auto& screen : cases) {
        Engine::Screen::Dpi = screen.dpi;
        EXPECT_EQ(IconResolution::GetScreenScale(), screen.scale);
        EXPECT_EQ(IconResolution::Get(200).x, screen.size);
    }
    Engine::Screen::Dpi = dpi;
}

TEST_F(HubButtonTest, EveryKindOfButtonShowsOneIconAfterTheOther) {
    UseCampaigns(R"({"Button": {"Locations": ["HubButton"], "Apps": ["OWL", "CAT"]}})");
    Folder.Write("content/Configs/VexlyNetworkHubButton.json", R"({"Apps": ["OWL", "CAT"], "Locations":
        {"Zoo": {"EnabledForPaidUser": true, "CycleStartDelayInSecs": 1, "AppCycleTimeInSecs": 1}}})");
    auto& manager = VexlyNetworkHubButtonManager::GetInstance();
    manager.StartUp(true);
    // Both icons have to be there first, or a button might have nothing to change to.
    ASSERT_TRUE(Engine::PlayUntil([] { return AppIcons::IsThere("OWL") && AppIcons::IsThere("CAT"); }));
    for (const char* kind :
         {"Blurb_Balloon", "Blurb_Wave", "Icon_Punch", "Icon_Shine", "Icon_Sparkle", "Icon_Spin"}) {
        auto* original = Engine::Resources::Load<Engine::SceneObject>(
            std::string("Prefabs/VexlyNetworkHubButton/") + kind);
        ASSERT_TRUE(original) << kind;
        auto& root = Engine::Instantiate(*original);
        auto& button = *root.GetBelow<VexlyNetworkHubButton>();
        int changes = 0;
        // Other changes of status don't count. The handler refers to a local of this round, so the
        // button must be gone before the round ends.
        button.StatusChanged.Add(
            [&](auto status) { changes += status == eVexlyNetworkHubButtonStatus::SWITCH_ICON; });
        button.InitializeButton(*manager.GetConfiguration().FindLocation("Zoo"));
        button.ShowButton();
        EXPECT_EQ(button.GetCurrentImage(), "OWL") << kind;
        // The delay of one second and the cycle of one second put the first change at 2 seconds.
        // After 1.9 seconds, at 60 frames each, nothing may have happened yet.
        Play(60 * 1.9f);
        EXPECT_EQ(changes, 0) << kind;
        // Kinds may take different times to change, so up to 300 more frames are allowed. Stopping
        // at the first change keeps the button from moving on past CAT.
        for (int i = 0; i < 300 && changes == 0; ++i) Play(1);
        EXPECT_EQ(button.GetCurrentImage(), "CAT") << kind;
        Engine::Destroy(root);
        Play(1);
    }
}

}  // namespace
}  // namespace Vexly::VexlyNetwork::Hub::Button
