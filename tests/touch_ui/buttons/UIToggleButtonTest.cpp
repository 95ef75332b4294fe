/*
 * Taps three toggle buttons that stand side by side and reads which are on, first by themselves
 * and then tied together in a group. GetOn() joins the ids of those that are on, so "13" means the
 * first and the third.
 */
#include "touch_ui/TouchUiFixture.h"
#include "touch_ui/buttons/ToggleButtonGroup.h"

namespace Vexly::UI::Components {
namespace {

using enum TouchInput::Components::ButtonComponentState;
using States = std::vector<ButtonComponentState>;

class UIToggleButtonTest : public TouchUiTest {
protected:
    UIToggleButtonTest() {
        for (int id : {1, 2, 3}) {
            // Ids 1, 2 and 3 lie at x = -200, 0 and 200, where Tap() reaches for them.
            UIToggleButton& button = Create<UIToggleButton>("Toggle", {200.0f * (id - 2), 0, 0});
            button.UIButtonID = id;
            Buttons.push_back(&button);
        }
        Play(1);
    }
    void Tap(int id) {
        Engine::Vector2 place{200.0f * (id - 2), 0};
        Press(1, place);
        Release(1, place);
    }
    std::string GetOn() const {
        std::string on;
        for (auto* button : Buttons) on += button->IsButtonOn() ? std::to_string(button->UIButtonID) : "";
        return on;
    }

    std::vector<UIToggleButton*> Buttons;
};

TEST_F(UIToggleButtonTest, EachTapTurnsIt) {
    News<ButtonComponentState> heard(*Buttons[1]);
    Tap(2);
    // All three start on, so the first tap turns the second one off.
    EXPECT_EQ(GetOn(), "13");
    EXPECT_EQ(heard.Take(), (States{ButtonDown, ButtonFire}));
    Tap(2);
    EXPECT_EQ(GetOn(), "123");
    Press(1, {0, 0});
    // Dragged off and let go outside, a press doesn't turn the button.
    Move(1, {0, 200});
    Release(1, {0, 200});
    EXPECT_EQ(GetOn(), "123");
    heard.Take();
    Buttons[1]->SetIsActive(false);
    Tap(2);
    EXPECT_EQ(heard.Take(), States{});
}

TEST_F(UIToggleButtonTest, AGroupKeepsOneOn) {
    auto& group = Engine::SceneObject::Create("Group").Add<ToggleButtonGroup>();
    // The group has to cope with an empty place in its list.
    group.ToggleButtons = {Buttons[0], Buttons[1], nullptr, Buttons[2]};
    News<int> heard(group);
    Play(1);
    // Takes an id, not an index: index 2 is the empty place.
    group.SetActiveButton(2);
    EXPECT_EQ(GetOn(), "2");
    Tap(1);
    EXPECT_EQ(GetOn(), "1");
    Tap(1);
    EXPECT_EQ(GetOn(), "1");
    // Both taps on 1 are told, even the one that changes nothing, but not the call to
    // SetActiveButton().
    EXPECT_EQ(heard.Take(), (std::vector{1, 1}));
}

}  // namespace
}  // namespace Vexly::UI::Components
