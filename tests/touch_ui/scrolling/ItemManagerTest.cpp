/*
 * Checks which events a touch on the list tells, and whether buttons inside items hear it. Items
 * are 100 long with gaps of 50, so a press at -100 meets the middle of item 1.
 */
#include "ScrollerFixture.h"

namespace Vexly::UI::Scrollers {
namespace {

TEST_F(ScrollerTest, TellsTapsFromScrolls) {
    CreateTray(20, 700);
    Told->Take();
    Press(1, {-100, 0});
    Release(1, {-100, 0});
    EXPECT_EQ(Told->Take(), "begin 1, tap 1");
    // -175 lies in the gap between items 0 and 1, so no item begins.
    Press(1, {-175, 0});
    Release(1, {-175, 0});
    EXPECT_EQ(Told->Take(), "untouched");
    Press(1, {-100, 0});
    Move(1, {-130, 0});
    Release(1, {-130, 0});
    EXPECT_EQ(Told->Take(), "begin 1, move, cancel 1, end, finish");
}

TEST_F(ScrollerTest, ADragToTheEndOfTheListIsNoTap) {
    CreateTray(20, 700);
    Press(1, {-100, 0});
    Move(1, {-130, 0});
    // The finger ends 10 units from where it began, with the list back at its start. It has
    // scrolled in between, so the release must cancel the item.
    Move(1, {-90, 0});
    Told->Take();
    Release(1, {-90, 0});
    EXPECT_EQ(Told->Take(), "cancel 1, end, finish");
}

TEST_F(ScrollerTest, TellsWhereItGoes) {
    CreateTray(20, 700, R"("SnapItems": true, )");
    Told->Take();
    Tray->ScrollToNext();
    Wait();
    // Item 2 stands at 50, closest to the middle, so the next one is 3.
    EXPECT_EQ(Told->Take(), "start, select 3, snap 3, finish");
}

class ButtonInItemTest : public ScrollerTest {
protected:
    ButtonInItemTest() {
        CreateTray(20, 700, R"("DetectButtonsInItemContainer": true, "LogButtonEvents": true, )");
        Engine::SceneObject& shown = *Tray->GetScrollData()->ComponentList[1]->ToBeDisplayed;
        shown.Add<Components::UIButton>().SetName("Play");
        // The button is added after the tray was built, so the list is reset and given a frame
        // before the touches.
        Tray->ResetScrollController();
        Play(1);
        Told->Take();
    }
};

TEST_F(ButtonInItemTest, ATapReachesTheButton) {
    Press(1, {-100, 0});
    Release(1, {-100, 0});
    EXPECT_NE(Told->Take().find("fire Play"), std::string::npos);
}

TEST_F(ButtonInItemTest, AScrollCancelsTheButton) {
    Press(1, {-100, 0});
    Move(1, {-130, 0});
    Release(1, {-130, 0});
    EXPECT_EQ(Told->Take().find("fire"), std::string::npos);
}

}  // namespace
}  // namespace Vexly::UI::Scrollers
