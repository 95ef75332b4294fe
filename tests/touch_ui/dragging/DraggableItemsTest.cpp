/*
 * Pulls items out of a scrolling list with a finger and checks what stays behind, what moves and
 * what is told. The fixture builds a tray of 20 items, whose manager is chosen by a line of
 * settings, and each touch step goes through that tray. Pressing, moving and releasing drive the
 * tests, while Told collects the events as text and is emptied by Take, so tests call Take first
 * where earlier events don't matter. The last tests leave the tray aside and work on a lone
 * container and on a dropped item.
 */
#include "touch_ui/dragging/DraggableItemContainerManager.h"
#include "touch_ui/dragging/DroppedItem.h"
#include "touch_ui/scrolling/ScrollItemAssetManager.h"
#include "touch_ui/scrolling/ScrollerFixture.h"

namespace Vexly::UI::Scrollers::Draggable {
namespace {

class DraggableItemsTest : public ScrollerTest {
protected:
    DraggableItemsTest() {
        CreateTray<DraggableScrollDataItem>(20, 700, ListSettings, "DraggableScrollItemController");
    }

    ItemContainer& GetContainer(int item) const { return *Tray->ItemContainers[item]; }

    static constexpr const char* ListSettings = R"("ItemContainersManager": "#Tray/Manager", )";
};

TEST_F(DraggableItemsTest, ComeOutSidewaysAndLeaveACopy) {
    // This reference is to the container itself, not to index 1. Once the drag begins, the tray
    // holds another container at index 1, and the two must be told apart.
    ItemContainer& pulled = GetContainer(1);
    Engine::Ref<Engine::SceneObject> shown = pulled.GetItem();
    Told->Take();
    Press(1, {-100, 0});
    // 29 units sideways are still too few to pull the item out, and 31 are enough.
    Move(1, {-99, 29});
    EXPECT_EQ(&GetContainer(1), &pulled);
    Move(1, {-99, 31});
    ASSERT_NE(&GetContainer(1), &pulled);
    EXPECT_EQ(GetContainer(1).GetItem(), shown.Get()) << "What the item refers to stays in the list";
    // The smaller z puts the pulled container in front of the list.
    EXPECT_LT(pulled.GetTransform().GetPosition().z, GetContainer(1).GetTransform().GetPosition().z);
    Move(1, {50, 200});
    EXPECT_LT(Engine::Distance(pulled.GetTransform().GetPosition().XY(), {50, 200}), 0.01f);
    EXPECT_FLOAT_EQ(PlaceOf(1), -100);
    EXPECT_EQ(Told->Take(), "begin 1, drag 1, drag 1");
    Engine::Ref<ItemContainer> gone = pulled;
    Release(1, {50, 200});
    EXPECT_EQ(Told->Take(), "drop 1");
    EXPECT_FALSE(gone);

    Press(1, {-100, 0});
    Release(1, {-100, 0});
    EXPECT_EQ(Told->Take(), "begin 1, tap 1") << "The copy is an item like any other";
}

TEST_F(DraggableItemsTest, AScrollPullsNothingOut) {
    // The first 50 units run along the list and make this touch a scroll. The 60 sideways units
    // that follow would otherwise be enough for a drag.
    Press(1, {100, 0});
    Move(1, {50, 0});
    Told->Take();
    Move(1, {50, 60});
    Release(1, {50, 60});
    EXPECT_EQ(Told->Take().find("drag"), std::string::npos);
}

TEST_F(DraggableItemsTest, ADragThatIsTakenAwayDropsNothing) {
    Press(1, {-100, 0});
    Move(1, {-100, 50});
    Told->Take();
    // Index 1 of the tray already holds the replacement, so the pulled container is looked up
    // among the children of the manager.
    Engine::Ref<ItemContainer> pulled =
        Tray->GetObject().FindChild("Manager")->GetChildren()[1]->Get<ItemContainer>();
    Engine::Input::CancelTouches();
    Play(2);
    EXPECT_EQ(Told->Take(), "cancel 1, untouched");
    EXPECT_FALSE(pulled);
}

TEST_F(DraggableItemsTest, AnItemThatGoesUnderTheFingerLeavesTheListUsable) {
    ItemContainer& pulled = GetContainer(1);
    Press(1, {-100, 0});
    Move(1, {-100, 50});
    // The container is destroyed in the middle of the drag, and the finger lifts only afterwards.
    // The next press must still scroll the list.
    Engine::Destroy(pulled.GetObject());
    Play(1);
    Release(1, {-100, 50});
    float before = PlaceOf(1);
    Press(1, {-100, 0});
    Move(1, {-120, 0});
    Move(1, {-200, 0});
    EXPECT_LT(PlaceOf(1), before);
}

TEST_F(DraggableItemsTest, AnItemThatIsAnimatedWhenTheFingerLiftsTakesTheNextOne) {
    Press(1, {-100, 0});
    // The animation covers just the release. The touch must end there all the same, or the next
    // press could not begin and tap item 1.
    GetContainer(1).IsAnimating = true;
    Release(1, {-100, 0});
    GetContainer(1).IsAnimating = false;
    Told->Take();
    Press(1, {-100, 0});
    Release(1, {-100, 0});
    EXPECT_EQ(Told->Take(), "begin 1, tap 1");
}

TEST_F(DraggableItemsTest, ANewItemHasNoDragToCancel) {
    auto& container = Engine::SceneObject::Create("New").Add<DraggableItemContainer>();
    container.CancelDragging();
    EXPECT_FALSE(container.IsDragging());
}

TEST_F(DraggableItemsTest, ADroppedItemCanBeMoved) {
    auto& dropped = Engine::SceneObject::Create("Dropped").Add<DroppedItem>();
    // Without an asset manager loading fails and logs a problem, but the same object can load once
    // a manager exists.
    EXPECT_FALSE(dropped.LoadDropItem("Ball"));
    EXPECT_TRUE(Logged.HasProblem("A ScrollItemAssetManager must exist"));

    class Balls : public ScrollItemAssetManager {
        Engine::SceneObject* LoadDropItem(const std::string& itemId) override {
            if (itemId != "Ball") return nullptr;
            Engine::SceneObject& ball = Engine::SceneObject::Create(itemId);
            ball.Add<Engine::CircleCollider2D>().SetRadius(50);
            return &ball;
        }
    };
    Engine::SceneObject::Create("Balls").Add<Balls>();
    ASSERT_TRUE(dropped.LoadDropItem("Ball"));
    dropped.GetTransform().SetPosition({0, 250});
    Play(1);
    // The press is about 60 units from the centre, outside the circle of radius 50 but inside the
    // square around it, and the item must still follow by 10 units.
    Press(1, {45, 290});
    Move(1, {55, 290});
    EXPECT_LT(Engine::Distance(dropped.GetTransform().GetPosition(), {10, 250}), 0.01f);
    Release(1, {55, 290});

    Engine::Ref<DroppedItem> unknown = Engine::SceneObject::Create("Dropped").Add<DroppedItem>();
    EXPECT_FALSE(unknown->LoadDropItem("Nobody"));
    Play(1);
    // An item that could not be loaded removes itself by the next frame, hence the Ref.
    EXPECT_FALSE(unknown);
}

}  // namespace
}  // namespace Vexly::UI::Scrollers::Draggable
