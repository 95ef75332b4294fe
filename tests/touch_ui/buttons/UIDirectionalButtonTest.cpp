/*
 * Drags one finger over a pad with two halves and checks both what the pad tells and what happens
 * to the button of each half. The pad is loaded from JSON that names its two children, and News
 * objects collect the directions and the states apart.
 */
#include "touch_ui/buttons/UIDirectionalButton.h"

#include "touch_ui/TouchUiFixture.h"

namespace Vexly::UI::Components {
namespace {

using enum UIButtonDirection;
using enum TouchInput::Components::ButtonComponentState;
using States = std::vector<ButtonComponentState>;

class UIDirectionalButtonTest : public TouchUiTest {
protected:
    UIDirectionalButtonTest()
        : Pad(*Load(R"({"name": "Pad", "components": [
                  {"type": "UIDirectionalButton", "ButtonLeft": "#Pad/Left", "ButtonRight": "#Pad/Right"},
                  {"type": "BoxCollider2D", "size": [200, 100]}],
              "children": [{"name": "Left", "components": [{"type": "UIButton"}]},
                           {"name": "Right", "components": [{"type": "UIButton"}]}]})")
                   .Get<UIDirectionalButton>()),
          Left(*Pad.GetObject().FindChild("Left")->Get<UIButton>()),
          Right(*Pad.GetObject().FindChild("Right")->Get<UIButton>()) {
        Play(1);
    }

    // Has to be declared first, as the members below are built from it.
    UIDirectionalButton& Pad;
    News<UIButtonDirection> Heard{Pad};
    News<ButtonComponentState> Left;
    News<ButtonComponentState> Right;
};

TEST_F(UIDirectionalButtonTest, PressesTheHalfUnderTheFinger) {
    Press(1, {-50, 0});
    EXPECT_EQ(Left.Take(), States{ButtonDown});
    Left.Take(), Right.Take();
    // x = 0 counts as the right half. The button left behind is cancelled, not fired.
    Move(1, {0, 10});
    EXPECT_EQ(Left.Take(), States{ButtonCancel});
    EXPECT_EQ(Right.Take(), States{ButtonDown});
    Move(1, {0, 300});
    EXPECT_EQ(Right.Take(), States{ButtonCancel});
    Release(1, {0, 300});
    // One None is for leaving the pad and one for letting go. The full names are needed because
    // the fixture's Left and Right hide the values of the enum.
    EXPECT_EQ(Heard.Take(), (std::vector{UIButtonDirection::Left, UIButtonDirection::Right, None, None}));
    EXPECT_EQ(Pad.GetCurrentDirection(), None);
}

}  // namespace
}  // namespace Vexly::UI::Components
