/*
 * Follows a player through A/B tests over several runs of one device. A run asks the server for a
 * configuration, which may put the player into groups, and the groups show up in user properties,
 * events and later requests. What is to outlast a run has to be saved before the next start.
 */
#include "online/abtesting/ABTest.h"

#include <gmock/gmock.h>

#include "core/analytics/TelemetryServiceManager.h"
#include "core/analytics/VexlyTelemetry.h"
#include "core/services/CoreServices.h"
#include "localisation_audio/localisation/LocalePlugins.h"
#include "localisation_audio/localisation/LocalizationService.h"
#include "online/ServerFixture.h"

namespace Vexly::ABTesting {
namespace {

using Analytics::Services::TelemetryServiceManager;
using Engine::PlayUntil;

class ABTestTest : public Online::ServerTest {
protected:
    // The event outlives the test, and the handler holds a pointer to it.
    ~ABTestTest() override { Analytics::VexlyTelemetry::EventLogged.Remove(_handler); }

    void Start() {
        StartDevice("phone");
        // Telemetry has a question of its own, which would go a second after the first event.
        Analytics::VexlyTelemetry::GetConfiguration();
        // Drops the events of the run before and of the start itself, so the tests see just those
        // that follow Initialize.
        Events.clear();
        ABTest::Initialize();
    }
    void StartAndAsk() {
        Start();
        EXPECT_TRUE(PlayUntil([] { return ABTest::GetConfiguration()->DidReceiveServerResponse(); }));
    }
    static std::string GetProperty(const std::string& name) {
        // A property that isn't set reads as an empty text.
        return TelemetryServiceManager::GetUserProperty(name).value_or("");
    }

    std::vector<std::string> Events;

private:
    Engine::HandlerId _handler = Analytics::VexlyTelemetry::EventLogged.Add(
        [this](const std::string& name, const auto&) { Events.push_back(name); });
};

// Globe is the one usable group here: Empty has no configs and 7 is no table. That's why a single
// group is expected after the answer.
constexpr const char* Group =
    R"({"UserGroups": [{"Name": "Globe", "Variant": "B", "Configs": ["Ads", "Menu"]}, {"Name": "Empty", "Configs": []}, 7]})";

TEST_F(ABTestTest, TheServerLearnsWhoAsksAndPutsThemIntoAGroupForGood) {
    Serve("ABTest", Group);
    StartAndAsk();
    // The player's details travel as percent-encoded JSON: %7B is a brace, %22 a quote, %2C a
    // comma, and %5B%5D the list of groups, still empty.
    EXPECT_THAT(Server.GetRequests()[0].Target,
                testing::HasSubstr(
                    "&ab=%7B%22StoreLocation%22%3A%22XXX%22%2C%20%22Language%22%3A%22XX%22%2C%20%22IsUserNew"
                    "%22%3Atrue%2C%20%22IsUserEligible%22%3Atrue%2C%20%22IsInternal%22%3Afalse%2C%20%22"
                    "IsUserReinstall%22%3Afalse%2C%20%22UserGroups%22%3A%5B%5D%7D"));
    EXPECT_THAT(Events, testing::ElementsAre("ABTest_DetailsSent", "ABTest_DetailsUpdated"));
    EXPECT_EQ(GetProperty("ABTEST_AFFECTED_CONFIGS"), "Ads,Menu");
    // The property's name is made from the config's name in capitals, so Ads becomes CONFIG_ADS.
    EXPECT_EQ(GetProperty("CONFIG_ADS"), "abTest");
    Saved().Save();

    StartAndAsk();
    // The second run sends the variant that the first one saved.
    EXPECT_THAT(Server.GetRequests().back().Target, testing::HasSubstr("%22Variant%22%3A%22B%22"));
    // Nothing has changed.
    EXPECT_THAT(Events, testing::ElementsAre("ABTest_DetailsSent"));
}

TEST_F(ABTestTest, ALanguageIsTheSameInEveryCountry) {
    using Localization::Services::ILocalizationService;
    Folder.Write("content/Configs/Localization.json",
                 R"({"SupportedLocales": ["fr-CA"], "DefaultLocale": "fr-CA"})");
    Localization::Interop::AddLocalePlugins();
    StartDevice("phone");
    Core::CoreServices::Set<ILocalizationService>(
        std::make_shared<Localization::Services::LocalizationService>(
            std::vector<Localization::Assets::LocalizedFont>()));
    // The country must be present here, or the bare "fr" below would prove nothing.
    EXPECT_EQ(ILocalizationService::GetActiveLocaleID(), "fr-CA");
    ABTest::Initialize();
    EXPECT_EQ(ABTest::GetConfiguration()->GetLanguage(), "fr");
    // The registry is shared, so the service is taken out again before the next test.
    Core::CoreServices::Set<ILocalizationService>(nullptr);
}

TEST_F(ABTestTest, WhoWasntServedAtOnceTakesNoPartAnyMore) {
    // A failed answer counts as a response too, so StartAndAsk ends here as well.
    Server.Add({"error", "/query", 500});
    StartAndAsk();
    EXPECT_FALSE(ABTest::GetConfiguration()->IsUserEligible());
    Saved().Save();
    Server.ClearFaults();
    Serve("ABTest", R"({"IsUserEligible": true, "IsUserNew": false})");
    StartAndAsk();
    // The saved refusal wins over the server, which now says true.
    EXPECT_FALSE(ABTest::GetConfiguration()->IsUserEligible());
    EXPECT_EQ(GetProperty("ABTEST_NAME"), "N/A");
}

TEST_F(ABTestTest, WhoIsForgottenJoinsForGoodAgain) {
    Serve("ABTest", Group);
    Start();
    // Forgets the player while the question is still on its way; the answer must be taken all the
    // same.
    ABTest::GetConfiguration()->ClearSavedData();
    EXPECT_TRUE(PlayUntil([] { return ABTest::GetConfiguration()->DidReceiveServerResponse(); }));
    Saved().Save();
    Start();
    // Start doesn't wait for an answer, so this group comes from what was saved.
    EXPECT_EQ(ABTest::GetConfiguration()->GetUserGroups().size(), 1u);
}

}  // namespace
}  // namespace Vexly::ABTesting
