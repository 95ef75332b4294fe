/*
 * Follows the network service through several runs of the program: how it counts installations and
 * launches, takes up a saved record, recognises installed apps and talks to its server. Each Start
 * works on what the last run left in the same folder. Events are read from the recorder; requests
 * arrive at a local server whose address a test writes into the document before Start. The tiers
 * at the end need no run, only a country or a sum.
 */
#include <gmock/gmock.h>

#include "core/analytics/VexlyTelemetry.h"
#include "core/json/VexlyJson.h"
#include "core/ntp/ValidatedTime.h"
#include "engine/network/LocalServers.h"
#include "localisation_audio/localisation/StoreLocalization.h"
#include "network/NetworkFixture.h"
#include "network/service/SceneBehaviourHelper.h"
#include "network/service/URIExtensions.h"
#include "network/service/VexlyNetworkAPI.h"
#include "network/user/AppFilter.h"
#include "network/user/PlayerTiers.h"

namespace Vexly::VexlyNetwork {
namespace {

using Services::VexlyNetworkService;
using testing::HasSubstr;

/// Tells the launch as the program does, and returns the events.
std::vector<std::string> Launch(Analytics::Services::RecordingTelemetryService& heard) {
    // Events that Start has caused are thrown away, so that only those of this launch are
    // returned.
    heard.TakeEvents();
    VexlyNetworkService::GetUser()->BuildUserProperties();
    VexlyNetworkService::GetUser()->LogInitEvents();
    // Time has to pass before the events are taken, since some may wait for it. The second, short
    // step gives what became due in the first a frame to be told in.
    Engine::FrameLoop::Step(2.1f);
    Engine::FrameLoop::Step(0.1f);
    return heard.TakeEvents();
}

TEST_F(NetworkTest, InstallationsAndLaunchesAreCountedAndTold) {
    Start("2026-01-31 10:00:00");
    // Kept from the first run, because the second one has to report the same id.
    std::string id = VexlyNetworkService::GetUserID();
    // The order counts: the installation is told before the launch. Both carry the same id and
    // project.
    EXPECT_THAT(Launch(*Heard),
                testing::ElementsAre("FirstInstall connection_status=online connection_type=wifi "
                                     "icloud_enabled=False install_date=2026-01-31 projectID=XYZ "
                                     "reinstall=false total_nb_install=1 vexlyID=" +
                                         id,
                                     "Launch connection_status=online connection_type=wifi "
                                     "initial_launch_date=2026-01-31 launch_from_first_install=true "
                                     "launch_from_reinstall=false projectID=XYZ total_nb_install=1 "
                                     "total_nb_launch=1 vexlyID=" +
                                         id));

    // On the same saved data no installation is told again, and the launch is number 2. From 31
    // January to 2 March there are 28 days to the end of February and two more, which makes 30.
    Start("2026-03-02 10:00:00");
    EXPECT_THAT(Launch(*Heard), testing::ElementsAre("Launch connection_status=online connection_type=wifi "
                                                     "initial_launch_date=2026-01-31 "
                                                     "launch_from_first_install=false "
                                                     "launch_from_reinstall=false projectID=XYZ "
                                                     "total_nb_install=1 total_nb_launch=2 vexlyID=" +
                                                     id));
    EXPECT_EQ(GetRecord().NbDaysSinceInitialInstall, 30);
}

TEST_F(NetworkTest, TheRecordOfAnEarlierInstallationGoesOn) {
    Saving::SaveManager::GetInstance();
    Engine::Application::UseHome(Folder / "home");
    // The saved record knows of one installation, while this device has not been started yet. So
    // the next start counts as an installation again, the second, and keeps the old id.
    Saving::SaveManager::GetInstance().Save("VexlyNetwork",
                                            R"({"VexlyID": "old", "TotalNbInstall": 1, "TotalNbLaunch": 7,
                            "FirstTimeInstallDate": "2025-12-24", "InitialInstallDate": "unknown"})");
    Start("2026-01-03 23:59:59");
    EXPECT_EQ(GetRecord().VexlyID, "old");
    EXPECT_EQ(GetRecord().TotalNbInstall, 2);
    EXPECT_EQ(GetRecord().FirstTimeInstallDate, "2025-12-24");
    // "unknown" is no date, so the day of this start takes its place.
    EXPECT_EQ(GetRecord().InitialInstallDate, "2026-01-03");
    // The days are counted from the first installation, 24 December: seven to the end of the year
    // and three more. From the InitialInstallDate just set it would be 0.
    EXPECT_EQ(GetRecord().NbDaysSinceInitialInstall, 10);
    EXPECT_FALSE(GetRecord().RewardedAdsEligible) << "what a record lacks is empty";
}

TEST_F(NetworkTest, ADamagedRecordBeginsAnew) {
    Engine::Application::UseHome(Folder / "home");
    // The text breaks off after the colon and can't be read as JSON. The service then begins with
    // a fresh record instead of failing, in which RewardedAdsEligible is true, unlike in a
    // readable record that lacks it.
    Saving::SaveManager::GetInstance().Save("VexlyNetwork", R"({"TotalNbInstall": )");
    Start("2026-01-03 10:00:00");
    EXPECT_EQ(GetRecord().TotalNbLaunch, 1);
    EXPECT_TRUE(GetRecord().RewardedAdsEligible);
}

TEST_F(NetworkTest, OnlyALongAbsenceCountsAsAnotherLaunch) {
    Start("2026-01-31 10:00:00");
    Launch(*Heard);
    // Leaves the program, moves the clock and comes back. ValidatedTime hears of the return before
    // the helper does, so that the length of the absence can be told from the new time.
    auto stayAway = [&](int seconds) {
        Utilities::SceneBehaviourHelper::OnApplicationPaused(true);
        Engine::Clock::Pretend(Engine::Clock::UtcNow() + std::chrono::seconds(seconds));
        Ntp::ValidatedTime::GetInstance().OnAppPaused(false);
        Utilities::SceneBehaviourHelper::OnApplicationPaused(false);
        return Heard->TakeEvents();
    };
    // 3590 seconds are ten short of an hour and cause no event; 5400 are an hour and a half.
    EXPECT_THAT(stayAway(3590), testing::IsEmpty());
    EXPECT_THAT(stayAway(5400), testing::ElementsAre(HasSubstr("ResumeLaunch")));
    // A return without a pause before it must not be measured against the earlier absence.
    Utilities::SceneBehaviourHelper::OnApplicationPaused(false);
    EXPECT_THAT(Heard->TakeEvents(), testing::IsEmpty()) << "nobody had left";
}

TEST_F(NetworkTest, TheMakersAppsAreRecognised) {
    // Two packages stand for OWL, which is listed once. The one mapped to an empty name is left
    // out, and com.vexly.animals gives ANI though the map doesn't have it.
    Engine::DeviceInfo::InstalledApps = {"org.other", "com.owls", "com.owls.free", "com.vexly.animals"};
    WriteDocument(R"({"BaseURI": "https://files.example/{0}?{1}", "PackageIdMap":
                      {"com.owls": "OWL", "com.owls.free": "OWL", "org.other": "", "org.fourth": 4}})");
    Start("2026-01-31 10:00:00");
    EXPECT_EQ(GetRecord().ListOfInstalledApps, "OWL,ANI");
    EXPECT_TRUE(Extensions::IsAppInstalled("OWL"));
    // "OW" is a part of "OWL" but no app in the list: whole names are compared.
    EXPECT_FALSE(Extensions::IsAppInstalled("OW"));
    // Only {0} is filled in. Other braces stay as they are.
    EXPECT_EQ(Extensions::BuildAssetURI("OWL/Icon.png"), "https://files.example/OWL/Icon.png?{1}");
}

TEST_F(NetworkTest, WithoutAProjectNothingStarts) {
    Start("2026-01-31 10:00:00", "");
    EXPECT_FALSE(Initializer->IsInitialized());
    EXPECT_TRUE(Logged.HasProblem("project id"));
}

TEST_F(NetworkTest, TheStoresTokenIsHandedOverOnce) {
    // The server's answer reads this variable at each request, so the test can change the status
    // while the server runs.
    int status = 201;
    Engine::LocalHttpServer server([&](const auto&) { return Engine::LocalHttpServer::Reply{"", status}; });
    WriteDocument(R"({"BaseAPIProdURL": ")" + server.GetUrl() + R"(live/v1/google-get-user-properties"})");
    Start("2026-01-31 10:00:00");
    Analytics::VexlyTelemetry::AttributionToken = "token";
    // Waits until there are as many requests as expected and then plays 20 frames more, in which
    // one too many would show itself.
    auto report = [&](std::size_t requests) {
        VexlyNetworkService::GetUser()->OnSearchAdResultReceived(nullptr, true);
        Engine::PlayUntil([&] { return server.GetRequests().size() >= requests; });
        Play(20);
        return server.GetRequests().size();
    };
    EXPECT_EQ(report(1), 1u);
    // The last part of the address in the document is exchanged for the name of this call; what
    // stands before it is kept.
    EXPECT_EQ(server.GetRequests()[0].target,
              "/live/v1/ios-search-ads-attribution?id=" + VexlyNetworkService::GetUserID() + "&app=XYZ");
    EXPECT_THAT(server.GetRequests()[0].body, HasSubstr(R"("token":"token")"));
    // 201 didn't count as handed over, so the token is sent again. After a 200 it is done.
    status = 200;
    EXPECT_EQ(report(2), 2u) << "the first answer was no receipt";
    // The mark is saved only when the answer has come in. Without this wait the next report might
    // run before it and send a third request.
    Engine::PlayUntil([] { return Saving::SaveManager::GetInstance().Load("AttributionTokenSent", false); });
    EXPECT_EQ(report(2), 2u);
    // The token is static and would otherwise reach later tests.
    Analytics::VexlyTelemetry::AttributionToken.clear();
}

TEST_F(NetworkTest, APlayersPropertiesAreExchanged) {
    Engine::LocalHttpServer server([](const auto&) { return Engine::LocalHttpServer::Reply{"[1]"}; });
    WriteDocument(R"({"BaseAPIProdURL": ")" + server.GetUrl() + R"(me", "ProdAPIKey": "key"})");
    Start("2026-01-31 10:00:00");
    Services::VexlyNetworkAPI api;
    std::vector<std::string> answers;
    api.Completed.Add(
        [&](const Engine::Value& value) { answers.push_back(Json::VexlyJson::JSONEncode(value)); });
    api.RequestUserProperty(Engine::MakeTable(), "id", "");
    // The empty request is answered at once, before a frame is played. The answer is a text that
    // holds {}, which is why it has quotes when encoded.
    EXPECT_THAT(answers, testing::ElementsAre(R"("{}")"));
    api.RequestUserProperty(Engine::MakeTable({{"a", 1}}), "an id", "a&b");
    Engine::PlayUntil([&] { return answers.size() == 2; });
    EXPECT_EQ(answers.back(), "[1]");
    // The first request at the server is that of the second call, so the first call sent none. The
    // & and the space are encoded, or "a&b" would break into two parameters.
    EXPECT_EQ(server.GetRequests()[0].target, "/me?app=a%26b&id=an%20id");
    EXPECT_THAT(server.GetRequests()[0].headers, HasSubstr("x-api-key: key"));
}

TEST(PlayerTiersTest, TheFirstTierThatFitsCounts) {
    // US has a tier of its own, CA and TW come under that of their language, and a country nobody
    // knows falls to the last one.
    for (auto [country, tier] : {std::pair("US", "T1US"), {"CA", "T1EN"}, {"TW", "T1ZH"}, {"XX", "TROW"}}) {
        Purchasing::Localization::StoreLocalization::RefreshCountryCode(country);
        EXPECT_EQ(Data::PlayerDefinition::CountryTierByLocale(), tier);
    }
    // A limit belongs to the tier above it: 10 is P10, while 9.995 is not rounded up and stays
    // P00. The highest tier has no end.
    for (auto [sum, tier] : {std::pair(0.0f, "P00"), {9.995f, "P00"}, {10.0f, "P10"}, {1e9f, "P30"}})
        EXPECT_EQ(Data::RevenueDefinition::GetPlayerSpendingTier(sum), tier);
}

}  // namespace
}  // namespace Vexly::VexlyNetwork
