/*
 * Follows the hub's advertisements from campaign JSON to the popup, the reported statuses and the
 * link that a tap opens. The usual path is to load campaigns, ask for a place with CacheAd, wait
 * for the status and then call PlayAd, which needs a cached advertisement. TapApp and ClosePopup
 * act for the player and need a popup in the scene, since they use the found component without a
 * check.
 */
#include <gmock/gmock.h>

#include "crosspromo/HubFixture.h"
#include "crosspromo/hub/UIIcon.h"
#include "crosspromo/hub/VexlyNetworkHubUserInterestService.h"

namespace Vexly::VexlyNetwork::Hub {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

void TapApp() {
    Engine::FindComponent<UIIcon>()->OnIconClicked();
}
void ClosePopup() {
    Engine::FindComponent<Services::VexlyNetworkHubMoreVexly>()->OnClosePressed();
}

TEST_F(HubTest, AnAppLeadsToItsPageAndTheNextOneFollows) {
    UseCampaigns(R"({"Main": {"Locations": ["MainMenu"], "Apps": ["OWL", "CAT"]}})");
    Entry entry = MakeEntry("MainMenu", "Interstitial", false);
    EXPECT_FALSE(VexlyNetworkHubAdService::PlayAd()) << "nothing is prepared";
    VexlyNetworkHubAdService::CacheAd(entry);
    EXPECT_EQ(Wait(), "AdCacheSucess");
    // What is cached counts for its own type only: a Video at the same place isn't ready.
    EXPECT_FALSE(VexlyNetworkHubAdService::IsAdCached(MakeEntry("MainMenu", "Video", false)));
    ASSERT_TRUE(VexlyNetworkHubAdService::IsAdCached(entry));
    EXPECT_TRUE(VexlyNetworkHubAdService::PlayAd());
    EXPECT_EQ(Wait(), "AdDisplayed");
    TapApp();
    EXPECT_THAT(Opened, ElementsAre(HasSubstr("id=com.owls&utm_campaign=VN_xyz_TROW_P00_Img_Int_Interstitial&"
                                              "utm_medium=Img&utm_source=HubInterstitial")));
    ClosePopup();
    EXPECT_EQ(Wait(), "AdDismissed");
    // Playing uses the advertisement up, so the same entry has to be cached again.
    EXPECT_FALSE(VexlyNetworkHubAdService::IsAdCached(entry));

    // The cat has no picture on the device, and there is no server.
    VexlyNetworkHubAdService::CacheAd(entry);
    EXPECT_EQ(Wait(), "AdCacheFailed");
    VexlyNetworkHubAdService::CacheAd(entry);
    // The failure moved the turn on all the same: OWL came first, CAT failed, and now it is OWL's
    // turn again.
    EXPECT_EQ(Wait(), "AdCacheSucess");
}

/// Its frame would be empty, and no gate could say what it leads to.
TEST_F(HubTest, AnAppWithoutAnIconIsLeftOut) {
    UseCampaigns(R"({"Main": {"Locations": ["MainMenu"], "Apps": ["FOX", "OWL"]}})");
    const Entry entry = MakeEntry("MainMenu", "Interstitial", true);
    VexlyNetworkHubAdService::CacheAd(entry);
    // FOX has the first turn and fails; the turn still moves on, so the second request gets OWL.
    EXPECT_EQ(Wait(), "AdCacheFailed");
    VexlyNetworkHubAdService::CacheAd(entry);
    EXPECT_EQ(Wait(), "AdCacheSucess");
}

TEST_F(HubTest, AFilmThatCantBePlayedIsNotKept) {
    const Engine::Path film = Downloads::Requests::ContentProvider::GetCacheFolder() / "OWL_Vid.mp4";
    // Plain text under the name of a film. Caching succeeds because the file is there, and only
    // playing shows that it is no film.
    Engine::Files::Replace(film, "We are back soon");
    UseCampaigns(R"({"Main": {"Locations": ["MainMenu"], "Apps": ["OWL"]}})");
    VexlyNetworkHubAdService::CacheAd(MakeEntry("MainMenu", "Video", true));
    EXPECT_EQ(Wait(), "AdCacheSucess");
    EXPECT_TRUE(VexlyNetworkHubAdService::PlayAd());
    // The file goes some time after PlayAd has returned, so frames are played until it is gone.
    EXPECT_TRUE(Engine::PlayUntil([&] { return !Engine::Files::Exists(film); }));
}

TEST_F(HubTest, WithoutAGateThereIsNoWayOut) {
    UseCampaigns(R"({"Button": {"Locations": ["HubButton"], "Apps": ["OWL", "GONE", "CAT"]}})");
    VexlyNetworkHubAdService::CacheAd(MakeEntry("MainMenuHubButton", "HubButton", true));
    EXPECT_EQ(Wait(), "AdCacheSucess");
    VexlyNetworkHubAdService::PlayAd();
    // Three apps are listed and two icons appear: an app that can't be shown is dropped without
    // failing the whole popup.
    EXPECT_EQ(Engine::FindComponents<UIIcon>().size(), 2u);
    // The entry was made with true as its last argument, and no tap opens a link. The first test
    // passes false, and there the tap leads to the store.
    for (int i = 0; i < 3; ++i) TapApp();
    EXPECT_THAT(Opened, testing::IsEmpty());
    EXPECT_TRUE(Engine::FindComponent<UI::VUIEventSystem>()->IsEnabled()) << "fingers reach the popup again";
}

TEST_F(HubTest, AQuestionThatCantOpenLeavesTheHubUsable) {
    UseCampaigns(R"({"Main": {"Locations": ["MainMenu"], "Apps": ["OWL"]}})");
    VexlyNetworkHubAdService::CacheAd(MakeEntry("MainMenu", "Interstitial", false));
    EXPECT_EQ(Wait(), "AdCacheSucess");
    VexlyNetworkHubAdService::PlayAd();
    VexlyNetworkHubUserInterestService::PresentPopup({}, UserInterestLocation::Hub,
                                                     TappableHubAsset::eType::Ico);
    // No frame is played after the call, so whatever it switches off must be on again by the time
    // it returns.
    EXPECT_TRUE(Engine::FindComponent<UI::VUIEventSystem>()->IsEnabled());
}

TEST_F(HubTest, TheCloseButtonIsSeenAtOnce) {
    auto* original =
        Engine::Resources::Load<Engine::SceneObject>("Prefabs/Hub/Landscape/_4x3/VexlyNetworkHubMoreVexly");
    ASSERT_TRUE(original);
    auto& popup = Engine::Instantiate(*original);
    auto& fade = *popup.GetBelow<UIImageAlpha>();
    const auto& picture = *fade.GetObject().Get<Engine::CanvasGraphic>();
    fade.StartFadeIn();
    // The fade gets a single frame of 1/60 s, so full alpha after it means that the button doesn't
    // wait for the fade.
    Play(1);
    EXPECT_EQ(picture.GetColor().a, 1);
    Engine::Destroy(popup);
    Play(1);
}

TEST_F(HubTest, EveryButtonOfThePopupIsOnTheScreen) {
    // NoCycle keeps the turn at OWL. With a cycle some passes would come to CAT, which has no
    // picture for an interstitial.
    UseCampaigns(R"({"Main": {"Locations": ["MainMenu", "HubButton"], "Apps": ["OWL", "CAT"],
        "CycleType": "NoCycle"}})");
    // The shapes are 4:3 and 20:9, each lying and upright, and both popup types are tried on each
    // of them.
    for (auto [width, height] : {std::pair(1024, 768), {2400, 1080}, {768, 1024}, {1080, 2400}}) {
        Engine::Screen::Width = width;
        Engine::Screen::Height = height;
        for (const char* type : {"Interstitial", "HubButton"}) {
            VexlyNetworkHubAdService::CacheAd(
                MakeEntry(type == std::string("HubButton") ? "MainMenuHubButton" : "MainMenu", type, true));
            Wait();
            ASSERT_TRUE(VexlyNetworkHubAdService::PlayAd()) << width << " " << type;
            Play(2);
            auto& popup = *Engine::FindComponent<Services::VexlyNetworkHubMoreVexly>();
            for (auto* button : popup.GetObject().GetAllBelow<UI::VUIButton>()) {
                const auto place = button->GetObject().Get<Engine::Rectangle>()->GetWorldBounds();
                for (Engine::Vector3 corner : {place.min, place.max}) {
                    const Engine::Vector3 seen = popup.GetHubCamera().WorldToViewport(corner);
                    // Viewport coordinates run from 0 to 1 across the screen, so a button fits
                    // when two opposite corners of its bounds lie in that range.
                    EXPECT_TRUE(seen.x >= 0 && seen.x <= 1 && seen.y >= 0 && seen.y <= 1)
                        << width << " " << type << " " << button->GetObject().GetName();
                }
            }
            // Closed before the next pass, so that FindComponent finds the popup made for the new
            // size and type.
            ClosePopup();
        }
    }
}

TEST_F(HubTest, WhoeverIsAskedOverAnUprightFilmSeesTheQuestion) {
    using Creatives = Downloads::Requests::Configurations::VexlyNetworkCreativesConfiguration;
    // The film takes the name that the creatives below give for OWL. The source path is relative,
    // so the test depends on the working directory, and copy_file throws if the source is missing
    // or the target is already there.
    std::filesystem::copy_file("tools/server/content/files/Creatives/TRN/TRN_Vid_16x9.mp4",
                               Downloads::Requests::ContentProvider::GetCacheFolder() / "OWL_Vid.mp4");
    Creatives::Create<Creatives>().LoadFromJsonString(R"({"Creatives": {"OWL": {
        "StoreKey": "com.owls", "IconURI": [{"URI": "OWL_Ico.png"}], "VideoURI": [{"URI": "OWL_Vid.mp4"}]}}})");
    UseCampaigns(R"({"Main": {"Locations": ["MainMenu"], "Apps": ["OWL"]}})");
    Engine::Screen::Width = 768;
    Engine::Screen::Height = 1024;
    const auto& game = Engine::SceneObject::Create("Game").Add<Engine::Camera>();
    VexlyNetworkHubAdService::CacheAd(MakeEntry("MainMenu", "Video", true));
    EXPECT_EQ(Wait(), "AdCacheSucess");
    VexlyNetworkHubAdService::PlayAd();
    EXPECT_FALSE(game.IsEnabled()) << "nobody would see the game";
    // The two cameras take turns: with isAsked true the hub's camera goes off and the game's comes
    // on, and with false it is the other way round.
    for (bool isAsked : {true, false}) {
        VexlyNetworkHubAdService::SetHubCameraEnabled(!isAsked);
        EXPECT_EQ(game.IsEnabled(), isAsked);
    }
    ClosePopup();
    // The loop ended with the game's camera off, so it is the closing of the popup that brings it
    // back.
    EXPECT_TRUE(game.IsEnabled());
}

TEST_F(HubTest, AnotherAdvertisementClosesThePopupFirst) {
    // Home has a campaign without apps, while Elsewhere has no campaign at all. The first is
    // answered with AdCacheFailed, the second with no status, and it leaves the open popup alone.
    UseCampaigns(
        R"({"Main": {"Locations": ["MainMenu"], "Apps": ["OWL"]}, "Empty": {"Locations": ["Home"]}})");
    Entry entry = MakeEntry("MainMenu", "Interstitial", true);
    VexlyNetworkHubAdService::CacheAd(entry);
    EXPECT_EQ(Wait(), "AdCacheSucess");
    VexlyNetworkHubAdService::PlayAd();
    EXPECT_EQ(Wait(), "AdDisplayed");
    VexlyNetworkHubAdService::CacheAd(MakeEntry("Elsewhere", "Interstitial", true));
    EXPECT_THAT(Statuses, testing::IsEmpty()) << "no campaign serves that place";
    VexlyNetworkHubAdService::CacheAd(entry);
    // There is no Wait here: both statuses must have arrived when CacheAd returns, the dismissal
    // before the success.
    EXPECT_THAT(Statuses, ElementsAre("AdDismissed", "AdCacheSucess"));
    VexlyNetworkHubAdService::CacheAd(MakeEntry("Home", "Interstitial", true));
    EXPECT_EQ(Statuses.back(), "AdCacheFailed");
}

}  // namespace
}  // namespace Vexly::VexlyNetwork::Hub
