/*
 * Presses a button that has a scale and offset effect on its child, and follows the child's
 * transform from rest to pressed and back.
 */
#include "touch_ui/buttons/UIButtonEffect.h"

#include "touch_ui/TouchUiFixture.h"

namespace Vexly::UI::Components {
namespace {

using UIButtonEffectTest = TouchUiTest;

TEST_F(UIButtonEffectTest, LastsAsLongAsThePress) {
    Engine::SceneObject& soft = Load(R"({"name": "Soft", "components": [
        {"type": "BoxCollider2D", "size": [100, 100]}, {"type": "UIButton"},
        {"type": "UIButtonScaleAndOffsetEffect", "SceneNodeToEffect": "#Soft/Face", "_useScaleByFactor": true,
         "_scaleByFactor": 0.9, "_offset": [0, -5, 0], "_setupTiming": "OneFrameLater"}],
        "children": [{"name": "Face", "transform": {"scale": [2, 2, 2]}}]})");
    Engine::Transform& face = soft.FindChild("Face")->GetTransform();
    Play(1);
    face.SetLocalPosition({0, 30, 0});
    // This early press must leave no trace in the numbers below, which still start from a scale of
    // 2 and a height of 30.
    soft.Get<UIButton>()->OnButtonDown();
    Play(2);
    Press(1, {0, 0});
    Move(1, {5, 0});
    // 2 * 0.9 = 1.8 and 30 - 5 = 25; the move inside the button doesn't apply the effect a second
    // time.
    EXPECT_EQ(face.GetLocalScale(), Engine::Vector3(1.8f, 1.8f, 1.8f));
    EXPECT_EQ(face.GetLocalPosition(), Engine::Vector3(0, 25, 0));
    Release(1, {5, 0});
    EXPECT_EQ(face.GetLocalScale(), Engine::Vector3(2, 2, 2));
    EXPECT_EQ(face.GetLocalPosition(), Engine::Vector3(0, 30, 0));
}

}  // namespace
}  // namespace Vexly::UI::Components
