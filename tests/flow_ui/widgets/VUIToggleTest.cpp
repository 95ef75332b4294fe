/*
 * Taps toggles or sets them from code and checks their state, colours, group and the movement of a
 * switch. Toggle buttons are made by the widget fixture, which also writes down their events,
 * while the switch comes from a prefab and is followed frame by frame.
 */
#include "flow_ui/widgets/VUIToggleButton.h"
#include "flow_ui/widgets/VUIToggleGroup.h"
#include "flow_ui/widgets/VUIToggleSwitch.h"
#include "flow_ui/widgets/WidgetFixture.h"

namespace Vexly::UI {

using Engine::Color;

class VUIToggleTest : public WidgetTest {};

TEST_F(VUIToggleTest, ATapFlipsItAndReleasesItOnce) {
    auto& toggle = AddControl<VUIToggleButton>();
    int changes = 0;
    toggle.ValueChanged.Add([&](bool) { ++changes; });
    Tap();
    EXPECT_EQ(TakeHeard(), "PR");
    EXPECT_TRUE(toggle.IsOn());
    toggle.SetInteractable(false);
    Tap();
    EXPECT_EQ(TakeHeard(), "");
    // Code may change a toggle that users can't, and the listeners hear of it: one change from the
    // first tap, one from here.
    toggle.SetOn(false);
    EXPECT_EQ(changes, 2);
}

TEST_F(VUIToggleTest, AButtonThatIsOnLooksPressed) {
    auto& toggle = AddControl<VUIToggleButton>();
    auto& style = Engine::CreateAsset<Styles::VUIStyleResource>();
    style.ToggleButtonColors = {{0, 1, 0, 1}, {1, 1, 0, 1}, {0, 0, 1, 1}, {}, 1, 0};
    toggle.SetStyle(&style);
    auto tint = [&] { return toggle.GetTargetGraphic()->GetCrossFadeTint(); };
    EXPECT_EQ(tint(), style.ToggleButtonColors.Normal);
    Tap();
    EXPECT_EQ(tint(), style.ToggleButtonColors.Pressed);
    Tap();
    EXPECT_EQ(tint(), style.ToggleButtonColors.Normal);
    PressAt({});
    // Sliding off the toggle, which ends at 10, takes the pressed look away while the pointer is
    // still down.
    MoveTo({20, 0});
    EXPECT_EQ(tint(), style.ToggleButtonColors.Normal);
    ReleaseAt({20, 0});
}

TEST_F(VUIToggleTest, TheGroupTellsWhichOneIsOn) {
    auto& group = Root().Add<VUIToggleGroup>();
    std::vector<Engine::CanvasToggle*> told;
    group.ActiveToggleChanged.Add([&](Engine::CanvasToggle* toggle) { told.push_back(toggle); });
    auto& first = AddControl<VUIToggleButton>({-20, 0});
    auto& second = AddControl<VUIToggleButton>({20, 0});
    for (auto* toggle : {&first, &second}) {
        toggle->SetGroup(&group);
        group.AddToggle(toggle);
        // Added twice on purpose. One RemoveToggle must be enough to end all reports about it.
        group.AddToggle(toggle);
    }
    first.SetOn(true);
    Tap({20, 0});
    group.RemoveToggle(&second);
    second.SetGroup(nullptr);
    // The group has let go of this toggle, so turning it off adds nothing and the last one told is
    // still second.
    second.SetOn(false);
    EXPECT_EQ(told.back(), &second);
    EXPECT_EQ(told.front(), &first);
    EXPECT_FALSE(first.IsOn());
}

TEST_F(VUIToggleTest, ASwitchSlidesWhenItIsUsed) {
    Engine::Resources::SetRoot("content");
    // The prefab names its components by type, so these have to be registered before it is loaded.
    Engine::Types::Register<VUIImage, VUIToggleSwitch>();
    Engine::SceneObject& object =
        Engine::Instantiate(*Engine::Resources::LoadTemplate("Prefabs/Canvas/ToggleSwitch"));
    object.SetParent(&Root(), Engine::KeepPlace::Local);
    auto& toggle = *object.Get<VUIToggleSwitch>();
    Play(2);
    auto knob = [&] { return object.FindChild("Knob")->GetTransform().GetLocalPosition().x; };
    EXPECT_EQ(knob(), -34);
    toggle.SetOn(true);
    // The knob travels from -34 to 34. After 6 frames it is within 10 of the middle, and after 16
    // it has arrived exactly.
    Play(6);
    EXPECT_NEAR(knob(), 0, 10);
    Play(10);
    EXPECT_EQ(knob(), 34);
}

}  // namespace Vexly::UI
