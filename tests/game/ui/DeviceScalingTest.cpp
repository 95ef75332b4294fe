/*
 * Loads small scenes from JSON and checks the scale and position that components give their
 * objects when they adapt to the screen or scroll across it. The screen is described by the static
 * `Engine::Screen::Dpi`, by the cameras' aspect and by a display held for the length of a test.
 * What is read at loading has to be set before `Load`; the aspect and the scrolling are checked
 * after `Play` has run some frames.
 */
#include "game/ui/DeviceScaling.h"

#include "core/services/DeviceWith.h"
#include "game/Game.h"
#include "touch_ui/TouchUiFixture.h"
#include "video_device/hardware/GenericDisplay.h"

namespace Vexly::Gameplay {
namespace {

using Engine::Vector3;

class DeviceScalingTest : public UI::Components::TouchUiTest {
protected:
    DeviceScalingTest() { RegisterGameTypes(); }
    // The value is static and outlives the test, so it is put back for whichever test comes next.
    ~DeviceScalingTest() override { Engine::Screen::Dpi = 160; }

    Hardware::DeviceWith<Hardware::IDisplay> Device{std::make_shared<Hardware::GenericDisplay>()};
};

TEST_F(DeviceScalingTest, TabletsShrinkAnObjectTowardsItsCorner) {
    const std::string content = R"({"name": "Sign", "transform": {"position": [10, 20, 0]}, "components": [
        {"type": "MeshFilter", "mesh": "Quad"}, {"type": "MeshRenderer"},
        {"type": "ScaleToDeviceType", "m_AnchorPosition": "TopLeft", "m_TabletScale": 0.5}]})";
    Engine::Screen::Dpi = 1280 / 6.0f;
    Engine::Transform& phone = Load(content).GetTransform();
    EXPECT_EQ(phone.GetLocalScale(), Vector3(1, 1, 1));
    EXPECT_EQ(phone.GetLocalPosition(), Vector3(10, 20, 0));
    Engine::Screen::Dpi = 160;
    Engine::Transform& tablet = Load(content).GetTransform();
    // The quad reaches half a unit from its centre, so its upper left corner is at (9.5, 20.5). At
    // half the size the centre lies 0.25 from that corner, at (9.75, 20.25), and the corner hasn't
    // moved.
    EXPECT_EQ(tablet.GetLocalScale(), Vector3(0.5f, 0.5f, 0.5f));
    EXPECT_EQ(tablet.GetLocalPosition(), Vector3(9.75f, 20.25f, 0));
}

TEST_F(DeviceScalingTest, TheLastRowOfTheCamerasShapeCounts) {
    Camera->SetAspect(1.7775f);
    Engine::Transform& sky =
        Load(R"({"name": "Sky", "components": [{"type": "ScaleToAspectRatio", "m_Camera": "#Sky/Eye",
        "m_ScaleInfo": [{"ScreenSize": [16, 9], "ScaleX": 5}, {"ScreenSize": [1920, 1080], "ScaleX": 2, "ScaleY": 3,
                         "PositionOffset": [1, 2, 3]}, {"ScreenSize": [4, 3], "ScaleX": 7}]}],
        "children": [{"name": "Eye", "components": [{"type": "Camera"}]}]})")
            .GetTransform();
    sky.GetObject().FindChild("Eye")->Get<Engine::Camera>()->SetAspect(1.7775f);
    Play(1);
    // 16:9 and 1920:1080 both come to 1.7778, close enough to 1.7775, and 4:3 doesn't. The later
    // of the two fitting rows wins, so ScaleX is 2 and not 5; z keeps its 1.
    EXPECT_EQ(sky.GetLocalScale(), Vector3(2, 3, 1));
    EXPECT_EQ(sky.GetLocalPosition(), Vector3(1, 2, 3));
}

TEST_F(DeviceScalingTest, SomeKindsOfDevicesHaveAScaleOfTheirOwn) {
    // The test's device counts as a handheld. A list that names another kind leaves the scale at
    // 1.
    for (auto [kind, scale] : {std::pair{"Handheld", 2.0f}, {"Desktop", 1.0f}}) {
        Engine::SceneObject& object = Load(R"({"name": "Hub", "components": [
            {"type": "ScaleToDevice", "m_ScaleRatio": 2, "m_DeviceTypes": [")" +
                                           std::string(kind) + R"("]}]})");
        EXPECT_EQ(object.GetTransform().GetLocalScale(), Vector3(scale, scale, scale)) << kind;
    }
}

TEST_F(DeviceScalingTest, BackgroundsPassByAgainAndAgain) {
    Engine::SceneObject& sky =
        Load(R"({"name": "Sky", "components": [{"type": "ScrollBackground", "m_scrollSpeed": 60,
        "m_Backgrounds": ["#Sky/Cloud"], "m_InitialPosition": "#Sky/Begin", "m_CutoffPosition": "#Sky/End"}],
        "children": [{"name": "Cloud", "transform": {"position": [95.5, 7, 2]}},
                     {"name": "Begin", "transform": {"position": [-100, 0, 0]}},
                     {"name": "End", "transform": {"position": [100, 0, 0]}}]})");
    Play(4);
    // A speed of 60 moves the cloud by one unit a frame: 95.5 becomes 99.5 after four, still short
    // of the end at 100.
    EXPECT_NEAR(sky.FindChild("Cloud")->GetTransform().GetPosition().x, 99.5f, 0.01f);
    Play(1);
    // The fifth step passes 100, so the cloud starts again at exactly -100 without carrying the
    // rest over. Its own y and z stay.
    EXPECT_EQ(sky.FindChild("Cloud")->GetTransform().GetPosition(), Vector3(-100, 7, 2));
}

}  // namespace
}  // namespace Vexly::Gameplay
