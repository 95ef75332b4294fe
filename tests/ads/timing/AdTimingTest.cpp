/*
 * Checks the clocks behind advertisements by playing exact spans of time: the saved minutes of
 * play, the wait for a silent service and the cooldown before the next timed advertisement.
 */
#include "ads/AdsFixture.h"
#include "ads/timing/TimedAdService.h"

namespace Vexly::Advertising {
namespace {

class AdTimingTest : public AdsTest {};

TEST_F(AdTimingTest, MinutesOfPlayAreCounted) {
    Start();
    auto getMinutes = [] { return SaveManager::GetInstance().Load("TotalPlayTime", 0); };
    // A minute counts only when it is complete: 59 seconds give 0, 60 give 1 and 120 give 2.
    PlaySeconds(59);
    EXPECT_EQ(getMinutes(), 0);
    PlaySeconds(1);
    EXPECT_EQ(getMinutes(), 1);
    PlaySeconds(60);
    EXPECT_EQ(getMinutes(), 2);
}

TEST_F(AdTimingTest, TheTimeInTheBackgroundDoesNotCount) {
    Start("", R"("AdHandlerWaitTime": 3)");
    Show();
    PlaySeconds(1);
    Engine::Lifecycle::RunHooks(Engine::FrameHook::AppFocused,
                                [](Engine::Component& component) { component.OnAppFocused(true); });
    // This long step directly after the focus returns must not use up the wait of 3 seconds. Only
    // the seconds played afterwards end it.
    Play(1, 100);
    EXPECT_EQ(Results, 0);
    PlaySeconds(3);
    EXPECT_EQ(Results, 1);
}

TEST_F(AdTimingTest, TheNextOneIsPreparedInTime) {
    Start(R"("BaseTimedAdCooldown": 20)", "",
          std::string("{") + Entry + "}, {" + Entry + R"(, "Id": "timed", "Location": "TimedAd"})");
    int ready = 0;
    Services::TimedAdService::TimedAdReady = [&](const std::string&) { ++ready; };
    ScriptedService::Answers = {Answer::Success, Answer::Failure, Answer::Success};
    Show();
    // One second short of the cooldown of 20, only the showing itself has been requested. The
    // failed preparation leaves nothing ready by second 40, and the later success is reported by
    // second 43.
    PlaySeconds(19);
    EXPECT_EQ(ScriptedService::Requests.size(), 1);
    PlaySeconds(21);
    EXPECT_EQ(ready, 0);
    PlaySeconds(3);
    EXPECT_EQ(ready, 1);
    EXPECT_EQ(ScriptedService::Requests.back(), "prepare timed");
    // The handler refers to a local variable, so it must not outlive the test.
    Services::TimedAdService::TimedAdReady.Clear();
}

}  // namespace
}  // namespace Vexly::Advertising
