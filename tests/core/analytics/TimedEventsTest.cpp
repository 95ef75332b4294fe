/*
 * Checks how the lengths of timed events are measured, saved and written to a log with one line
 * for each report. The tests move time on by playing frames, mostly of a quarter second, from a
 * pretended midnight, so lengths and times of day are known exactly. TakeReports empties the log
 * and replaces the session's id, which no test can know beforehand.
 */
#include "core/analytics/timed_events/TimedEventsManager.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/saving/SaveManager.h"
#include "engine/Fixture.h"
#include "engine/base/Clock.h"
#include "engine/device/Application.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Analytics::TimedEvents {
namespace {

using Saving::SaveManager;
using Texts = std::vector<std::string>;

class TimedEventsTest : public Engine::WorldTest {
protected:
    TimedEventsTest() {
        Engine::Application::UseHome(_home.GetPath());
        Engine::Clock::Pretend(Engine::Clock::Parse("2026-06-15", "%Y-%m-%d"));
    }
    ~TimedEventsTest() override { Engine::Clock::Pretend({}); }

    static void Pass(int quarterSeconds) { Play(quarterSeconds, 0.25f); }
    /// Name, seconds and number of each event reported since the last call.
    Texts TakeReports(const TimedEventsManager& manager) {
        // No file means that nothing was reported. Deleting it after reading is what limits the
        // next call to new reports.
        if (!Engine::Files::Exists(manager.Logger.GetLogFilePath())) return {};
        std::istringstream lines(Engine::Files::ReadText(manager.Logger.GetLogFilePath()));
        Engine::Files::Delete(manager.Logger.GetLogFilePath());
        Texts reports;
        for (std::string line; std::getline(lines, line);) {
            // The id is the 32 characters in front of the first underscore. It becomes "id" and
            // the number behind it stays, as in "id_1".
            std::string session = line.substr(line.find("_") - 32, 32);
            reports.push_back(line.replace(line.find(session), 32, "id"));
        }
        return reports;
    }

private:
    Engine::TemporaryFolder _home;
};

TEST_F(TimedEventsTest, EachRunOfAnEventIsReported) {
    TimedEventsManager manager;
    manager.StartTimedEvent("Game", {{"b", "2"}, {"a", "1"}});
    Pass(12);
    // One long frame of 1.5 seconds moves the clock but isn't counted as playing: the report says
    // 3 seconds, not 4.5, at 12:00:04.
    Play(1, 1.5f);
    // Starting an event that is still running reports the first run and begins another under the
    // next number. The second of the two ends below finds nothing to end.
    manager.StartTimedEvent("Game");
    Pass(2);
    manager.EndTimedEvent("Game");
    manager.EndTimedEvent("Game");
    EXPECT_EQ(TakeReports(manager), (Texts{R"("2026/06/15","12:00:04","Game","3","id_0","a: 1; b: 2")",
                                           R"("2026/06/15","12:00:05","Game","0.5","id_1","")"}));
}

TEST_F(TimedEventsTest, ShortEventsGoOnAndLongOnesAreReportedInPieces) {
    TimedEventsManager manager;
    manager.FlushThreshold = 10;
    manager.StartTimedEvent("Game");
    Pass(12);
    // After 3 seconds the event is below the threshold of 10, so it isn't reported and the next
    // start goes on with it. The pause doesn't count: 3 + 7 seconds are exactly 10 and not enough,
    // and one more frame makes 10.25.
    manager.EndTimedEvent("Game");
    Pass(12);
    manager.StartTimedEvent("Game");
    Pass(28);
    EXPECT_TRUE(TakeReports(manager).empty());
    Pass(1);
    EXPECT_EQ(TakeReports(manager), Texts{R"("2026/06/15","12:00:13","Game","10.25","id_0","")"});
    Pass(41);
    EXPECT_EQ(TakeReports(manager).size(), 1u);
}

TEST_F(TimedEventsTest, AnEventThatWasSavedMeanwhileIsReportedOnce) {
    TimedEventsManager manager;
    manager.AutoFlushInterval = 7;
    manager.StartTimedEvent("Game");
    Pass(21);
    manager.EndTimedEvent("Game");
    // The event ended at 5.25 seconds, with a saved state from before. The flush due after 7
    // seconds falls into these two and must not report it again.
    Pass(8);
    EXPECT_EQ(TakeReports(manager).size(), 1u);
}

TEST_F(TimedEventsTest, AnEventOverTheCutoffIsNotBelieved) {
    VexlyTelemetry::GetConfiguration().LoadFromJsonString(R"({"TimerCutoff": 2})");
    TimedEventsManager manager;
    // Eight frames last 2 seconds, which the cutoff still allows; nine last 2.25 and are dropped
    // with a message.
    for (int quarterSeconds : {8, 9}) {
        manager.StartTimedEvent("Game");
        Pass(quarterSeconds);
        manager.EndTimedEvent("Game");
    }
    EXPECT_EQ(TakeReports(manager).size(), 1u);
    EXPECT_TRUE(Logged.HasProblem("Removed timed event Game (over cutoff: 2.25 / 2)."));
}

TEST_F(TimedEventsTest, TheNextManagerReportsWhatWasSavedUnlessItWasChanged) {
    auto leave = [] {
        TimedEventsManager manager;
        manager.StartTimedEvent("Game", {{"a", "1"}});
        Pass(24);
    };
    leave();
    {
        TimedEventsManager next;
        // The first manager went after 6 seconds without ending the event. The report has 4.75,
        // the last saved state, so the time after that save is lost.
        EXPECT_EQ(TakeReports(next), Texts{R"("2026/06/15","12:00:06","Game","4.75","id_0","a: 1")"});
    }
    auto& saved = SaveManager::GetInstance();
    EXPECT_EQ(saved.Load("TimedTelemetryEvents", ""), "{}");
    leave();
    std::string text = saved.Load("TimedTelemetryEvents", "");
    // Turns 4.75 into 9.75 and leaves the rest of the text as it was, so it can still be read but
    // is no longer what the manager saved.
    saved.Save("TimedTelemetryEvents", text.replace(text.find(":4.75"), 2, ":9"));
    TimedEventsManager next;
    EXPECT_TRUE(TakeReports(next).empty());
}

}  // namespace
}  // namespace Vexly::Analytics::TimedEvents
