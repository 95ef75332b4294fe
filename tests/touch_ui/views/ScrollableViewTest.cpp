/*
 * Checks how a view moves its content under a finger, after a flick and when sizes change. Make
 * loads a view whose content carries a button, and HeightOf reads the height of the content's
 * centre. The content stops at the window's ends, so the expected heights follow from half the
 * window and half the content.
 */
#include "touch_ui/views/ScrollableView.h"

#include "touch_ui/TouchUiFixture.h"

namespace Vexly::UI::Components {
namespace {

class ScrollableViewTest : public TouchUiTest {
protected:
    /// A window from -100 to 100.
    ScrollableView& Make(float contentHeight, const std::string& fields = "") {
        // Extra fields begin with a comma, as they continue the view's own component. The view
        // stands at x = 30, which is why the touches below do too.
        auto& view = *Load(R"({"name": "View", "transform": {"position": [30, 0, 0]}, "components": [
            {"type": "BoxCollider", "size": [100, 200, 1]},
            {"type": "ScrollableView", "ScrollingObject": "#View/Content", "ButtonsToCancelOnMove": ["#View/Content/Play"])" +
                           fields + R"(}], "children": [{"name": "Content", "components": [
                {"type": "BoxCollider", "size": [100, )" +
                           std::to_string(contentHeight) + R"(, 1]}], "children": [
                {"name": "Play", "components": [{"type": "BoxCollider", "size": [60, 60, 1]}, {"type": "UIButton"}]}]}]})")
                          .Get<ScrollableView>();
        Play(1);
        return view;
    }
    static float HeightOf(const ScrollableView& view) {
        return view.ScrollingObject->GetTransform().GetPosition().y;
    }
};

TEST_F(ScrollableViewTest, FollowsAFingerToItsEnds) {
    ScrollableView& view = Make(400);
    // With its top at the window's upper edge, content of 400 has its centre at 100 - 200 = -100.
    // With its bottom at the lower edge the centre is at -100 + 200 = 100.
    EXPECT_FLOAT_EQ(HeightOf(view), -100);
    Press(1, {30, -80});
    Move(1, {30, -60});
    // The first 20 units only turn the touch into a drag. From there the content follows: -60 to
    // -30 is 30, so -100 becomes -70.
    EXPECT_FLOAT_EQ(HeightOf(view), -100);
    Move(1, {30, -30});
    EXPECT_FLOAT_EQ(HeightOf(view), -70);
    // Goes far beyond the range, so the content has to stop at its end, as it does below in the
    // other direction.
    Move(1, {30, 300});
    EXPECT_FLOAT_EQ(HeightOf(view), 100);
    Move(1, {30, -300});
    EXPECT_FLOAT_EQ(HeightOf(view), -100);
    Release(1, {30, -300});
}

TEST_F(ScrollableViewTest, DriftsOnAfterAFlick) {
    ScrollableView& view = Make(1000);
    Press(1, {30, -80});
    Move(1, {30, -60});
    Move(1, {30, -40});
    // Read after the drag but before the release, so that only the drift is measured.
    float start = HeightOf(view);
    Release(1, {30, -40});
    Play(60);
    EXPECT_NEAR(HeightOf(view) - start, 112.5f, 5);
    float end = HeightOf(view);
    // The drift must have ended within the 60 frames, so ten more may not change the height at
    // all.
    Play(10);
    EXPECT_EQ(HeightOf(view), end);
}

TEST_F(ScrollableViewTest, ShortContentStaysAtTheTop) {
    ScrollableView& view = Make(100);
    // Content shorter than the window hangs from the upper edge: 100 - 50 = 50.
    EXPECT_FLOAT_EQ(HeightOf(view), 50);
    auto& box = *view.ScrollingObject->Get<Engine::BoxCollider>();
    // A box that grows or shrinks is taken up with the next frame: 120 gives a height of 40, and
    // 80 gives 60.
    for (float height : {120.0f, 80.0f}) {
        box.SetSize({100, height, 1});
        Play(1);
        EXPECT_FLOAT_EQ(HeightOf(view), 100 - height / 2);
    }
}

TEST_F(ScrollableViewTest, ADragIsNoTap) {
    ScrollableView& view = Make(400);
    // Brings the content's centre to 100 and the button with it, which then covers 70 to 130. A
    // touch that ends at 80 is therefore still over the button, and it is the drag of 20 that
    // cancels it, while 5 units remain a tap.
    view.SnapBottomOrRight();
    News<ButtonComponentState> heard(*view.ButtonsToCancelOnMove[0]);
    using enum ButtonComponentState;
    Press(1, {30, 100});
    Release(1, {30, 105});
    EXPECT_EQ(heard.Take().back(), ButtonFire);
    Press(1, {30, 100});
    Move(1, {30, 80});
    Release(1, {30, 80});
    std::vector<ButtonComponentState> told = heard.Take();
    EXPECT_EQ(told.back(), ButtonCancel);
    EXPECT_EQ(std::ranges::count(told, ButtonFire), 0);
}

TEST_F(ScrollableViewTest, AWindowEndsWhereTheScreenEnds) {
    ScrollableView& view = Make(2000, R"(, "IsClipBoxToScreen": true)");
    view.GetTransform().SetPosition({30, -350, 0});
    Play(1);
    // Around -350 the window would reach from -250 down to -450, but the screen already ends at
    // -384.
    EXPECT_FLOAT_EQ(view.GetScrollViewTopOrLeft(), -250);
    EXPECT_FLOAT_EQ(view.GetScrollViewBottomOrRight(), -384);
}

}  // namespace
}  // namespace Vexly::UI::Components
