/*
 * Runs small scripts against the test world and checks the touches, the time and the error
 * messages that result. Play takes turns between a step of the script and a frame of 1/60 s and
 * notes the touches of each frame; FailureOf does the same but returns the error's text. No real
 * time is waited for, since the clock moves only with the frames. Some tests write scripts into a
 * temporary folder, others just pass text.
 */
#include "engine/platform/Script.h"

#include <gmock/gmock.h>

#include "engine/Fixture.h"
#include "engine/base/Time.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/platform/EngineModules.h"
#include "engine/platform/Input.h"

namespace Engine {
namespace {

using testing::ContainsRegex;
using testing::HasSubstr;

class ScriptTest : public WorldTest {
protected:
    void SetUp() override {
        RegisterEngineModules();
        Input::Reset();
    }
    void TearDown() override {
        Input::Reset();
        WorldTest::TearDown();
    }

    /// Plays up to the end and notes where each finger was in each frame. The number of frames.
    int Play(const std::string& text, const Path& file = "test.txt") {
        Script script(file, text, {});
        int frames = 0;
        // The script goes first, so that what it presses is seen in the frame that follows. It is
        // over once Step returns false.
        for (; script.Step(); ++frames) {
            FrameLoop::Step(1.0f / 60);
            for (const Touch& touch : Input::GetTouches()) Touches.push_back(touch);
        }
        return frames;
    }
    std::string FailureOf(const std::string& text, const Path& file = "test.txt") {
        try {
            Play(text, file);
        } catch (const Error& error) {
            return error.what();
        }
        // Contains none of the expected messages, so a script that wrongly succeeds fails the
        // test.
        return "no failure";
    }

    std::vector<Touch> Touches;
};

TEST_F(ScriptTest, WaitsInTheRunsOwnTime) {
    // Half a second at 60 frames a second is 30 frames. Remarks, empty lines and words behind the
    // number take no time.
    EXPECT_NEAR(Play("# a remark\n\n  wait 0.5   seconds of game time\n"), 30, 2);
}

TEST_F(ScriptTest, ATapGoesDownAndUpInOnePlace) {
    Play("tap 512 384");
    ASSERT_GE(Touches.size(), 3u);
    EXPECT_EQ(Touches.front().Phase, TouchPhase::Began);
    EXPECT_EQ(Touches.back().Phase, TouchPhase::Ended);
    EXPECT_EQ(Touches.back().Position, (Vector2{512, 384}));
}

TEST_F(ScriptTest, TwoFingersDragAtOnce) {
    Play("drag2 400 384 300 384 600 384 700 284 0.5 two fingers at once");
    // Half a second of dragging takes 30 frames, and going down and up about two more, with two
    // touches in each.
    EXPECT_NEAR(Touches.size(), 2 * 32, 4);
    // Both touches of a frame are noted one after the other, so the last two are the two fingers
    // at the end.
    const Touch& first = Touches[Touches.size() - 2];
    const Touch& second = Touches.back();
    EXPECT_EQ(first.Position, (Vector2{300, 384}));
    EXPECT_EQ(second.Position, (Vector2{700, 284}));
    EXPECT_NE(first.FingerId, second.FingerId);
    // Halfway through, the first finger is midway between x = 400 and 300.
    EXPECT_NEAR(Touches[Touches.size() / 2].Position.x, 350, 10);
}

TEST_F(ScriptTest, EachExpectationLooksBehindTheLastOne) {
    Script script("test.txt", "expect \"door opened\" 1\nexpect door 0.1", {});
    FrameLoop::Step(1.0f / 60);
    Log::Message("The door opened");
    EXPECT_TRUE(script.Step());
    // The second line looks for "door", which the earlier log line has, too. That one was used up
    // by the first expectation, so only this one is searched.
    Log::Message("Somebody knocked");
    try {
        while (script.Step()) FrameLoop::Step(1.0f / 60);
        ADD_FAILURE() << "the second line should be missed";
    } catch (const Error& error) {
        EXPECT_THAT(error.what(),
                    HasSubstr("test.txt, line 2: expected a log line with \"door\" within 0.1 s"));
        EXPECT_THAT(error.what(), HasSubstr("Somebody knocked"));
        EXPECT_THAT(error.what(), Not(HasSubstr("The door opened")));
    }
}

TEST_F(ScriptTest, PlaysAnotherScriptWithWordsOfItsOwn) {
    TemporaryFolder folder;
    // The quoted "10 20" is a single word that fills in for $1 and gives the tap both its numbers.
    // The script again.txt is looked for beside this one, not beside day.txt.
    folder.Write("games/feeding.txt", "tap $1\nplay again.txt\nexpect $2 0");
    folder.Write("games/again.txt", "tap 30 40");
    // The file day.txt is never written: its path only tells where to look for other scripts. The
    // error names the line in each script on the way to the failure.
    EXPECT_THAT(FailureOf("wait 0\nplay games/feeding.txt \"10 20\" thanks", folder / "day.txt"),
                ContainsRegex("day.txt, line 2: .*games/feeding.txt, line 3: expected .*\"thanks\""));
    EXPECT_EQ(Touches.front().Position, (Vector2{10, 20}));
    EXPECT_EQ(Touches.back().Position, (Vector2{30, 40}));
}

TEST_F(ScriptTest, LooksForAMissingObjectAndSaysSo) {
    double start = Time::UnscaledNow();
    EXPECT_THAT(FailureOf("tap @Play"), HasSubstr("there is no active object \"Play\""));
    EXPECT_THAT(Logged.Lines, testing::Contains(HasSubstr("line 1: there is nothing to tap yet")));
    // The search goes on for 30 s of game time before it fails, and the log tells meanwhile what
    // is being waited for.
    EXPECT_NEAR(Time::UnscaledNow() - start, 30, 1);
}

TEST_F(ScriptTest, SaysWhatItCannotDo) {
    const std::pair<const char*, const char*> cases[] = {
        {"wait 1\nwave", "test.txt, line 2: there is no command \"wave\""},
        {"wait", "line 1: a number of seconds is missing"},
        {"tap 10", "line 1: the height of a place is missing"},
        {"tap here 10", "\"here\" stands where a place is expected"},
        {"expect \"opened 5", "a quotation mark is missing"},
        {"key Home", "there is no key \"Home\""},
        {"shot menu", "no --shots folder"},
        {"play nothing.txt", "line 1: "},
    };
    for (auto [text, failure] : cases) EXPECT_THAT(FailureOf(text), HasSubstr(failure)) << text;
}

}  // namespace
}  // namespace Engine
