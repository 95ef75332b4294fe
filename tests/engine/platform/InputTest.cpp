/*
 * Feeds presses, moves and releases into the input and checks what the game sees of them frame by
 * frame. Events gather between frames, and NextPhases moves the clock and the input on by one
 * frame and returns the phase of each touch. As the input is shared by the whole process, it is
 * reset before and after each test.
 */
#include "engine/platform/Input.h"

#include <gmock/gmock.h>

#include "engine/base/Time.h"

namespace Engine {
namespace {

using enum TouchPhase;
using testing::ElementsAre;
using testing::IsEmpty;

class InputTest : public testing::Test {
protected:
    void SetUp() override { Input::Reset(); }
    void TearDown() override { Input::Reset(); }

    static std::vector<TouchPhase> NextPhases() {
        Time::Advance(1.0f / 60);
        Input::Advance();
        std::vector<TouchPhase> phases;
        for (const Touch& touch : Input::GetTouches()) phases.push_back(touch.Phase);
        return phases;
    }
    static void Tap(Vector2 position) {
        Input::Press(Input::Mouse, position);
        Input::Release(Input::Mouse, position);
    }
};

TEST_F(InputTest, AFingerIsSeenFromItsBeginningToItsEnd) {
    // A pointer's number may need more than 32 bits; the game sees a small finger number instead.
    Input::Press(70000000001, {10, 20});
    EXPECT_THAT(NextPhases(), ElementsAre(Began));
    EXPECT_THAT(NextPhases(), ElementsAre(Stationary));
    Input::Move(70000000001, {12, 20});
    // Moves between two frames become one: from (10, 20) by way of (12, 20) to (15, 24) makes a
    // change of (5, 4).
    Input::Move(70000000001, {15, 24});
    EXPECT_THAT(NextPhases(), ElementsAre(Moved));
    const Touch& touch = Input::GetTouches()[0];
    EXPECT_EQ(touch.FingerId, 0);
    EXPECT_EQ(touch.Position, (Vector2{15, 24}));
    EXPECT_EQ(touch.DeltaPosition, (Vector2{5, 4}));
    EXPECT_FLOAT_EQ(touch.DeltaTime, 1.0f / 60);
    Input::Release(70000000001, {15, 24});
    EXPECT_THAT(NextPhases(), ElementsAre(Ended));
    EXPECT_THAT(NextPhases(), IsEmpty());
}

TEST_F(InputTest, TapsWithinOneFrameAreAllSeen) {
    // Four events arrive before the first frame. They are spread over four frames, or the game
    // would miss a touch that began and ended between two frames.
    Tap({100, 100});
    Tap({100, 100});
    EXPECT_THAT(NextPhases(), ElementsAre(Began));
    EXPECT_THAT(NextPhases(), ElementsAre(Ended));
    EXPECT_THAT(NextPhases(), ElementsAre(Began));
    EXPECT_EQ(Input::GetTouches()[0].TapCount, 2);
    EXPECT_THAT(NextPhases(), ElementsAre(Ended));
    // Too far from the earlier taps to be counted with them.
    Tap({400, 100});
    NextPhases();
    EXPECT_EQ(Input::GetTouches()[0].TapCount, 1);
}

TEST_F(InputTest, AQuickStrokeIsSeenToItsEnd) {
    Input::Press(Input::Mouse, {10, 10});
    Input::Move(Input::Mouse, {50, 10});
    Input::Release(Input::Mouse, {50, 10});
    // Comes from the same pointer, so it has to wait until the stroke has been shown to its end.
    Tap({100, 100});
    EXPECT_THAT(NextPhases(), ElementsAre(Began));
    EXPECT_THAT(NextPhases(), ElementsAre(Moved));
    EXPECT_EQ(Input::GetTouches()[0].Position, (Vector2{50, 10}));
    EXPECT_THAT(NextPhases(), ElementsAre(Ended));
    EXPECT_THAT(NextPhases(), ElementsAre(Began));
    EXPECT_THAT(NextPhases(), ElementsAre(Ended));
}

TEST_F(InputTest, FingerNumbersAreSmallAndUsedAgain) {
    for (Input::Pointer finger : {501, 502, 503}) Input::Press(finger, {});
    NextPhases();
    Input::Release(501, {});
    // The fingers have the numbers 0, 1 and 2. This frame shows the end of the first, and 0
    // becomes free for the next finger, which still stands last in the list.
    NextPhases();
    Input::Press(504, {});
    NextPhases();
    std::vector<int> ids;
    for (const Touch& touch : Input::GetTouches()) ids.push_back(touch.FingerId);
    EXPECT_THAT(ids, ElementsAre(1, 2, 0));
}

TEST_F(InputTest, CancelledTouchesStayAwayUntilTheFingerComesDownAgain) {
    Input::Press(1, {});
    NextPhases();
    Input::CancelTouches();
    EXPECT_THAT(NextPhases(), ElementsAre(Cancelled));
    Input::Move(1, {5, 5});
    // The finger has no touch any more, so its release must not bring up an end after the
    // cancellation.
    Input::Release(1, {5, 5});
    EXPECT_THAT(NextPhases(), IsEmpty());
}

TEST_F(InputTest, WithoutMultiTouchOnlyTheFirstFingerCounts) {
    Input::SetMultiTouchEnabled(false);
    Input::Press(1, {});
    Input::Press(2, {});
    EXPECT_THAT(NextPhases(), ElementsAre(Began));
    Input::Release(2, {});
    EXPECT_THAT(NextPhases(), ElementsAre(Stationary));
}

TEST_F(InputTest, KeysGoDownAndUpOnce) {
    Input::PressKey(Key::Back);
    NextPhases();
    EXPECT_TRUE(Input::WentDown(Key::Back));
    // Pressed again without a release, as a held key that repeats: it stays down but doesn't go
    // down anew.
    Input::PressKey(Key::Back);
    NextPhases();
    EXPECT_FALSE(Input::WentDown(Key::Back));
    EXPECT_TRUE(Input::IsDown(Key::Back));
    Input::ReleaseKey(Key::Back);
    NextPhases();
    EXPECT_TRUE(Input::WentUp(Key::Back));
    EXPECT_FALSE(Input::IsDown(Key::Back));
}

TEST_F(InputTest, ThePlayerSteersWithWhateverCameLast) {
    auto press = [](Key key) {
        Input::PressKey(key);
        Input::ReleaseKey(key);
        NextPhases();
        return Input::AreKeysInUse();
    };
    // Back alone doesn't tell that keys are in use, but it doesn't end their use either, as the
    // third press shows. A tap does.
    EXPECT_FALSE(press(Key::Back)) << "phones have that one, too";
    EXPECT_TRUE(press(Key::Down));
    EXPECT_TRUE(press(Key::Back));
    Tap({10, 10});
    NextPhases();
    EXPECT_FALSE(Input::AreKeysInUse());
}

}  // namespace
}  // namespace Engine
