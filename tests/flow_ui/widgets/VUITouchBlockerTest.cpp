/*
 * Checks that a touch blocker's collider takes on the size that layout gives its rectangle.
 */
#include "flow_ui/widgets/VUITouchBlocker.h"

#include "engine/physics/BoxCollider.h"
#include "flow_ui/widgets/WidgetFixture.h"

namespace Vexly::UI {
namespace {

TEST_F(WidgetTest, ATouchBlockerIsAsLargeAsTheLayoutMakesIt) {
    Engine::Rectangle& screen = AddBox(Root(), {}, {10, 10});
    Engine::Rectangle& backdrop = AddBox(screen.GetObject(), {}, {0, 10});
    backdrop.SetAnchors({0, 0}, {1, 1});
    auto& collider = backdrop.GetObject().Add<Engine::BoxCollider>();
    backdrop.GetObject().Add<VUITouchBlocker>();
    // Resized only after the blocker was added. The backdrop is anchored to all corners and grows
    // along, and the collider has to follow.
    screen.SetSize({40, 20});
    Play(1);
    EXPECT_EQ(collider.GetSize(), Engine::Vector3(backdrop.GetSize()));
    EXPECT_GE(collider.GetSize().x, 30);
}

}  // namespace
}  // namespace Vexly::UI
