/*
 * Checks how lists move under a finger, on command and after a finger lets go. Most tests run
 * twice, across and down, with places given along the list and turned into points by At. In a tray
 * of 700 the view reaches from -350 to 350, and the list begins and ends 50 inside it, at -300 and
 * 300. Wait lets a movement come to rest, while tests that follow a finger read places right after
 * a move.
 */
#include "ScrollerFixture.h"

namespace Vexly::UI::Scrollers {
namespace {

class BothWaysTest : public ScrollerTest, public testing::WithParamInterface<const char*> {
protected:
    // Hides the method of the fixture below it, so that the direction is put before the settings
    // of each test.
    void CreateTray(int itemCount, const std::string& settings = "") {
        ScrollerTest::CreateTray(itemCount, 700, GetParam() + settings);
    }
    void PressAt(float place) { Press(1, At(place)); }
    void MoveTo(float place) { Move(1, At(place)); }
    void ReleaseAt(float place) { Release(1, At(place)); }
};

INSTANTIATE_TEST_SUITE_P(All, BothWaysTest, testing::Values("", R"("IsVertical": true, )"),
                         [](const auto& info) { return *info.param ? "Vertical" : "Horizontal"; });

TEST_P(BothWaysTest, FollowsTheFingerInTheSameFrame) {
    CreateTray(20);
    float start = PlaceOf(4);
    PressAt(100);
    MoveTo(91);
    EXPECT_NEAR(PlaceOf(4), start, 0.01f) << "Within the tolerance";
    MoveTo(60);
    // The whole 40 units since the press count, including those within the tolerance.
    EXPECT_NEAR(PlaceOf(4), start - 40, 0.01f);
    MoveTo(-250);
    EXPECT_NEAR(PlaceOf(4), start - 350, 0.01f);
    ReleaseAt(-250);
}

TEST_P(BothWaysTest, StopsAtItsEndsAndComesBackAtOnce) {
    CreateTray(20);
    PressAt(-200);
    MoveTo(100);
    // The finger goes 300 units past the beginning, but item 0 stays at its limit.
    EXPECT_NEAR(PlaceOf(0) - 50, -300, 0.01f);
    for (int i = 0; i < 6; ++i) {
        MoveTo(300);
        ReleaseAt(300);
        PressAt(300);
        MoveTo(-300);
    }
    EXPECT_NEAR(PlaceOf(19) + 50, 300, 0.01f);
    // The list leaves its end with the first 40 units back. Distance that the finger went beyond
    // the end must not have to be undone first.
    MoveTo(-260);
    EXPECT_NEAR(PlaceOf(19) + 50, 340, 0.01f);
}

TEST_P(BothWaysTest, ALoopHasNoEnds) {
    CreateTray(12, R"("IsLoopable": true, )");
    PressAt(-200);
    MoveTo(100);
    // Twelve items of 150 make a round of 1800. After 300 units item 0 begins at 0, and item 11 is
    // right before it.
    EXPECT_NEAR(PlaceOf(0) - 50, 0, 0.01f);
    EXPECT_NEAR(PlaceOf(11) - 50, -150, 0.01f);
    MoveTo(340);
    EXPECT_NEAR(PlaceOf(9) - 50, -210, 0.01f);
}

TEST_P(BothWaysTest, GoesToTheItemThatItIsToldTo) {
    CreateTray(20, R"("SnapItems": true, )");
    Tray->SnapToItem(9);
    for (auto [item, isClosest] : {std::pair{12, true}, {5, false}, {6, true}}) {
        Tray->ScrollTo(1136, item, isClosest, false);
        Wait();
        EXPECT_NEAR(PlaceOf(item), 0, 0.01f);
    }
    Tray->ScrollToNext();
    Wait();
    EXPECT_NEAR(PlaceOf(7), 0, 0.01f);
    Tray->ScrollToPrevious();
    Wait();
    EXPECT_NEAR(PlaceOf(6), 0, 0.01f);
    // An unknown name and an index one past the last start no movement.
    Tray->ScrollTo(1136, "Nobody", true, false);
    Tray->ScrollTo(1136, 20, true, false);
    EXPECT_FALSE(Tray->IsScrolling());
}

struct Way {
    int From;
    int To;
    bool IsClosest;
    bool IsUpwards;
};

TEST_P(BothWaysTest, ALoopTakesTheShorterWay) {
    CreateTray(6, R"("IsLoopable": true, "SnapItems": true, "FirstItemAtBegin": false, )");
    // One round is 900 units. From 0 to 5 the closest way is one item back, otherwise five
    // forward. From 0 to 3 both ways are equal and it goes forward.
    for (Way way :
         {Way{0, 5, true, false}, Way{0, 5, false, true}, Way{4, 1, false, true}, Way{0, 3, true, true},
          Way{5, 0, true, true}, Way{0, 4, true, false}, Way{4, 2, true, false}}) {
        Tray->SnapToItem(way.From);
        float start = PlaceOf(way.From);
        Tray->ScrollTo(600, way.To, way.IsClosest, false);
        Play(1);
        // One frame is enough to see the direction: going forward makes the place of the first
        // item smaller.
        EXPECT_EQ(PlaceOf(way.From) < start, way.IsUpwards) << way.From << " to " << way.To;
        Wait();
        EXPECT_NEAR(PlaceOf(way.To), 0, 0.01f);
    }
}

TEST_P(BothWaysTest, GoesOnUntilItIsStopped) {
    CreateTray(12, R"("IsLoopable": true, )");
    Tray->ScrollLoop(600, true);
    // 600 units in a second bring the beginning of item 6 from 600 to 0.
    Play(60);
    EXPECT_NEAR(PlaceOf(6) - 50, 0, 0.5f);
    Tray->StopScroll();
    Play(5);
    EXPECT_NEAR(PlaceOf(6) - 50, 0, 0.5f);
    Told->Take();
    Tray->ScrollLoop(0, false);
    PressAt(0);
    EXPECT_FALSE(Tray->IsScrolling()) << "A finger stops everything";
}

TEST_P(BothWaysTest, AListThatWasLetGoFliesOn) {
    CreateTray(20, R"("ScrollBehaviourType": "Momentum", )");
    PressAt(300);
    MoveTo(280);
    for (float place : {260.0f, 240.0f, 220.0f}) MoveTo(place);
    float start = PlaceOf(4);
    ReleaseAt(220);
    // 20 units in two frames.
    Wait();
    // The way follows from speed squared over twice the braking: 600 * 600 / 10000 = 36 units.
    EXPECT_NEAR(start - PlaceOf(4), 600.0f * 600 / (2 * 5000), 6);
    EXPECT_EQ(Told->Take().ends_with("finish"), true);
}

TEST_P(BothWaysTest, TurnsOnceRound) {
    CreateTray(12, R"("ScrollBehaviourType": "Momentum", "IsLoopable": true, )");
    float start = PlaceOf(3);
    Tray->Scroll360Momentum();
    Wait();
    // Coming to rest need not be exact, but it must be within 90 units, less than the 150 from one
    // item to the next.
    EXPECT_NEAR(PlaceOf(3), start, 90);
}

struct Turn {
    int From;
    /// Of the finger, in each frame.
    float Step;
    int To;
    bool IsLoop = false;
};

TEST_P(BothWaysTest, TurnsOnePageAtATime) {
    // Steps of 25 and 15 turn a page, three steps of 5 let it fall back. At either end the list
    // stays where it is, unless it is a loop, which goes from 9 to 0 and back.
    for (Turn turn :
         {Turn{3, -25, 4}, Turn{3, 25, 2}, Turn{9, -25, 9}, Turn{0, 25, 0}, Turn{9, -25, 0, true},
          Turn{0, 25, 9, true}, Turn{3, -15, 4}, Turn{3, 15, 2}, Turn{3, -5, 3}, Turn{0, 15, 0}}) {
        // Centred limit items let items 0 and 9 reach the middle too, as the check of the place
        // needs.
        CreateTray(10, R"("ScrollBehaviourType": "Oneslide", "AreLimitItemsCentered": true, "SnapItems": true,
            "FirstItemAtBegin": false, "VelocityThreshold": 600, "ScrollThreshold": 0.1, "IsLoopable": )" +
                           std::string(turn.IsLoop ? "true, " : "false, "));
        Tray->SnapToItem(turn.From);
        PressAt(0);
        for (int i = 1; i <= 3; ++i) MoveTo(turn.Step * static_cast<float>(i));
        ReleaseAt(turn.Step * 3);
        Wait();
        EXPECT_EQ(Tray->GetSelectedComponentIndex(), turn.To) << turn.From << " by " << turn.Step;
        EXPECT_NEAR(PlaceOf(turn.To), 0, 0.01f);
        // Destroyed at once, so that the next case begins with its own tray alone.
        Engine::DestroyNow(Tray->GetObject());
    }
}

TEST_P(BothWaysTest, ASlantingEndOfADragLeavesItInStep) {
    CreateTray(20, R"("SnapItems": true, )");
    PressAt(200);
    MoveTo(100);
    // The last move goes 60 units across the list but only 5 along it. The selected item must
    // stand in the middle all the same.
    Move(1, At(95) + (Tray->IsVertical ? Engine::Vector2{60, 0} : Engine::Vector2{0, 60}));
    Release(1, At(95));
    EXPECT_NEAR(PlaceOf(Tray->GetSelectedComponentIndex()), 0, 0.01f);
}

TEST_F(ScrollerTest, AFingerThatLeavesTheListScrollsNoMore) {
    CreateTray(20, 700);
    // The collider now ends 50 above and below the line, so the move to a height of 80 leaves it.
    // Coming back in must not take the scroll up again, and only the first 100 units count.
    Surface->GetObject().Get<Engine::BoxCollider>()->SetSize({700, 100, 1});
    float start = PlaceOf(3);
    Press(1, {200, 0});
    Move(1, {100, 0});
    Move(1, {50, 80});
    Move(1, {0, 0});
    EXPECT_NEAR(PlaceOf(3), start - 100, 0.01f);
    Told->Take();
    Release(1, {0, 0});
    EXPECT_EQ(Told->Take(), "cancel 3, untouched");
}

TEST_F(ScrollerTest, KeepsSettingsWithinTheirLimits) {
    CreateTray(20, 700, R"("ScrollBehaviourType": "Oneslide", )");
    Tray->SetScrollThreshold(0.7f);
    EXPECT_FLOAT_EQ(Tray->GetScrollThreshold(), 0.5f);
    Tray->SetScrollThreshold(0);
    EXPECT_FLOAT_EQ(Tray->GetScrollThreshold(), 0.01f);
    Tray->SetScrollVelocity(-500);
    // A negative speed loses its sign, while a negative snap speed becomes 0.
    EXPECT_FLOAT_EQ(Tray->GetCurrentScrollBehaviour()->ScrollVelocity, 500);
    Tray->SetSnapSpeed(-1);
    EXPECT_FLOAT_EQ(Tray->GetCurrentScrollBehaviour()->GetSnapSpeed(), 0);
}

TEST_F(ScrollerTest, AnEmptiedListStandsStill) {
    CreateTray(20, 700, R"("SnapItems": true, )");
    // The items go after the tray was set up. The calls and touches below must find nothing to do
    // and log no problem.
    Tray->GetScrollData()->ComponentList.clear();
    Tray->ResetScrollController();
    Tray->StopScroll();
    Tray->ScrollToNext();
    Press(1, {200, 0});
    Move(1, {0, 0});
    Release(1, {0, 0});
    EXPECT_EQ(Tray->GetSelectedComponent(), nullptr);
    EXPECT_TRUE(Logged.Problems.empty());
}

}  // namespace
}  // namespace Vexly::UI::Scrollers
