/*
 * Asks for delayed calls, plays frames and compares the letters that the calls have appended to
 * one string, so that both their number and their order show. Calls are bound to an owner, a tag
 * or an ID, and each of these is tried as a way to end them early.
 */
#include "core/utilities/DelayCall.h"

#include "engine/Fixture.h"

namespace Vexly::Utilities {
namespace {

class DelayCallTest : public Engine::WorldTest {
protected:
    std::function<void()> Note(const std::string& text) {
        return [this, text] { calls += text; };
    }
    std::string calls;
    // Declared after calls and therefore destroyed before it.
    Engine::Tracked owner;
};

TEST_F(DelayCallTest, CallsComeWhenTheirTimeHasPassed) {
    DelayCall::BySeconds(2, Note("b"), &owner);
    DelayCall::BySeconds(1, Note("a"), &owner);
    int never = DelayCall::BySeconds(1, Note("?"), &owner);
    DelayCall::BySeconds(0, nullptr);
    EXPECT_TRUE(DelayCall::CancelWithID(never));
    EXPECT_FALSE(DelayCall::CancelWithID(never));
    // Three frames of half a second make 1.5 seconds, enough for "a" but not for "b", which comes
    // within the next three.
    Play(3, 0.5f);
    EXPECT_EQ(calls, "a");
    Play(3, 0.5f);
    EXPECT_EQ(calls, "ab");
}

TEST_F(DelayCallTest, TagsCancelAllTheirCalls) {
    DelayCall::BySeconds(1, Note("a"), &owner, "tag");
    DelayCall::BySeconds(1, Note("b"), &owner, "tag");
    DelayCall::BySeconds(1, Note("c"), &owner);
    // An empty tag matches nothing, not even the third call, which was given no tag.
    EXPECT_FALSE(DelayCall::CancelWithTag(""));
    EXPECT_TRUE(DelayCall::CancelWithTag("tag"));
    Play(2, 1);
    EXPECT_EQ(calls, "c");
}

TEST_F(DelayCallTest, ACallMayCancelItsTagAndComeAgain) {
    std::function<void()> tick = [&] {
        calls += "a";
        // Cancels while a call with this tag is running. That must neither disturb the running
        // function nor touch the call asked for right after it.
        DelayCall::CancelWithTag("tag");
        DelayCall::BySeconds(1, tick, &owner, "tag");
    };
    DelayCall::BySeconds(1, tick, &owner, "tag");
    Play(3, 1);
    EXPECT_EQ(calls, "aaa");
    // A fourth call is still waiting. Cancelling it also matters because it refers to the local
    // tick.
    EXPECT_TRUE(DelayCall::CancelWithTag("tag"));
}

TEST_F(DelayCallTest, CallsAskedForInsideACallKeepTheirOrder) {
    auto ask = [this] {
        DelayCall::BySeconds(1, Note("a"), &owner);
        DelayCall::BySeconds(1, Note("b"), &owner);
    };
    DelayCall::BySeconds(1, ask, &owner);
    Play(3, 1);
    EXPECT_EQ(calls, "ab");
}

TEST_F(DelayCallTest, AnErrorEndsOnlyItsOwnCall) {
    DelayCall::BySeconds(0, [] { throw Engine::Error("on purpose"); });
    DelayCall::BySeconds(0, Note("a"), &owner);
    Play(2);
    EXPECT_EQ(calls, "a");
    EXPECT_TRUE(Logged.HasProblem("Unable to invoke delayed call"));
    EXPECT_TRUE(Logged.HasProblem("on purpose"));
}

TEST_F(DelayCallTest, ACallThatOutlivesItsObjectSaysWhatToDo) {
    // The reference is empty from the start, so using it fails inside the call and the log has to
    // give the advice.
    DelayCall::ByOneFrame([object = Engine::Ref<Engine::SceneObject>()] { object->SetActive(true); });
    Play(2);
    EXPECT_TRUE(Logged.HasProblem("Cancel requests that are no longer needed"));
}

TEST_F(DelayCallTest, ACallDelayedByOneFrameComesInTheFrameAfterTheNext) {
    auto again = [this] {
        calls += "a";
        DelayCall::ByOneFrame(Note("b"), &owner);
    };
    DelayCall::ByOneFrame(again, &owner);
    // Two frames bring "a". The call asked for inside it has to wait for a third.
    Play(2);
    EXPECT_EQ(calls, "a");
    Play(1);
    EXPECT_EQ(calls, "ab");
}

TEST_F(DelayCallTest, CallsDieWithTheirOwner) {
    {
        Engine::Tracked shortLived;
        DelayCall::BySeconds(0, Note("?"), &shortLived);
        // Both kinds of call are pending when the block ends and their owner goes.
        DelayCall::ByOneFrame(Note("?"), &shortLived);
    }
    Play(4);
    EXPECT_EQ(calls, "");
}

}  // namespace
}  // namespace Vexly::Utilities
