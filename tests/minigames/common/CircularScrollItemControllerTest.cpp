/*
 * Checks a looping tray that bends its list into an arc: where its items stand, and how it spins
 * on after a flick until an item rests in the middle.
 */
#include "minigames/common/CircularScrollItemController.h"

#include "touch_ui/scrolling/ScrollerFixture.h"

namespace Vexly::Gameplay {
namespace {

class CircularScrollItemControllerTest : public UI::Scrollers::ScrollerTest {
protected:
    CircularScrollItemControllerTest() {
        // The type must be known before CreateTray loads a document that names it.
        Engine::Types::Register<CircularScrollItemController>();
        CreateTray(20, 700,
                   R"("IsVertical": true, "IsLoopable": true, "FirstItemAtBegin": false, "SnapItems": true,
            "m_PivotPoint": "#Tray/Pivot", "m_RotateItems": true, "m_DistanceToAngleRatio": 0.6, )",
                   "CircularScrollItemController");
    }

    Engine::Transform& GetShown(int item) const {
        return Tray->GetScrollData()->ComponentList[item]->ToBeDisplayed->GetTransform();
    }
};

TEST_F(CircularScrollItemControllerTest, LaysItsItemsOnAnArc) {
    // 150 units along the list are 90 degrees of an arc with a radius of 200.
    EXPECT_LT(Engine::Distance(GetShown(0).GetPosition(), {0, 0}), 0.01f);
    // 150 units times the ratio of 0.6 are 90 degrees, which lead 200 units to the side and 200
    // down.
    EXPECT_LT(Engine::Distance(GetShown(1).GetPosition(), {200, -200}), 0.01f);
    // In a loop of 20, item 19 is the neighbour before item 0. Its angle of -90 reads as 270.
    EXPECT_NEAR(GetShown(19).GetEuler().z, 270, 0.01f);
}

TEST_F(CircularScrollItemControllerTest, SpinsOnAndComesToRestOnAnItem) {
    Press(1, {0, 0});
    for (float y : {30.0f, 60.0f, 90.0f}) Move(1, {0, y});
    // 30 units a frame at 60 frames a second are 1800 units a second.
    EXPECT_NEAR(Tray->GetCurrentScrollBehaviour()->CurrentVelocity, 1800, 1);
    Release(1, {0, 90});
    Wait();
    EXPECT_NEAR(PlaceOf(Tray->GetSelectedComponentIndex()), 0, 0.01f);
    // Resting on item 0 would mean that the flick had no effect.
    EXPECT_GT(Tray->GetSelectedComponentIndex(), 0);
}

}  // namespace
}  // namespace Vexly::Gameplay
