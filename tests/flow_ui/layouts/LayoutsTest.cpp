/*
 * Checks the layout helpers and the fader by setting up boxes with known sizes, letting frames
 * pass, and comparing the results. The private settings are filled in with SetField, before the
 * frame in which the component first needs them. The layouts are also changed afterwards, by
 * disabling a component or by hiding or adding children, to see what is restored, shared out anew
 * or left alone.
 */
#include "engine/canvas/CanvasFixture.h"
#include "flow_ui/FieldSetter.h"
#include "flow_ui/layouts/LayoutFinalizer.h"
#include "flow_ui/layouts/ScreenLayouts.h"
#include "flow_ui/layouts/SplitLayoutGroup.h"
#include "flow_ui/widgets/GraphicFader.h"

namespace Vexly::UI {

using Engine::Rectangle;
using Engine::Ref;
using Engine::SetField;
using Engine::Vector2;

class LayoutsTest : public Engine::CanvasTest {};

TEST_F(LayoutsTest, GridCellsFillTheWidth) {
    Rectangle& parent = AddBox(Root(), {}, {1000, 500});
    Rectangle& box = AddBox(parent.GetObject(), {}, {1000, 500});
    auto& grid = box.GetObject().Add<Engine::GridLayoutGroup>();
    grid.SetCellSize({200, 200});
    grid.SetSpacing({10, 10});
    grid.SetConstraint(Engine::GridConstraint::FixedColumnCount, 4);
    auto& scaler = box.GetObject().Add<Utilities::GridLayoutGroupScaler>();
    SetField(scaler, "_parentRectTransform", Ref(parent));
    Play(1);
    // Cells and spacing grow by the same factor of 1.15: 200 becomes 230, and 10 becomes 11.5.
    EXPECT_EQ(grid.GetCellSize(), Vector2(230, 230));
    EXPECT_EQ(grid.GetSpacing(), Vector2(11.5f, 11.5f));
    scaler.SetEnabled(false);
    // The scaler has to remember the size it found and give it back when it is disabled.
    EXPECT_EQ(grid.GetCellSize(), Vector2(200, 200));
}

TEST_F(LayoutsTest, APictureAndTheRestShareARow) {
    Rectangle& row = AddBox(Root(), {}, {1000, 500});
    Rectangle& left = AddBox(row.GetObject(), {}, {10, 10});
    Rectangle& right = AddBox(row.GetObject(), {}, {10, 10});
    Rectangle& picture = AddBox(left.GetObject(), {}, {10, 10});
    Rectangle& first = AddBox(right.GetObject(), {}, {10, 10});
    Rectangle& second = AddBox(right.GetObject(), {}, {10, 10});
    Engine::SceneObject& object = row.GetObject();
    // The object sleeps while the fields are set, so that the group finds all of them when it
    // wakes.
    object.SetActive(false);
    auto& group = object.Add<Layouts::SplitLayoutGroup>();
    group.SetSpacing(20);
    SetField(group, "_parentRectTransform", Ref(row));
    SetField(group, "_leftTransform", Ref(left));
    SetField(group, "_rightTransform", Ref(right));
    SetField(group, "_leftChildren", std::vector{Ref(picture)});
    SetField(group, "_rightChildren", std::vector{Ref(first), Ref(second)});
    SetField(group, "_defaultInverseRatio", 0.5f);
    object.SetActive(true);
    Play(1);
    // The spacing of 20 leaves 980 of the 1000, shared as 735 and 245. The inverse ratio of 0.5
    // gives the height, 735 * 0.5 = 367.5, and both sides get it.
    EXPECT_EQ(left.GetSize(), Vector2(735, 367.5f));
    EXPECT_EQ(right.GetSize(), Vector2(245, 367.5f));
    // Without its picture, the rest has the whole row.
    picture.GetObject().SetActive(false);
    // One child is still left on the right, so that side stays and also gets the space that the
    // spacing took.
    first.GetObject().SetActive(false);
    Play(1);
    EXPECT_EQ(left.GetWidth(), 0);
    EXPECT_EQ(right.GetWidth(), 1000);
}

TEST_F(LayoutsTest, AFinishedLayoutStays) {
    Rectangle& box = AddBox(Root(), {}, {100, 100});
    auto& group = box.GetObject().Add<Engine::VerticalLayoutGroup>();
    Rectangle& child = AddBox(box.GetObject(), {}, {10, 10});
    auto& childGroup = child.GetObject().Add<Engine::VerticalLayoutGroup>();
    box.GetObject().Add<Layouts::LayoutFinalizer>();
    Play(1);
    // The finalizer disables the group on its own object and leaves the child's group running.
    EXPECT_FALSE(group.IsEnabled());
    EXPECT_TRUE(childGroup.IsEnabled());
    Vector2 place = child.GetTransform().GetLocalPosition().XY();
    // A new first child would push the other one away if the group were still at work.
    AddBox(box.GetObject(), {}, {10, 10}).GetObject().SetSiblingIndex(0);
    Play(1);
    EXPECT_EQ(child.GetTransform().GetLocalPosition().XY(), place);
}

TEST_F(LayoutsTest, GraphicsFadeFromWhereTheyAre) {
    auto& image = AddImage(Root(), {}, {10, 10}, Engine::Red);
    auto& fader = Root().Add<Utilities::GraphicFader>();
    // Both fields are set before the first frame, as the fader applies the starting state when it
    // wakes.
    SetField(fader, "_targetGraphics", std::vector{Ref<Engine::CanvasGraphic>(image)});
    SetField(fader, "_isVisibleOnAwake", false);
    Play(1);
    EXPECT_EQ(fader.GetAlpha(), 0);
    EXPECT_FALSE(image.IsRaycastTarget());
    fader.FadeIn();
    Play(8);
    float halfway = fader.GetAlpha();
    EXPECT_GT(halfway, 0);
    // The fade is turned round halfway. It has to go on from the present alpha, as starting again
    // from 1 would make the picture flash.
    fader.FadeOut();
    Play(2);
    EXPECT_LE(fader.GetAlpha(), halfway);
    // A graphic that is fading out takes no more touches, even before it has vanished.
    EXPECT_FALSE(image.IsRaycastTarget());
    fader.FadeIn();
    Play(20);
    EXPECT_EQ(fader.GetAlpha(), 1);
    EXPECT_TRUE(image.IsRaycastTarget());
}

}  // namespace Vexly::UI
