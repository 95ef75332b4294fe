/*
 * Follows advertisements through preparing, showing, rewarding and refreshing, with a scripted
 * service in place of a real one. A test queues the answers, starts the game with its settings,
 * triggers an action and lets time pass. It then compares what the service was asked, what was
 * logged and how many results came back. The script and the logs are shared static or fixture
 * state, so they are set after Start.
 */
#include "ads/AdsFixture.h"

namespace Vexly::Advertising {
namespace {

using testing::ElementsAre;

// The entry with Priority 2 is listed before the one with Priority 1. Requests still begin with
// "first", so the order comes from the priority, lower numbers going first, and not from the list.
const std::string Two = R"({"Id": "second", "Location": "MainMenu", "Type": "Interstitial", "Enabled": true,
                            "PaidFrequency": 1, "Priority": 2},
                           {"Id": "first", "Location": "MainMenu", "Type": "Video", "Enabled": true,
                            "PaidFrequency": 1, "Priority": 1})";

struct Walk {
    const char* Name;
    std::deque<Answer> Answers;
    /// The results of preparing, or of showing.
    const char* Preloads;
    std::vector<std::string> Requests;
};

// The TEST_F cases below use this fixture without a parameter, so they must not call GetParam.
class AdHandlerTest : public AdsTest, public testing::WithParamInterface<Walk> {};

TEST_P(AdHandlerTest, EntriesAreTriedUntilOneWorks) {
    Start("", R"("AdHandlerWaitTime": 3)", Two);
    // Nothing counts as loaded, so the preload really has to ask the service.
    ScriptedService::IsLoaded = false;
    ScriptedService::Answers = GetParam().Answers;
    AdvertisementHelper::PreloadAdvertisement("MainMenu");
    // A silent entry costs the wait time of 3 seconds, so 10 seconds are enough even if both
    // entries stay silent.
    PlaySeconds(10);
    // There is one sign for the whole walk, not one for each entry tried: a failure followed by a
    // success gives "+", not "-+".
    EXPECT_EQ(Preloads, GetParam().Preloads);
    EXPECT_EQ(ScriptedService::Requests, GetParam().Requests);
}

// A failure, an error and silence all lead on to the second entry, while a success ends the walk
// at once. In the last row the second entry only gets Chatter, which does not count as a success,
// so the walk ends with "-".
INSTANTIATE_TEST_SUITE_P(
    All, AdHandlerTest,
    testing::Values(
        Walk{"TheFirst", {Answer::Success}, "+", {"prepare first"}},
        Walk{"TheSecond", {Answer::Failure, Answer::Success}, "+", {"prepare first", "prepare second"}},
        Walk{"TheSecondAfterSilence",
             {Answer::Nothing, Answer::Success},
             "+",
             {"prepare first", "prepare second"}},
        Walk{"TheSecondAfterAnError",
             {Answer::Error, Answer::Success},
             "+",
             {"prepare first", "prepare second"}},
        Walk{"OnTheChannel", {Answer::SuccessOnChannel}, "+", {"prepare first"}},
        Walk{"None", {Answer::Failure, Answer::Chatter}, "-", {"prepare first", "prepare second"}}),
    [](const auto& walk) { return walk.param.Name; });

TEST_F(AdHandlerTest, EveryStepIsTold) {
    Start();
    ScriptedService::Answers = {Answer::Success};
    std::vector<std::string> statuses;
    Services::AdStatusListener& channel = AdvertisementHelper::GetAdServiceFromName("SCRIPTED")->Listener;
    channel.OnAdStatusReceived.Add(
        [&](Services::AdStatusListener& told) { statuses.emplace_back(Engine::NameOf(told.GetStatus())); });
    // Drops what starting the game has logged, so that the list below holds only the events of
    // this showing.
    Events.clear();
    Show();
    PlaySeconds(1);
    EXPECT_THAT(statuses,
                ElementsAre("AdDisplayRequested", "AdDisplayRequested", "AdDisplayed", "AdDismissed"));
    // An event is logged under its most detailed name first and its bare name last. The display
    // request has no form with the service alone, so it appears twice where the others appear
    // three times.
    EXPECT_THAT(Events, ElementsAre("ADDISPLAYREQUEST.INTERSTITIAL.MAINMENU.SCRIPTED", "ADDISPLAYREQUEST",
                                    "StartAd.INTERSTITIAL.MAINMENU.SCRIPTED", "StartAd.SCRIPTED", "StartAd",
                                    "ADIMPRESSION.INTERSTITIAL.MAINMENU.SCRIPTED", "ADIMPRESSION.SCRIPTED",
                                    "ADIMPRESSION", "CompleteAd.INTERSTITIAL.MAINMENU.SCRIPTED",
                                    "CompleteAd.SCRIPTED", "CompleteAd"));
    EXPECT_EQ(SaveManager::GetInstance().Load("INTERSTITIAL_WATCHED_COUNT", 0), 1);
}

TEST_F(AdHandlerTest, WhatIsPreparedMeanwhileKeepsNobodyWaiting) {
    Start("", R"("AdHandlerWaitTime": 3, "PreloadOnInitialize": true)", Two);
    ScriptedService::Answers = {Answer::Failure, Answer::Nothing, Answer::Success};
    Show();
    PlaySeconds(10);
    // Preparing and showing each walk through the entries on their own, so their requests
    // alternate. However many entries are tried, one call to Show gives one result.
    EXPECT_THAT(ScriptedService::Requests,
                ElementsAre("prepare first", "show first", "prepare second", "show second"));
    EXPECT_EQ(Results, 1);
}

TEST_F(AdHandlerTest, WhatIsNotPreparedIsNotShown) {
    Start();
    ScriptedService::IsLoaded = false;
    Show();
    // The refusal comes within the call itself, before any time is played. The request for a
    // display is still logged, but the service is never asked.
    EXPECT_EQ(Results, 1);
    EXPECT_EQ(Events.back(), "ADDISPLAYREQUEST");
    EXPECT_THAT(ScriptedService::Requests, ElementsAre());
}

TEST_F(AdHandlerTest, OnlyWhoSawItToTheEndIsRewarded) {
    using enum Services::AdRewardInfo::RewardResult;
    // Without PreloadRequired set to false, an advertisement that was not prepared would be
    // refused before it could give any reward.
    Start("", R"("PreloadRequired": false, "AdHandlerCleanupTimer": 2)",
          std::string("{") + Entry + R"(, "Type": "Reward"})");
    std::vector<Services::AdRewardInfo::RewardResult> rewards;
    AdvertisementHelper::OnAdRewardResult = [&](auto result, const auto&) { rewards.push_back(result); };
    std::vector<std::string> ends;
    Engine::HandlerId watching = Analytics::VexlyTelemetry::EventLogged.Add(
        [&](const std::string& name, const Analytics::TelemetryParameters& parameters) {
            if (name == "CloseRewardedAd") ends.push_back(parameters.at("skippable_result"));
        });
    ScriptedService::Answers = {Answer::Success, Answer::Success, Answer::Success, Answer::Nothing};
    AdvertisementHelper::ShowRewardAdvertisement("MainMenu");
    PlaySeconds(1);
    AdvertisementHelper::ShowRewardAdvertisement("MainMenu");
    PlaySeconds(1);
    AdvertisementHelper::GetAdServiceFromName("SCRIPTED")->Advertisement->TriggerTimedCleanUp();
    // Three seconds outlast the clean-up timer of 2, so anything the clean-up ends has ended
    // before the counts are compared. Two showings must leave exactly two results.
    PlaySeconds(3);
    EXPECT_THAT(rewards, ElementsAre(RewardFailed, RewardSuccess));
    EXPECT_THAT(ends, ElementsAre("Skipped", "NotSkipped"));
    EXPECT_EQ(Results, 2);
    // Both events are static and their handlers refer to local variables, so they have to be
    // detached before the test returns.
    AdvertisementHelper::OnAdRewardResult.Clear();
    Analytics::VexlyTelemetry::EventLogged.Remove(watching);
}

TEST_F(AdHandlerTest, ARefreshPreparesEverythingAnew) {
    Start("", "", Two);
    // Unlike a preload, a refresh does not stop at the first success: both entries are asked. The
    // failure of the last one still ends the refreshing.
    ScriptedService::Answers = {Answer::Success, Answer::Failure};
    AdvertisementHelper::RefreshCache();
    EXPECT_TRUE(AdvertisementHelper::IsCacheRefreshing());
    PlaySeconds(1);
    EXPECT_FALSE(AdvertisementHelper::IsCacheRefreshing());
    EXPECT_THAT(ScriptedService::Requests, ElementsAre("prepare first", "prepare second"));
}

}  // namespace
}  // namespace Vexly::Advertising
