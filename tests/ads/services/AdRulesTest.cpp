/*
 * Checks the rules that decide whether an advertisement may be shown. A table of situations starts
 * from a game where showing is allowed and changes as little as needed to trigger one rule or to
 * lift it. Each row becomes settings for the helper, the service and the entry, plus an optional
 * change to the running game, and the service's answer is compared with the expected flags. Two
 * further tests cover rules that depend on an earlier showing or on the passing of a day.
 */
#include "ads/AdsFixture.h"
#include "ads/timing/AdUtils.h"

namespace Vexly::Advertising {
namespace {

using Result = AdWrapper::eShowInterstitialResult;
using enum AdWrapper::eShowInterstitialResult;
using Networking::VexlyInternetReachability;

/// What differs from a game in which an advertisement may be shown.
struct Situation {
    const char* Name;
    // A row that leaves this out claims that the advertisement may be shown.
    Result Expected = SUCCESS;
    std::string Helper = {};
    std::string Service = {};
    std::string Entry = {};
    // This is a plain function pointer, so only functions and lambdas without captures fit.
    void (*Arrange)() = [] {};
    bool IsIgnoringTimers = false;
    std::string Prefix = {};
    // Measured against PaidFrequency: with a frequency of 3, attempt 2 is refused and attempt 6 is
    // allowed.
    int Attempt = 1;
};

class AdRulesTest : public AdsTest, public testing::WithParamInterface<Situation> {};

void TurnOff() {
    SaveManager::GetInstance().Save("AdvertisementPromoKey", false);
}
void GoOffline() {
    VexlyInternetReachability::GetInstance().SetNetworkReachability(Engine::NetworkState::None);
}
void Serve() {
    AdEngine::Get().LocationBeingShown = "MainMenu";
}
void HaveShownOne() {
    // Twenty seconds ago lies within the cooldown of 30 that the rows using this set, so 10
    // seconds are still missing.
    AdEngine::Get().LastShownTime = AdUtils::GetUnixTimestamp() - 20;
}
void HaveSeenFiveRewards() {
    // Equal to the limit of 5 in the rows, which shows that reaching the limit is enough to be
    // refused. A limit of 0 means that there is none.
    SaveManager::GetInstance().Save("AdsShownTodayCount", 5);
}

TEST_P(AdRulesTest, EachRuleSpeaksForItself) {
    const Situation& given = GetParam();
    // The braces are added here, so a row gives only bare keys and values.
    Start(given.Helper, given.Service, "{" + Join(Entry, given.Entry) + "}");
    // Runs after Start because it changes saved values and engine state of a game that is already
    // set up.
    given.Arrange();
    AdWrapper& service = *AdvertisementHelper::GetAdServiceFromName("SCRIPTED")->Advertisement;
    // The result can combine several flags. Comparing for equality means that an unexpected extra
    // flag fails the row as well.
    EXPECT_EQ(service.CanShowInterstitial("MainMenu", given.Prefix, given.Attempt, given.IsIgnoringTimers),
              given.Expected);
}

const std::string Conditional = R"("ConditionalLocations": [{"LocationsCheckedForCondition": ["DEFAULT"],
    "SkipDisplayForTheseLocations": ["MainMenu"], "ServicesToCheck": []}])";
// Ends right after the colon, so whoever uses it has to append the number.
const std::string Reward = R"("Type": "Reward", "MaxAdsPerDay": )";

// Several rows mark a boundary. With MinutesBeforeFirstAd at 5, a play time of 4 is refused and 5
// is allowed. "mainmenu" does not match "MainMenu", so locations are compared with their case. An
// entry without a prefix accepts any that is asked for, here "Winter". A white-listed entry passes
// both the parents' switch and the conditional location. TimersIgnored sets three time limits that
// would each refuse and expects all of them to be skipped. In the last row the required key is
// missing too, but its flag is absent because the frequency check has already removed the only
// entry.
INSTANTIATE_TEST_SUITE_P(
    All, AdRulesTest,
    testing::Values(
        Situation{"Allowed"},
        Situation{.Name = "ServiceOff", .Expected = ADVERTISEMENT_DISABLED, .Service = R"("Enabled": false)"},
        Situation{.Name = "Offline", .Expected = INTERNET_UNREACHABLE, .Arrange = GoOffline},
        Situation{.Name = "FirstRun",
                  .Expected = FIRST_LAUNCH_CHECK_FAILED,
                  .Service = R"("InterstitialsFirstRun": false)"},
        Situation{.Name = "FirstRunForHubButton",
                  .Service = R"("InterstitialsFirstRun": false)",
                  .Arrange = [] { AdvertisementHelper::SetCurrentAdType(AdConfig::AdType::HubButton); }},
        Situation{.Name = "FirstRunForHubButtonAfterAnInterstitial",
                  .Service = R"("InterstitialsFirstRun": false)",
                  .Entry = R"("Type": "HubButton")"},
        Situation{.Name = "PlayedTooLittle",
                  .Expected = SHOW_MINUTES_BEFORE_FIRST_AD_FAILED,
                  .Service = R"("MinutesBeforeFirstAd": 5)",
                  .Arrange = [] { SaveManager::GetInstance().Save("TotalPlayTime", 4); }},
        Situation{.Name = "PlayedEnough",
                  .Service = R"("MinutesBeforeFirstAd": 5)",
                  .Arrange = [] { SaveManager::GetInstance().Save("TotalPlayTime", 5); }},
        Situation{.Name = "JustStarted",
                  .Expected = SESSION_PLAY_TIME_BEFORE_FIRST_AD_FAILED,
                  .Service = R"("SecondsBeforeFirstAdForSession": 60)"},
        Situation{.Name = "TooSoonAfterTheLast",
                  .Expected = GLOBAL_TIMER_FAILED,
                  .Helper = R"("CooldownIntervals": {"0": 30})",
                  .Arrange = HaveShownOne},
        Situation{.Name = "TimersIgnored",
                  .Helper = R"("CooldownIntervals": {"0": 30})",
                  .Service = R"("MinutesBeforeFirstAd": 5, "SecondsBeforeFirstAdForSession": 60)",
                  .Arrange = HaveShownOne,
                  .IsIgnoringTimers = true},
        Situation{.Name = "EntryOff", .Expected = NO_ADS_IN_LOCATION_ENABLED, .Entry = R"("Enabled": false)"},
        Situation{.Name = "OtherLocation",
                  .Expected = NO_ADS_IN_LOCATION_ENABLED,
                  .Entry = R"("Location": "mainmenu")"},
        Situation{.Name = "EnoughRewards",
                  .Expected = MAX_ADS_SHOWN_TODAY,
                  .Entry = Reward + "5",
                  .Arrange = HaveSeenFiveRewards},
        Situation{.Name = "NoLimitForRewards", .Entry = Reward + "0", .Arrange = HaveSeenFiveRewards},
        Situation{.Name = "OtherPrefix",
                  .Expected = LOCATION_PREFIX_UNDEFINED,
                  .Entry = R"("LocationPrefix": "Summer")",
                  .Prefix = "Winter"},
        Situation{.Name = "NoPrefixOfItsOwn", .Prefix = "Winter"},
        Situation{.Name = "SwitchedOffByParents", .Expected = PROMO_TOGGLE_DISABLED, .Arrange = TurnOff},
        Situation{.Name = "WhiteListed", .Entry = R"("IsWhiteListed": true)", .Arrange = TurnOff},
        Situation{.Name = "OtherOneShown",
                  .Expected = CONDITIONAL_LOCATION_SHOWN,
                  .Helper = Conditional,
                  .Arrange = Serve},
        Situation{.Name = "OtherOneShownForWhiteListed",
                  .Helper = Conditional,
                  .Entry = R"("IsWhiteListed": true)",
                  .Arrange = Serve},
        Situation{.Name = "NeverDue", .Expected = FREQUENCY_CHECK_FAILED, .Entry = R"("PaidFrequency": 0)"},
        Situation{.Name = "NotDueYet",
                  .Expected = FREQUENCY_CHECK_FAILED,
                  .Entry = R"("PaidFrequency": 3)",
                  .Attempt = 2},
        Situation{.Name = "Due", .Entry = R"("PaidFrequency": 3)", .Attempt = 6},
        Situation{.Name = "KeyMissing",
                  .Expected = REQUIRED_KEY_CHECK_FAILED,
                  .Entry = R"("RequiredKeys": {"Bought": true})"},
        Situation{.Name = "KeyThere",
                  .Entry = R"("RequiredKeys": {"Bought": true, "Stars": 3, "Name": "Leo"})",
                  .Arrange =
                      [] {
                          // The values have the same kinds as in the entry: a bool, a number and a
                          // text. In KeyMissing nothing is saved, so the same demand for Bought is
                          // refused.
                          SaveManager::GetInstance().Save("Bought", true);
                          SaveManager::GetInstance().Save("Stars", 3);
                          SaveManager::GetInstance().Save("Name", "Leo");
                      }},
        // Rules for the whole service add up with the first one that leaves nothing to show.
        Situation{.Name = "OffAndOfflineAndNeverDue",
                  .Expected = ADVERTISEMENT_DISABLED | INTERNET_UNREACHABLE | FREQUENCY_CHECK_FAILED,
                  .Service = R"("Enabled": false)",
                  .Entry = R"("PaidFrequency": 0, "RequiredKeys": {"Bought": true})",
                  .Arrange = GoOffline}),
    [](const auto& situation) { return situation.param.Name; });

TEST_F(AdRulesTest, OnePlaceRestsAfterAnAdvertisement) {
    Start("", "", std::string("{") + Entry + R"(, "SecondsBetweenInterstitials": 60})");
    ScriptedService::Answers = {Answer::Success};
    Show();
    // Gives the showing time to finish. Only one of the 60 seconds of rest has then passed, so the
    // place must still refuse.
    PlaySeconds(1);
    EXPECT_FALSE(AdvertisementHelper::CanShowAdvertisement("MainMenu", false));
}

TEST_F(AdRulesTest, TheLimitOfADayEndsWithTheDay) {
    Start("", "", std::string("{") + Entry + "," + Reward + "5}");
    HaveSeenFiveRewards();
    AdWrapper& service = *AdvertisementHelper::GetAdServiceFromName("SCRIPTED")->Advertisement;
    // Moves the start of the counted day back by the given hours, lets the service update it and
    // returns the count that is left.
    auto limitAfterHours = [&](int hours) {
        SaveManager::GetInstance().Save(
            "FirstShownDailyAd", AdUtils::GetValidatedUnixTimestamp() - static_cast<float>(hours) * 3600);
        service.UpdateMaxAdsTimeStamp(AdConfig::AdType::Reward);
        return SaveManager::GetInstance().Load("AdsShownTodayCount", 0);
    };
    // 23 hours are 82800 seconds, less than the 86400 of a day, so the count stays. 25 hours are
    // 90000, so it is reset. This order matters, because the reset leaves nothing to count.
    EXPECT_EQ(limitAfterHours(23), 5);
    EXPECT_EQ(limitAfterHours(25), 0);
}

}  // namespace
}  // namespace Vexly::Advertising
