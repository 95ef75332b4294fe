/*
 * Opens the cross-promotion drawer under many configurations and checks whether it shows, what it
 * contains and where a tap leads. Open gives each case a new drawer with its own document and
 * launch count, after which Enable names the place and the controller's state can be read. Arrange
 * tests the order of the apps without any drawer. Links that were opened are collected by HubTest.
 */
#include "crosspromo/drawer/CrossPromoDrawer.h"

#include <fmt/ranges.h>

#include "ads/helper/AdvertisementHelper.h"
#include "core/networking/VexlyInternetReachability.h"
#include "crosspromo/HubFixture.h"
#include "crosspromo/drawer/CrossPromoItem.h"
#include "crosspromo/telemetry/DrawerUserActivity.h"
#include "engine/device/TestPass.h"
#include "touch_ui/TouchUi.h"

namespace Vexly::CrossPromo {
namespace {

using eState = CrossPromoController::eState;

class CrossPromoDrawerTest : public VexlyNetwork::Hub::HubTest {
protected:
    CrossPromoDrawerTest() {
        TouchUi::RegisterTouchUiTypes();
        // Without the recursive option this takes the files that lie directly in the folder and no
        // subfolders.
        std::filesystem::copy("content/CrossPromo", Folder / "content/CrossPromo");
        std::filesystem::copy("content/Prefabs/Cameras", Folder / "content/Prefabs/Cameras");
        Vexly::Configurations::DataServerClient::GetInstance();
        for (const char* name : {"CrossPromoController", "CrossPromoScrollDataItem"})
            std::filesystem::copy(Engine::Path("content/Prefabs") / (std::string(name) + ".json"),
                                  Folder / "content/Prefabs");
    }
    /// What a visit tells stays until its end.
    ~CrossPromoDrawerTest() override { VexlyNetwork::Hub::DrawerUserActivity::CloseVNLandingPage(); }

    /// In a run of its own, with this document.
    CrossPromoDrawer& Open(const std::string& fields, int launches = 1) {
        // Asked first, because GetInstance could otherwise create a drawer just to have it
        // destroyed. The frame after it lets the old one go before a new one is made.
        if (!CrossPromoDrawer::IsInstanceNull()) Engine::Destroy(CrossPromoDrawer::GetInstance().GetObject());
        Play(1);
        // One less than wanted, as the new run counts itself: for launch 2 the saved number is 1.
        Saving::SaveManager::GetInstance().Save("CrossPromoLaunchCount", launches - 1);
        // The fields are followed by a comma, so they must not be empty.
        Folder.Write("content/Configs/VexlyNetworkDrawer.json",
                     "{" + fields + R"(, "AppDetails": ["OWL", "CAT"]})");
        // Without this the document of an earlier drawer could be used again instead of the one
        // just written.
        Engine::Resources::Clear();
        return CrossPromoDrawer::GetInstance();
    }
    static void TapFirstApp(CrossPromoDrawer& drawer) {
        CrossPromoItem* item = nullptr;
        // Items appear some frames after the drawer opens. A failure here leaves this helper but
        // not the test that called it.
        ASSERT_TRUE(
            Engine::PlayUntil([&] { return (item = drawer.GetObject().GetBelow<CrossPromoItem>()); }));
        item->GetButton().OnButtonFire();
    }
    static std::string Arrange(const std::string& fields) {
        auto& configuration = Configurations::DynamicConfiguration::Create<CrossPromoConfiguration>();
        configuration.LoadFromJsonString("{" + fields + R"(, "AppDetails": ["OWL", "CAT"]})");
        // Keeps the place in the cycle, so the next call goes on from there as a later run would.
        configuration.SaveAppCycleSettings();
        return fmt::format("{}", fmt::join(configuration.Apps, " "));
    }
};

TEST_F(CrossPromoDrawerTest, APlaceSaysWhenTheDrawerIsHiddenClosedAndOpen) {
    // With no rules the first launch hides the drawer and the second shows it. With a closed count
    // of 3 and a frequency of 2, launch 2 shows just the tray button, launch 3 opens and launch 4
    // doesn't. A frequency of 0 keeps it from opening at launch 5, and a session count of 3 still
    // skips launch 2.
    struct {
        const char* rules;
        int launches;
        eState state;
    } cases[] = {
        {"", 1, eState::HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON},
        {"", 2, eState::SHOW},
        {R"("TrayHiddenUntilCount": 0, "TrayClosedUntilCount": 3, "TrayOpenFrequency": 2)", 2,
         eState::HIDE_WITH_TRAY_BUTTON},
        {R"("TrayHiddenUntilCount": 0, "TrayClosedUntilCount": 3, "TrayOpenFrequency": 2)", 3, eState::SHOW},
        {R"("TrayHiddenUntilCount": 0, "TrayClosedUntilCount": 3, "TrayOpenFrequency": 2)", 4,
         eState::HIDE_WITHOUT_TRAY_BUTTON},
        {R"("TrayHiddenUntilCount": 0, "TrayOpenFrequency": 0)", 5, eState::HIDE_WITHOUT_TRAY_BUTTON},
        {R"("SkipUntilSessionCount": 3)", 2, eState::HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON},
    };
    for (const auto& [rules, launches, state] : cases) {
        auto& drawer = Open(std::string(R"("Locations": {"Zoo": {)") + rules + "}}", launches);
        drawer.Enable("Zoo");
        EXPECT_EQ(drawer.GetController()->GetCurrentState(), state) << rules << " " << launches;
    }
}

TEST_F(CrossPromoDrawerTest, WhoeverSwitchedAdvertisementsOffSeesNoDrawer) {
    // Comes before the drawer is made. The place itself would allow it to open, as its hidden
    // count is 0.
    Advertising::Helpers::AdvertisementHelper::SetAdvertisementsEnabled(false);
    auto& drawer = Open(R"("Locations": {"Zoo": {"TrayHiddenUntilCount": 0}})");
    drawer.Enable("Zoo");
    EXPECT_EQ(drawer.GetController()->GetCurrentState(), eState::HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON);
}

TEST_F(CrossPromoDrawerTest, ATrayThatClosesBehindAnotherScreenIsClosedAfterwards) {
    auto& drawer = Open(R"("Locations": {"Zoo": {"TrayHiddenUntilCount": 0}})");
    drawer.Enable("Zoo");
    // Gives the tray time to arrive, so that its open position can be measured.
    Play(60);
    const Engine::Transform& tray =
        drawer.GetObject().GetBelow<UI::Scrollers::ScrollItemController>()->GetTransform();
    const float place = tray.GetPosition().y;
    auto& internet = Networking::VexlyInternetReachability::GetInstance();
    drawer.SetVisible(false);
    // The connection is lost while the drawer can't be seen, so closing has to be caught up on
    // once it is visible again.
    internet.SetNetworkReachability(Engine::NetworkState::None);
    drawer.SetVisible(true);
    internet.SetNetworkReachability(Engine::NetworkState::Lan);
    // No frame is played after the return, so the tray must be down at once. The connection coming
    // back must not have raised it either.
    EXPECT_LT(tray.GetPosition().y, place - 100);
}

TEST_F(CrossPromoDrawerTest, OnlyAnOpenDrawerHasAppsToTap) {
    auto& drawer = Open(R"("Locations": {"Zoo": {"TrayHiddenUntilCount": 0}})");
    drawer.Enable("Zoo");
    auto hasApp = [&] { return drawer.GetObject().GetBelow<CrossPromoItem>() != nullptr; };
    ASSERT_TRUE(Engine::PlayUntil(hasApp));
    Networking::VexlyInternetReachability::GetInstance().SetNetworkReachability(Engine::NetworkState::None);
    // The items may stay while the tray is closing, so they get 60 frames to disappear.
    Play(60);
    EXPECT_FALSE(hasApp());
}

TEST_F(CrossPromoDrawerTest, AHighlightLiesOverEachIconIfThereIsOne) {
    for (const char* highlight : {"", "OWL_Img.png"}) {
        auto& drawer = Open(R"("Locations": {"Zoo": {"TrayHiddenUntilCount": 0}}, "Highlight": ")" +
                            std::string(highlight) + "\"");
        drawer.Enable("Zoo");
        CrossPromoItem* item = nullptr;
        ASSERT_TRUE(
            Engine::PlayUntil([&] { return (item = drawer.GetObject().GetBelow<CrossPromoItem>()); }));
        // Compares with whether the name has a first character: the child exists in both cases but
        // is active only with a picture.
        EXPECT_EQ(item->GetObject().FindChild("Highlight")->IsActive(), *highlight != 0);
    }
}

TEST_F(CrossPromoDrawerTest, TheProgramMayBringItsOwnConfiguration) {
    Folder.Write("content/DynamicConfigs/Own.json", R"({"type": "CrossPromoConfiguration"})");
    EXPECT_EQ(CrossPromoDrawer::Load<CrossPromoConfiguration>("DynamicConfigs/Own").GetName(), "Own");
    // There is no such file, so a configuration named after its type takes its place.
    EXPECT_EQ(CrossPromoDrawer::Load<CrossPromoConfiguration>("DynamicConfigs/None").GetName(),
              "CrossPromoConfiguration");
}

TEST_F(CrossPromoDrawerTest, TheFirstAppChangesAsTheCycleSays) {
    EXPECT_EQ(Arrange(R"("CycleType": "NoCycle")"), "OWL CAT");
    // The order of these lines matters. The first resumed cycle begins with OWL and saves its
    // step, so the same document begins with CAT the next time.
    EXPECT_EQ(Arrange(R"("CycleType": "ResumeCycle")"), "OWL CAT");
    EXPECT_EQ(Arrange(R"("CycleType": "ResumeCycle")"), "CAT OWL");
    EXPECT_EQ(Arrange(R"("MaxNbIconToShow": 1)"), "OWL");
    // A null in place of the locations must not cost the list of apps.
    EXPECT_EQ(Arrange(R"("Locations": null)"), "OWL CAT");
}

TEST_F(CrossPromoDrawerTest, ATapLeadsToTheStoreOnlyWhereNoGrownUpIsWanted) {
    const std::string place = R"("Locations": {"Zoo": {"TrayHiddenUntilCount": 0}}, "ShowAgeGate": )";
    for (const char* showAgeGate : {"true", "false"}) {
        auto& drawer = Open(place + showAgeGate);
        drawer.Enable("Zoo");
        // In the second round this also proves that the tap behind the age gate opened nothing.
        EXPECT_TRUE(Opened.empty());
        TapFirstApp(drawer);
    }
    ASSERT_EQ(Opened.size(), 1u);
    // Built from the store key of OWL and the "xyz" that HubTest starts with. The link is checked
    // in two pieces, leaving open what stands between them.
    EXPECT_NE(Opened[0].find("id=com.owls&utm_campaign=VN_xyz_"), std::string::npos) << Opened[0];
    EXPECT_NE(Opened[0].find("_Ico_Dra_Zoo&utm_medium=Ico&utm_source=Drawer"), std::string::npos);
}

TEST_F(CrossPromoDrawerTest, APassHoldsUntilTheDrawerLeaves) {
    auto& drawer = Open(R"("Locations": {"Zoo": {"TrayHiddenUntilCount": 0}}, "ShowAgeGate": true)");
    drawer.Enable("Zoo");
    // Answers the age gate from here on, so both taps below reach the store.
    drawer.Pass = Engine::TestPass;
    for (int i = 0; i < 2; ++i) TapFirstApp(drawer);
    EXPECT_EQ(Opened.size(), 2u);
    // Leaving ends the pass. The third tap meets the gate again, and the count stays at 2.
    drawer.Disable();
    drawer.Enable("Zoo");
    TapFirstApp(drawer);
    EXPECT_EQ(Opened.size(), 2u);
}

}  // namespace
}  // namespace Vexly::CrossPromo
