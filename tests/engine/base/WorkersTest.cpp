/*
 * Checks when the follow-ups of background work are heard and in what order. They add words to
 * Heard while frames are played, so the text shows what has been delivered so far.
 */
#include "engine/base/Workers.h"

#include "engine/Fixture.h"

namespace Engine {
namespace {

class WorkersTest : public WorldTest {
protected:
    /// Nobody knows when such work will end.
    static void WaitUntilAbandoned() {
        while (!Workers::IsAbandoned()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    auto Tell(const char* what) {
        return [this, what] { Heard += what; };
    }

    std::string Heard;
};

TEST_F(WorkersTest, LongWorkHoldsUpNothingAndEndsWithTheProgram) {
    // More than there are processors.
    for (unsigned i = 0; i <= std::thread::hardware_concurrency(); ++i)
        Workers::Run(WaitUntilAbandoned, Tell("never "));
    // One more endless job than there are processors is already running, and this must get through
    // all the same.
    Workers::InTurn([] {}, Tell("scene "));
    EXPECT_TRUE(PlayUntil([&] { return Heard == "scene "; }));
    Workers::Run([] {}, Tell("short "));
    EXPECT_TRUE(PlayUntil([&] { return Heard == "scene short "; }));
    // Lets the endless jobs finish but drops their follow-ups, so "never" isn't heard.
    Workers::Abandon();
    Play(1);
    EXPECT_EQ(Heard, "scene short ");
    EXPECT_FALSE(Workers::IsAbandoned());
}

TEST_F(WorkersTest, WhatIsDoneInTurnKeepsItsOrder) {
    Workers::InTurn([] { std::this_thread::sleep_for(std::chrono::milliseconds(20)); }, Tell("slow "));
    Workers::InTurn([] {}, Tell("quick "));
    // Has no background part and still waits for the slow and the quick one.
    Workers::InTurn(Tell("last"));
    EXPECT_TRUE(PlayUntil([&] { return Heard == "slow quick last"; })) << Heard;
}

TEST_F(WorkersTest, RunsThatRepeatHearOfAllWorkInTheNextFrame) {
    Workers::SetRepeatable(true);
    for (const char* name : {"a", "b", "c"}) {
        auto work = [=] { std::this_thread::sleep_for(std::chrono::milliseconds(*name == 'a' ? 20 : 0)); };
        Workers::Run(work, Tell(name));
    }
    // One frame must deliver all three in the order of their start, although a sleeps 20 ms and
    // the others don't.
    Play(1);
    EXPECT_EQ(Heard, "abc");
}

}  // namespace
}  // namespace Engine
