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
    slider.ValueUpdated.Add([&](float value) { heard += std::to_string(std::lround(value * 4)) + " "; });
    Play(1);
    PressAt({-10, 0});
    MoveTo({10, 0});
    ReleaseAt({10, 0});
    EXPECT_EQ(heard, "1 started 3 ended ");
    slider.SetEnabled(false);
    slider.SetValue(0);
    EXPECT_EQ(heard, "1 started 3 ended ");
}

TEST_F(VUISliderTest, AListScrollsToAButton) {
    Engine::Rectangle& window = AddBox(Root(), {}, {40, 40});
    window.GetObject().SetActive(false);
    auto& scroll = window.GetObject().Add<VUIScrollRect>();
    Engine::Rectangle& content = AddBox(window.GetObject(), {}, {40, 100});
    scroll.SetContent(&content);
    Engine::Rectangle& button = AddBox(content.GetObject(), {0, -45}, {40, 10});
    auto& scroller = window.GetObject().Add<VUIAutoScroller>();
    window.GetObject().SetActive(true);
    Play(1);
    scroll.SetVerticalNormalizedPosition(1);
    scroller.ScrollToPosition(button.GetTransform());
    Play(40);
    EXPECT_NEAR(scroll.GetVerticalNormalizedPosition(), 5 / 75.0f, 0.01f);
}

}  // namespace Vexly::UI
