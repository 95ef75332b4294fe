/*
 * Drives sliders with pointer and keys and checks values and events, then checks that a scroller
 * brings a list entry into view. Places in these tests are measured from the middle of the canvas,
 * so a slider 40 wide reaches from -20 to 20 and the expected values follow from that.
 */
#include "flow_ui/widgets/VUISlider.h"

#include "flow_ui/FieldSetter.h"
#include "flow_ui/widgets/VUIAutoScroller.h"
#include "flow_ui/widgets/WidgetFixture.h"

namespace Vexly::UI {

class VUISliderTest : public WidgetTest {};

TEST_F(VUISliderTest, ItTellsOfDragsAndValues) {
    auto& slider = AddImage(Root(), {}, {40, 10}, Engine::Red).GetObject().Add<VUISlider>();
    std::string heard;
    slider.DragStarted.Add([&](const Engine::PointerEvent&) { heard += "started "; });
    slider.DragEnded.Add([&](const Engine::PointerEvent&) { heard += "ended "; });
    // Writes the value in quarters. The press at -10 is 10 of 40 along the slider, 0.25, and gives
    // "1"; the move to 10 is 30 of 40 and gives "3".
    slider.ValueUpdated.Add([&](float value) { heard += std::to_string(std::lround(value * 4)) + " "; });
    Play(1);
    PressAt({-10, 0});
    MoveTo({10, 0});
    ReleaseAt({10, 0});
    EXPECT_EQ(heard, "1 started 3 ended ");
    slider.SetEnabled(false);
    // A disabled slider may be given a value, but nobody is told.
    slider.SetValue(0);
    EXPECT_EQ(heard, "1 started 3 ended ");
}

TEST_F(VUISliderTest, ASliderHasTheRangeStepsAndDirectionOfItsScene) {
    struct Row {
        Engine::SliderDirection direction;
        bool hasWholeNumbers;
        Engine::Vector2 place;
        float value;
        Engine::Key more;
        float next;
    };
    using enum Engine::SliderDirection;
    using Engine::Key;
    // A press a quarter along the range of 10 to 20 gives 12.5, which becomes 13 in whole numbers.
    // From right to left the same place is three quarters, 17.5. In the last row 19 is 1 of 40
    // below the top, so 10.25 becomes 10. The key that points along the direction adds 1 each
    // time.
    for (auto [direction, hasWholeNumbers, place, value, more, next] :
         {Row{LeftToRight, false, {-10, 0}, 12.5f, Key::Right, 13.5f},
          Row{LeftToRight, true, {-10, 0}, 13, Key::Right, 14},
          Row{RightToLeft, false, {-10, 0}, 17.5f, Key::Left, 18.5f},
          Row{BottomToTop, false, {0, -10}, 12.5f, Key::Up, 13.5f},
          Row{TopToBottom, true, {0, 19}, 10, Key::Down, 11}}) {
        auto& slider = AddImage(Root(), {}, {40, 40}, Engine::Red).GetObject().Add<VUISlider>();
        Engine::SetField(slider, "minValue", 10.0f);
        Engine::SetField(slider, "maxValue", 20.0f);
        Engine::SetField(slider, "wholeNumbers", hasWholeNumbers);
        Engine::SetField(slider, "direction", direction);
        Play(1);
        PressAt(place);
        ReleaseAt(place);
        EXPECT_FLOAT_EQ(slider.GetValue(), value) << Engine::NameOf(direction);
        Events->SetSelected(&slider.GetObject());
        PressKey(more);
        EXPECT_FLOAT_EQ(slider.GetValue(), next) << Engine::NameOf(direction);
        slider.SetValue(100);
        EXPECT_EQ(slider.GetValue(), 20);
        // The next row puts its slider at the same place, so this one has to be gone before the
        // next press.
        Engine::Destroy(slider.GetObject());
        Play(1);
    }
}

TEST_F(VUISliderTest, AListScrollsToAButton) {
    Engine::Rectangle& window = AddBox(Root(), {}, {40, 40});
    window.GetObject().SetActive(false);
    auto& scroll = window.GetObject().Add<VUIScrollRect>();
    Engine::Rectangle& content = AddBox(window.GetObject(), {}, {40, 100});
    scroll.SetContent(&content);
    Engine::Rectangle& button = AddBox(content.GetObject(), {0, -45}, {40, 10});
    auto& scroller = window.GetObject().Add<VUIAutoScroller>();
    // Far more than the window's height of 40. Even so, the button must end up wholly within the
    // window.
    Engine::SetField(scroller, "_edgePadding", 1000.0f);
    window.GetObject().SetActive(true);
    Play(1);
    scroll.SetVerticalNormalizedPosition(1);
    EXPECT_NEAR(scroller.GetVerticalNormalizedPosition(button.GetTransform()), 5 / 75.0f, 0.01f);
    auto isShown = [&] {
        Engine::Bounds seen = window.GetWorldBounds();
        Engine::Bounds place = button.GetWorldBounds();
        return place.min.y >= seen.min.y - 0.1f && place.max.y <= seen.max.y + 0.1f;
    };
    scroller.ScrollToPosition(button.GetTransform());
    Play(40);
    EXPECT_TRUE(isShown()) << "all of it";

    // Keys need the list to follow. A tap would lose its button.
    scroll.SetVerticalNormalizedPosition(0.1f);
    auto& control = button.GetObject().Add<VUIButton>();
    control.SetTargetGraphic(&AddImage(button.GetObject(), {}, {40, 10}, Engine::Red));
    Play(1);
    // Hits the strip that is visible. Holding it for 40 frames must not move the list, while the
    // selection made after the release does.
    PressAt({0, -18});
    Play(40);
    EXPECT_FALSE(isShown());
    ReleaseAt({0, -18});
    Events->SetSelected(&button.GetObject());
    Play(40);
    EXPECT_TRUE(isShown());
}

}  // namespace Vexly::UI
