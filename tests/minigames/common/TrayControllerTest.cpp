/*
 * Tests a drawer that slides a scrolling list between a hidden and a shown place, taps items in
 * the player's stead and exchanges the list. The fixture puts the controller on the same object as
 * the scroller and collects in States what it announces. A slide lasts half a second, 30 frames,
 * and the tests stop before or after that point to look at state, position and callbacks.
 */
#include "minigames/common/TrayController.h"

#include "touch_ui/scrolling/ScrollerFixture.h"

namespace Vexly::Gameplay {
namespace {

using Engine::Vector3;

class TrayControllerTest : public UI::Scrollers::ScrollerTest {
protected:
    // The duration is text because it is pasted into the JSON, and a derived fixture can choose
    // another.
    explicit TrayControllerTest(const std::string& seconds = "0.5") {
        Engine::Types::Register<TrayController>();
        // Beside has to be filled before CreateTray, which builds the object from it.
        Beside = R"(, {"type": "TrayController", "SubjectsList": ["#Tray"], "m_StartPosition": [0, -300],
            "m_ShownPosition": [0, -100], "m_HiddenPosition": [0, -300], "m_TransitionDuration": )" +
                 seconds + "}";
        CreateTray(20, 700);
        Drawer = Tray->GetObject().Get<TrayController>();
        Drawer->TrayStateChange.Add([this](eTrayState state) { States.push_back(state); });
    }

    Engine::Ref<TrayController> Drawer;
    std::vector<eTrayState> States;
};

TEST_F(TrayControllerTest, SlidesInAndOut) {
    bool hasArrived = false;
    Drawer->Show(true, [&] { hasArrived = true; });
    // 15 of the 30 frames are halfway; the 25 that follow carry it past the end.
    Play(15);
    EXPECT_EQ(Drawer->GetState(), eTrayState::SHOWING);
    EXPECT_FALSE(hasArrived);
    Play(25);
    EXPECT_TRUE(hasArrived);
    EXPECT_EQ(Drawer->GetTransform().GetLocalPosition(), Vector3(0, -100));
    // The tray is already shown, so this adds no second SHOWN to the list.
    Drawer->Show(false);
    Drawer->Hide();
    Play(40);
    EXPECT_EQ(Drawer->GetTransform().GetLocalPosition(), Vector3(0, -300));
    EXPECT_EQ(States, (std::vector{eTrayState::SHOWN, eTrayState::HIDDEN}));
}

TEST_F(TrayControllerTest, TurnsBackOnItsWay) {
    Drawer->Show(false);
    Play(15);
    Drawer->Hide();
    Play(5);
    Drawer->Show(false);
    Play(60);
    // Hiding was broken off after 5 frames, so HIDDEN is not announced. Only completed slides
    // count.
    EXPECT_EQ(States, std::vector{eTrayState::SHOWN});
    EXPECT_EQ(Drawer->GetTransform().GetLocalPosition(), Vector3(0, -100));
}

TEST_F(TrayControllerTest, WhoeverWaitsIsCalledThoughTheTrayWasSentBack) {
    int calls = 0;
    Drawer->Show(false, [&] { ++calls; });
    Play(15);
    Drawer->Hide();
    Play(60);
    // The callback given to Show runs once although the tray ends up hidden.
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(States, std::vector{eTrayState::HIDDEN});
}

struct JumpingTrayTest : TrayControllerTest {
    JumpingTrayTest() : TrayControllerTest("0") {}
};

TEST_F(JumpingTrayTest, TellsOnlyItsState) {
    bool isCalled = false;
    Drawer->Show(false, [&] { isCalled = true; });
    // Without a duration the state is announced inside Show, before a frame is played, but the
    // callback isn't called, not even later.
    EXPECT_EQ(States, std::vector{eTrayState::SHOWN});
    Play(5);
    EXPECT_FALSE(isCalled);
}

TEST_F(TrayControllerTest, PretendsThatAnItemWasTapped) {
    std::string tapped;
    Drawer->ItemTouchTap.Add([&](UI::Scrollers::ItemContainer& item) { tapped += item.GetItemID() + " "; });
    Drawer->FakeTapItem(7);
    // The items run from 0 to 19, so 20 is one past the end and taps nothing.
    Drawer->FakeTapItem(20);
    EXPECT_EQ(tapped, "7 ");
}

TEST_F(TrayControllerTest, GoesBackToItsOwnList) {
    EXPECT_EQ(Drawer->GetCurrentSelectedIndex(), 2);
    Tray->InitialScrollData = Tray->GetScrollData();
    // The tray's initial list doesn't count as scroll data of the drawer; only one that was set
    // afterwards does.
    EXPECT_FALSE(Drawer->HasScrollData());
    Engine::Ref<UI::Scrollers::ScrollData> other = CreateItems(5);
    Drawer->SetScrollData(other.Get());
    EXPECT_TRUE(Drawer->HasScrollData());
    Drawer->DestroyScrollData();
    Play(1);
    // The reference turns empty once the borrowed list is destroyed, and the tray's own 20 items
    // are back and active.
    EXPECT_FALSE(other);
    EXPECT_FALSE(Drawer->HasScrollData());
    EXPECT_EQ(Tray->GetItemCount(), 20);
    EXPECT_TRUE(Tray->ItemContainers[1]->GetItem()->IsActive());
}

}  // namespace
}  // namespace Vexly::Gameplay
