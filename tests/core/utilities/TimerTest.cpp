/*
 * Drives timers by hand through frames of a chosen length and checks their time left, ratio and
 * handlers. A timer doesn't run by itself: Update plays a frame and then passes it on to the
 * timer.
 */
#include "core/utilities/Timer.h"

#include "core/pausing/PauseManager.h"
#include "engine/Fixture.h"
#include "engine/base/Time.h"

namespace Vexly::Utilities {
namespace {

class TimerTest : public Engine::WorldTest {
protected:
    void TearDown() override {
        // The time scale and the pause are shared by the whole program and would hold up later
        // tests.
        Engine::Time::SetScale(1);
        Pausing::PauseManager::GetInstance().Resume();
        WorldTest::TearDown();
    }
    static void Update(Timer& timer, int frames, float seconds) {
        for (int i = 0; i < frames; ++i) {
            Play(1, seconds);
            timer.Update();
        }
    }
};

TEST_F(TimerTest, TheStepThatReachesTheEndTellsHowFarItWentBeyond) {
    Timer timer(1);
    std::string calls;
    timer.OnUpdate = [&] { calls += "update "; };
    timer.OnDone = [&] { calls += "done "; };
    timer.OnTimerDone = [&](Timer& t) { calls += t.IsDone() && !t.IsStarted() ? "timer done" : "?"; };
    // Not started yet, so this frame must neither count nor call a handler.
    Update(timer, 1, 0.3f);
    timer.Start();
    // The steps reach 0.3, 0.6, 0.9 and 1.2. The fourth passes the end by 0.2 and tells it is done
    // instead of updating, and the fifth does nothing.
    Update(timer, 5, 0.3f);
    EXPECT_EQ(calls, "update update update done timer done");
    EXPECT_EQ(timer.GetTimeLeft(), 0);
    EXPECT_NEAR(timer.GetDoneTimeOver(), 0.2f, 1e-5f);
    EXPECT_EQ(timer.GetRatio(), 1);
}

TEST_F(TimerTest, ResumingGoesOnOrStartsAnew) {
    Timer timer(1);
    timer.Start();
    Update(timer, 1, 0.5f);
    timer.Pause();
    Update(timer, 1, 0.5f);
    timer.Resume();
    EXPECT_EQ(timer.GetTimeLeft(), 0.5f);
    EXPECT_EQ(timer.GetRatio(), 0.5f);
    timer.Pause();
    timer.Stop();
    EXPECT_TRUE(timer.IsPaused());
    // Stop has ended the run, so resuming starts again with the full second, not with the half
    // that was left.
    timer.Resume();
    EXPECT_TRUE(timer.IsStarted());
    EXPECT_EQ(timer.GetTimeLeft(), 1);
    EXPECT_EQ(Timer(0).GetRatio(), 1);
}

TEST_F(TimerTest, AHandlerMayDoAwayWithItsTimer) {
    auto timer = std::make_unique<Timer>(1);
    // Destroys the timer, and this function with it, in the middle of its own Update, which must
    // not use its members afterwards.
    timer->OnDone = [&] { timer.reset(); };
    timer->Start();
    Update(*timer, 1, 1);
    EXPECT_FALSE(timer);
}

TEST_F(TimerTest, TimersStandStillAsTheyWereToldTo) {
    // The third timer ignores the time scale too, so that it can be held back by the pause alone.
    Timer scaled(1), unscaled(1, true), pausable(1, true);
    pausable.SetHandlingPauseManager(true);
    Engine::Time::SetScale(0);
    Pausing::PauseManager::GetInstance().Pause();
    for (Timer* timer : {&scaled, &unscaled, &pausable}) {
        timer->Start();
        Update(*timer, 1, 0.25f);
    }
    EXPECT_EQ(scaled.GetTimeLeft(), 1);
    EXPECT_EQ(unscaled.GetTimeLeft(), 0.75f);
    EXPECT_EQ(pausable.GetTimeLeft(), 1);
}

}  // namespace
}  // namespace Vexly::Utilities
