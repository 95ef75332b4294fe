/*
 * Follows the stream of parts over time: parts enter at the front of the list, move along the
 * paths and leave at the back to wait for another turn. The tests then disturb it by holding,
 * dropping or placing parts and check who gets the free slot. A part can be visible without
 * holding a slot, and a placed one may hold several, so slots and positions are checked
 * separately. PATH_MOVE_SPEED is used as a time here, the seconds until every part has moved on by
 * one slot.
 */
#include <algorithm>
#include <cmath>

#include "minigames/matching/MatchingFixture.h"

namespace Vexly::Gameplay {
namespace {

using enum eAnimalPartType;

class MatchingPathGeneratorTest : public MatchingTest {
protected:
    // Compares addresses, so only this very part counts and not another of the same type.
    static std::ptrdiff_t Count(const MatchingPathGenerator::Parts& parts, const Part& part) {
        return std::count(parts.begin(), parts.end(), &part);
    }
    std::ptrdiff_t CountSlots(const Part& part) const { return Count(Stream->GetPartsOnPath(), part); }
    bool IsWaiting(const Part& part) const { return Count(Stream->GetPartsOffPath(), part) > 0; }
    /// The one at the end of the stream, until that has gone on without it.
    Part& HoldLastPart() const {
        // New parts enter at the front, so the one at the back is the next to leave. It loses its
        // slot during the wait but has to stay under the finger. The touch is still open on
        // return, and the caller has to end it with Drop.
        Part& part = *Stream->GetPartsOnPath().back();
        part.OnTouchBegan(FingerAt(PlaceOf(part)));
        part.OnTouchMoved(FingerAt(Beside));
        PlaySeconds(MatchingPathGenerator::PATH_MOVE_SPEED + 0.1f);
        EXPECT_EQ(CountSlots(part), 0);
        EXPECT_NEAR(PlaceOf(part).y, Beside.y, 0.01f);
        return part;
    }
};

TEST_F(MatchingPathGeneratorTest, PartsPassOneAfterTheOtherAndTakeTurns) {
    StartGame({.Variants = 3, .Sections = 4});
    // Four sections make five slots, which leaves 9 - 5 = 4 parts waiting.
    EXPECT_EQ(Stream->GetPartsOnPath().size(), 5u);
    EXPECT_EQ(Stream->GetPartsOffPath().size(), 4u);
    StartStream();
    for (int period = 0; period < 10; ++period) {
        Part& first = *Stream->GetPartsOnPath().front();
        Part& last = *Stream->GetPartsOnPath().back();
        // Neighbours are 800 / 4 = 200 units apart, and 3 units are allowed for the shape of the
        // curve and the steps of time.
        for (std::size_t slot = 1; slot < 5; ++slot)
            EXPECT_NEAR(PlaceOf(*Stream->GetPartsOnPath()[slot]).x,
                        PlaceOf(*Stream->GetPartsOnPath()[slot - 1]).x + 200, 3);
        // Just over one period, so exactly one part has entered. The former first is now second,
        // and the former last has joined those waiting.
        PlaySeconds(MatchingPathGenerator::PATH_MOVE_SPEED + 0.02f);
        Part& entered = *Stream->GetPartsOnPath().front();
        EXPECT_EQ(Stream->GetPartsOnPath()[1], &first);
        EXPECT_NE(entered.GetPartType(), first.GetPartType());
        EXPECT_NE(entered.GetPath(), first.GetPath());
        EXPECT_TRUE(IsWaiting(last));
    }
}

TEST_F(MatchingPathGeneratorTest, WhoeverLeavesIsOutOfReachAfterASecond) {
    StartGame({});
    StartStream();
    Part& last = *Stream->GetPartsOnPath().back();
    PlaySeconds(MatchingPathGenerator::PATH_MOVE_SPEED);
    // The part has given up its slot but is still fading on its path. Only after the fade is it
    // moved to the offscreen anchor.
    EXPECT_GT(PlaceOf(last).y, 0);
    PlaySeconds(Part::FADE_TIME + 0.1f);
    EXPECT_EQ(PlaceOf(last).y, AwayY);
}

TEST_F(MatchingPathGeneratorTest, FewPartsGoRoundWithoutWaiting) {
    StartGame({.Variants = 1});
    StartStream();
    PlaySeconds(7);
    EXPECT_EQ(Stream->GetPartsOnPath().size(), 3u);
    EXPECT_TRUE(Stream->GetPartsOffPath().empty());
    // Three parts 200 apart, starting at -400, fill the stream up to 200. Beyond that a part
    // begins again at the start instead of leaving a gap.
    for (const auto& part : Stream->GetPartsOnPath()) EXPECT_LE(PlaceOf(*part).x, 200);
}

TEST_F(MatchingPathGeneratorTest, APartCaughtInFlightDoesntHoldUpTheOthers) {
    StartGame({});
    Stream->MovePartsOnScreen();
    // The parts are still flying onto the screen when each is caught and dropped below the animal.
    // A second later they all have to be back at the height of a path.
    PlaySeconds(0.5f);
    for (const auto& part : Stream->GetPartsOnPath()) Drag(*part, Beside);
    PlaySeconds(1);
    for (const auto& part : Stream->GetPartsOnPath()) EXPECT_GE(PlaceOf(*part).y, 300);
}

TEST_F(MatchingPathGeneratorTest, OnePathThroughTheMiddleOfTheWorldIsEnough) {
    StartGame({.Paths = 1, .PathHeight = 0});
    StartStream();
    PlaySeconds(3);
    // A division by zero in the movement would give an infinite or undefined position, which
    // isfinite rejects.
    for (const auto& part : Stream->GetPartsOnPath()) EXPECT_TRUE(std::isfinite(PlaceOf(*part).x));
}

TEST_F(MatchingPathGeneratorTest, APlacedPartLeavesAGapThatItsSuccessorGets) {
    StartGame({.Sections = 8});
    StartStream();
    Part& first = FindPart(HEAD, 0);
    Part& second = FindPart(HEAD, 1);
    DragToZone(first);
    PlaySeconds(1);
    // The placed part keeps its slot in the stream as a gap, although it stays on the animal.
    EXPECT_EQ(CountSlots(first), 1);
    EXPECT_EQ(PlaceOf(first).x, -200);
    DragToZone(second);
    PlaySeconds(0.5f);
    // The second head takes over the zone and hands its slot to the first, which now has its own
    // and the new one. The first returns to a path at the scale for unused parts.
    EXPECT_EQ(CountSlots(first), 2);
    EXPECT_EQ(CountSlots(second), 0);
    EXPECT_GE(PlaceOf(first).y, 300);
    EXPECT_EQ(first.GetTransform().GetLocalScale().x, 0.5f);
}

TEST_F(MatchingPathGeneratorTest, APartThatLostItsSlotFadesAwayUnlessItIsPlaced) {
    for (bool isPlaced : {false, true}) {
        StartGame({});
        StartStream();
        Part& part = HoldLastPart();
        Drop(part, isPlaced ? PlaceOf(*part.GetTargetZone()) : Beside);
        PlaySeconds(1.1f);
        // The zone is at height 0, so a placed part stays there. Dropped anywhere else, it has no
        // slot to return to and ends at the offscreen anchor.
        EXPECT_NEAR(PlaceOf(part).y, isPlaced ? 0 : AwayY, 0.01f);
    }
}

TEST_F(MatchingPathGeneratorTest, APartWithoutASlotSendsItsPredecessorAway) {
    // One section means only two slots, so most parts wait and the placed one loses its slot after
    // a single period.
    StartGame({.Sections = 1});
    StartStream();
    Part& placed = *Stream->GetPartsOnPath().back();
    DragToZone(placed);
    PlaySeconds(MatchingPathGenerator::PATH_MOVE_SPEED + 0.1f);
    const auto& waiting = Stream->GetPartsOffPath();
    // Finds a waiting part of the same kind. The placed part must not be in this list itself, or
    // the search could return it.
    const auto successor = std::ranges::find_if(
        waiting, [&](const auto& part) { return part->GetPartType() == placed.GetPartType(); });
    ASSERT_NE(successor, waiting.end());
    // The successor has no slot to hand over, so its predecessor cannot go back to the stream and
    // is sent offscreen instead.
    DragToZone(**successor);
    PlaySeconds(1.1f);
    EXPECT_EQ(PlaceOf(placed).y, AwayY);
}

}  // namespace
}  // namespace Vexly::Gameplay
