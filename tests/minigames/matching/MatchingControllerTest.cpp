/*
 * Plays the matching game through its controller: parts are dragged onto the animal, the next
 * button comes and goes, and a hand offers help when nothing happens. Every test starts with the
 * stream already on screen. The number of used parts changes at once with a drop, while the button
 * needs time to appear, so the tests check the one directly and the other after some seconds.
 */
#include "minigames/matching/MatchingFixture.h"

namespace Vexly::Gameplay {
namespace {

using enum eAnimalPartType;

class MatchingControllerTest : public MatchingTest {
protected:
    MatchingControllerTest() {
        // Eight sections give room for all nine parts, so FindPart can reach a second head without
        // waiting for it to drift in.
        StartGame({.Sections = 8});
        StartStream();
    }
    // The wait at the end gives the next button time to be revealed.
    void PlaceAll() const {
        for (auto type : {HEAD, BODY, TAIL}) DragToZone(FindPart(type));
        PlaySeconds(1.2f);
    }
    std::size_t CountUsed() const { return Controller->GetPartsUsed().size(); }
};

TEST_F(MatchingControllerTest, TheButtonIsThereWhileTheAnimalIsWhole) {
    DragToZone(FindPart(HEAD));
    DragToZone(FindPart(BODY));
    PlaySeconds(1.2f);
    EXPECT_FALSE(Next->IsActive());
    Part& tail = FindPart(TAIL);
    DragToZone(tail);
    EXPECT_EQ(CountUsed(), 3u);
    PlaySeconds(0.5f);
    // While the button is on its way.
    Drag(tail, Beside);
    EXPECT_EQ(CountUsed(), 2u);
    // Taking the tail away in the middle of the reveal has to cancel it, or the button would
    // appear over an incomplete animal.
    PlaySeconds(1);
    EXPECT_FALSE(Next->IsActive());
    DragToZone(tail);
    PlaySeconds(1.2f);
    EXPECT_TRUE(Next->IsActive());
}

TEST_F(MatchingControllerTest, AnotherPartTakesTheZoneOver) {
    PlaceAll();
    Part& other = FindPart(HEAD, 1);
    DragToZone(other);
    // The second drag lifts the part out of its own zone and puts it back. It must count once, so
    // the total stays at three.
    DragToZone(other);
    EXPECT_EQ(CountUsed(), 3u);
    EXPECT_EQ(Animal->GetPartInZone(*other.GetTargetZone()), &other);
    PlaySeconds(0.5f);
    EXPECT_TRUE(Next->IsActive());
}

TEST_F(MatchingControllerTest, ThePressOfTheButtonEndsTheGameForAllFingers) {
    PlaceAll();
    Part& placed = *Animal->GetPartInZone(*Animal->GetZone(HEAD));
    Part& loose = FindPart(HEAD, 1);
    // This finger stays down while the button is pressed. Its release afterwards must not replace
    // the head that was placed.
    loose.OnTouchBegan(FingerAt(PlaceOf(loose)));
    Next->Get<UI::Components::UIButton>()->ButtonFiredResponse();
    EXPECT_TRUE(IsFinished);
    EXPECT_TRUE(placed.GetObject().IsActive());
    EXPECT_FALSE(loose.GetObject().IsActive());
    Drop(loose, {-200, 0, 0});
    EXPECT_EQ(Animal->GetPartInZone(*Animal->GetZone(HEAD)), &placed);
}

TEST_F(MatchingControllerTest, AHandHelpsAfterFiveQuietSecondsUntilTheAnimalIsWhole) {
    // The time spent in StartStream has already passed before these 3.5 s, so a change to
    // MOVE_ON_SCREEN_TIME can shift the moment when the hand appears.
    PlaySeconds(3.5f);
    EXPECT_FALSE(Hand->IsActive());
    PlaySeconds(1);
    EXPECT_TRUE(Hand->IsActive());
    PlaceAll();
    EXPECT_FALSE(Hand->IsActive());
    // Longer than the wait that brought the hand out before, so a hint that was only postponed
    // would show up here.
    PlaySeconds(6);
    EXPECT_FALSE(Hand->IsActive());
}

TEST_F(MatchingControllerTest, TheHandTakesOnlyWhatTheAnimalLacks) {
    DragToZone(FindPart(HEAD));
    DragToZone(FindPart(BODY));
    for (int i = 0; i < 20; ++i) EXPECT_EQ(Stream->GetRandomPartOnScreen()->GetPartType(), TAIL);
}

TEST_F(MatchingControllerTest, ATypeIsAvoidedWhileThereIsAnother) {
    MatchingController::Parts parts{FindPart(HEAD), FindPart(HEAD, 1), FindPart(TAIL)};
    // The choice is random, hence the repetition. An even draw among these three parts would give
    // the tail 20 times in a row with a chance of only (1/3)^20.
    for (int i = 0; i < 20; ++i)
        EXPECT_EQ(MatchingController::GetRandomAvailablePart(parts, HEAD)->GetPartType(), TAIL);
    // This removes the tail. With only heads left the avoided type is accepted after all, and only
    // an empty list gives null.
    parts.pop_back();
    EXPECT_EQ(MatchingController::GetRandomAvailablePart(parts, HEAD)->GetPartType(), HEAD);
    EXPECT_EQ(MatchingController::GetRandomAvailablePart({}, HEAD), nullptr);
}

}  // namespace
}  // namespace Vexly::Gameplay
