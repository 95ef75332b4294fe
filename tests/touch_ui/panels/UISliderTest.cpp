/*
 * Drives a slider with a finger, by value and with its two buttons, and checks the ratio, the
 * value and the place of the knob. The whole slider is set 50 to the right, so its ends lie at -50
 * and 150 on the screen while the knob is read in local places. Heard collects the values that the
 * slider reports.
 */
#include "touch_ui/panels/UISlider.h"

#include "touch_ui/TouchUiFixture.h"

namespace Vexly::UI::Components {
namespace {

class UISliderTest : public TouchUiTest {
protected:
    UISliderTest()
        : Slider(*Load(R"({"name": "Volume", "transform": {"position": [50, 0, 0]},
              "components": [
                  {"type": "UISlider", "MinBound": "#Volume/Min", "MaxBound": "#Volume/Max", "Slider": "#Volume/Knob",
                   "MinValue": 10, "MaxValue": 20, "MinButton": "#Volume/Less", "MaxButton": "#Volume/More"},
                  {"type": "BoxCollider2D", "size": [240, 40]}],
              "children": [
                  {"name": "Min", "transform": {"position": [-100, 0, 0]}},
                  {"name": "Max", "transform": {"position": [100, 0, 0]}},
                  {"name": "Knob", "transform": {"position": [0, 0, -2]}},
                  {"name": "Less", "transform": {"position": [-100, 200, 0]},
                   "components": [{"type": "UIButton"}, {"type": "BoxCollider2D", "size": [50, 50]}]},
                  {"name": "More", "transform": {"position": [100, 200, 0]},
                   "components": [{"type": "UIButton"}, {"type": "BoxCollider2D", "size": [50, 50]}]}]})")
                      .Get<UISlider>()) {
        Play(1);
    }
    Engine::Vector3 GetKnob() const {
        return Slider.GetObject().FindChild("Knob")->GetTransform().GetLocalPosition();
    }

    UISlider& Slider;
    // Declared after Slider, from which it is built. It listens before the first frame is played,
    // so the first Take also shows that starting up reports nothing.
    News<float> Heard{Slider};
};

TEST_F(UISliderTest, FollowsAFingerBetweenItsEnds) {
    EXPECT_EQ(Slider.GetCurrentValue(), 15);
    Press(1, {100, 10});
    // A finger at 100 is 150 of 200 units from the lower end: 10 + 0.75 * 10 = 17.5.
    EXPECT_EQ(Heard.Take(), std::vector{17.5f});
    EXPECT_EQ(GetKnob(), Engine::Vector3(50, 0, -2));
    // The finger is far outside the collider now, but the slider keeps following it and stops at
    // its end.
    Move(1, {400, 300});
    EXPECT_EQ(Heard.Take(), std::vector{20.0f});
    Move(1, {-400, 300});
    EXPECT_EQ(Slider.GetRatio(), 0);
    Release(1, {-400, 300});
}

TEST_F(UISliderTest, TakesValuesWithinItsRange) {
    Slider.SetCurrentValue(25);
    EXPECT_EQ(Slider.GetRatio(), 1);
    EXPECT_EQ(Slider.GetCurrentValue(), 20);
}

TEST_F(UISliderTest, ButtonsNudgeIt) {
    Press(1, {150, 200});
    // One step is 0.4 per second for one frame, about 0.0067.
    EXPECT_NEAR(Slider.GetRatio(), 0.5f + 0.4f / 60, 1e-5f);
    // Holding the button for more frames adds nothing, since a single step of the other button
    // leads back to 0.5.
    Play(5);
    Release(1, {150, 200});
    Press(1, {-50, 200});
    EXPECT_NEAR(Slider.GetRatio(), 0.5f, 1e-5f);
}

}  // namespace
}  // namespace Vexly::UI::Components
