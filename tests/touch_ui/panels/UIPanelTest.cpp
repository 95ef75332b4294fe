/*
 * Slides a panel between its shown and hidden places and checks its height, its state and the
 * completion callback. Each panel starts at a height of 20, is hidden 100 lower and takes half a
 * second, which is 30 frames. Tests play 15 frames to look at a slide halfway and 35 to be past
 * its end.
 */
#include "touch_ui/panels/UIPanel.h"

#include "touch_ui/TouchUiFixture.h"

namespace Vexly::UI::Components {
namespace {

class UIPanelTest : public TouchUiTest {
protected:
    UIPanel& Make(const std::string& fields) {
        UIPanel& panel = *Load(R"({"name": "Panel", "transform": {"position": [10, 20, 3]}, "components": [
            {"type": "UIPanel", "HiddenPositionDiff": [0, -100, 0], "AnimationDuration": 0.5)" +
                               fields + "}]}")
                              .Get<UIPanel>();
        panel.PanelAnimationComplete = [this](bool isHidden) { Told += isHidden ? "hidden " : "shown "; };
        return panel;
    }
    static float HeightOf(const UIPanel& panel) { return panel.GetTransform().GetLocalPosition().y; }

    std::string Told;
};

TEST_F(UIPanelTest, SlidesAwayAndBack) {
    UIPanel& panel = Make("");
    Play(1);
    panel.Toggle(false);
    // The state changes at once, and the callback waits for the end of the slide.
    EXPECT_TRUE(panel.IsHidden());
    Play(15);
    EXPECT_LT(HeightOf(panel), 0);
    EXPECT_GT(HeightOf(panel), -70);
    EXPECT_EQ(Told, "");
    Play(20);
    EXPECT_FLOAT_EQ(HeightOf(panel), -80);
    panel.Toggle(true);
    Play(35);
    EXPECT_FLOAT_EQ(HeightOf(panel), 20);
    EXPECT_EQ(Told, "hidden shown ");
}

TEST_F(UIPanelTest, ASlideTakesOverFromTheOneBefore) {
    UIPanel& panel = Make("");
    panel.Toggle(false);
    Play(15);
    float height = HeightOf(panel);
    panel.Toggle(true);
    // The broken-off slide is completed at once, with the new state, so it tells shown though it
    // was hiding. The panel itself must not jump.
    EXPECT_EQ(Told, "shown ");
    EXPECT_FLOAT_EQ(HeightOf(panel), height);
    Play(35);
    EXPECT_FLOAT_EQ(HeightOf(panel), 20);
    EXPECT_EQ(Told, "shown shown ");
}

TEST_F(UIPanelTest, BeginsHiddenWhereContentSaysSo) {
    UIPanel& placedHidden = Make(R"(, "IsHiddenAtStart": true)");
    UIPanel& hides = Make(R"(, "ShouldHideOnStart": true)");
    Play(1);
    EXPECT_TRUE(placedHidden.IsHidden() && hides.IsHidden());
    // Here the place in the content is the hidden one, so the panel shows 100 higher, at 120. The
    // other panel treats it as the shown place and goes to -80 without a slide.
    EXPECT_FLOAT_EQ(HeightOf(placedHidden), 20);
    EXPECT_FLOAT_EQ(HeightOf(hides), -80);
    placedHidden.Toggle(true);
    hides.Toggle(true);
    Play(35);
    EXPECT_FLOAT_EQ(HeightOf(placedHidden), 120);
    EXPECT_FLOAT_EQ(HeightOf(hides), 20);
}

TEST_F(UIPanelTest, CanBeGoneAtOnce) {
    UIPanel& panel = Make("");
    panel.Toggle(true);
    // The slide that has just begun must not bring the panel back in the frames that follow.
    panel.HideImmediate(true);
    Play(35);
    EXPECT_TRUE(panel.IsHidden());
    EXPECT_FLOAT_EQ(HeightOf(panel), -80);
}

}  // namespace
}  // namespace Vexly::UI::Components
