/*
 * Checks how objects are placed and scaled for screens of other shapes and sizes. A fake display
 * stands in for the device and lets tests set its size in inches and its cutout, while the camera
 * and the static screen width are changed directly. Objects are loaded from JSON text, so the
 * components read their settings as they would from content. The numbers start from a view of 1024
 * by 768 units, with edges at 512 and 384 from the middle.
 */
#include "touch_ui/layout/RepositionToResizeCam.h"

#include "core/services/DeviceWith.h"
#include "touch_ui/TouchUiFixture.h"
#include "touch_ui/layout/Scaling.h"

namespace Vexly::UI::Components {
namespace {

using Engine::Vector3;

class Display : public Hardware::IDisplay {
public:
    float GetAspectRatio() const override { return 2; }
    Engine::Vector2 GetResolution() const override { return {2000, 1000}; }
    float GetPhysicalSize() const override { return Inches; }
    float GetDensityDpi() const override { return 160; }
    float GetDensityScale() const override { return 1; }
    Engine::ScreenOrientation GetOrientation() const override {
        return Engine::ScreenOrientation::LandscapeLeft;
    }
    bool IsLandscape() const override { return true; }
    bool IsPortrait() const override { return false; }
    Engine::Rect GetSafeArea() const override { return {}; }
    // The safe area above is empty, so a notch reaches the components only through this list.
    std::vector<Engine::Rect> GetCutouts() const override { return {Cutout}; }

    float Inches = 5;
    Engine::Rect Cutout;
};

class ScreenFittingTest : public TouchUiTest {
protected:
    static Engine::Transform& Make(const std::string& place, const std::string& fields) {
        return Load(R"({"name": "Edge", "transform": {"position": )" + place +
                    R"(}, "components": [{"type": "RepositionToResizeCam")" + fields + "}]}")
            .GetTransform();
    }

    // Kept as the concrete type so that tests can change its fields, and declared before Device,
    // which is built from it.
    std::shared_ptr<Display> Screen = std::make_shared<Display>();
    Hardware::DeviceWith<Hardware::IDisplay> Device{Screen};
};

TEST_F(ScreenFittingTest, ObjectsKeepTheirPlaceOnTheScreen) {
    const std::string absolute = R"(, "UseAbsolutePosition": true)";
    Engine::Transform& scaled = Make("[-400, 100, 7]", "");
    Engine::Transform& left = Make("[-400, 100, 7]", absolute);
    Engine::Transform& right = Make("[0, -300, 0]", absolute + R"(, "RepositionAxis": "XOnly")");
    Play(1);
    // On the screen the places were made for, nothing moves.
    for (auto* object : {&scaled, &left}) EXPECT_EQ(object->GetLocalPosition(), Vector3(-400, 100, 7));
    // The view is now 1200 by 600 units, with edges at 600 and 300.
    Camera->SetAspect(2);
    Camera->SetOrthographicSize(300);
    Play(1);
    // Without absolute positions the place grows with the view: 100 * 600 / 768 = 78.125. The
    // depth of 7 stays.
    EXPECT_EQ(scaled.GetLocalPosition(), Vector3(-400 * 1200 / 1024.0f, 78.125f, 7));
    // Absolute positions keep the distance to the nearer edge. -400 was 112 from the left, so -600
    // + 112 = -488, and 100 was 284 from the top, so 300 - 284 = 16.
    EXPECT_EQ(left.GetLocalPosition(), Vector3(-488, 16, 7));
    // An x of 0 counts as the right side: 600 - 512 = 88. XOnly leaves y alone.
    EXPECT_EQ(right.GetLocalPosition(), Vector3(88, -300, 0));
}

TEST_F(ScreenFittingTest, ObjectsKeepClearOfNotches) {
    // Set before the object is loaded. An object on the left edge then moves inwards by 51.2, to
    // -460.8.
    Screen->Cutout = {0, 0, 51.2f, 0};
    Engine::Transform& left =
        Make("[-512, 0, 0]",
             R"(, "UseAbsolutePosition": true, "RespectSafeArea": true, "RepositionAxis": "XOnly")");
    Play(1);
    EXPECT_NEAR(left.GetLocalPosition().x, -512 + 51.2f, 0.01f);
}

TEST_F(ScreenFittingTest, OnlyAnotherScreenMovesThem) {
    auto& edge = *Make("[-400, 100, 7]", "").GetObject().Get<RepositionToResizeCam>();
    int moves = 0;
    edge.PositionUpdated.Add([&] { ++moves; });
    Play(3);
    EXPECT_EQ(moves, 0);
    // A forced refresh tells its listeners even if the screen is the same.
    edge.ForceRefresh();
    EXPECT_EQ(moves, 1);
}

TEST_F(ScreenFittingTest, SmallDevicesHaveTheirOwnScale) {
    // The first limit above the size decides: 5 is below both 7 and 10 and takes 0.8, 8 takes 0.9,
    // and 12 is above both and keeps 1.
    for (auto [inches, scale] : {std::pair{5.0f, 0.8f}, {8.0f, 0.9f}, {12.0f, 1.0f}}) {
        Screen->Inches = inches;
        Engine::SceneObject& object =
            Load(R"({"name": "Hub", "components": [{"type": "ScaleByDeviceScreenSize",
            "ScreenSizeData": [{"ScreenSizeLowerThan": 7, "ScaleRatio": 0.8},
                               {"ScreenSizeLowerThan": 10, "ScaleRatio": 0.9}]}]})");
        EXPECT_EQ(object.GetTransform().GetLocalScale(), Vector3(scale, scale, 1)) << inches;
    }
}

TEST_F(ScreenFittingTest, AnObjectGrowsWithTheShapeOfTheScreen) {
    // The width counts while the object is loaded. It is static, so it is set back right
    // afterwards for the tests that follow.
    Engine::Screen::Width = 1536;
    Engine::SceneObject& object = Load(
        R"({"name": "Sky", "components": [{"type": "ScaleToResolution", "_anchor": "Bottom", "_scaleType": "HeightOnly"}]})");
    Engine::Screen::Width = 1024;
    EXPECT_EQ(object.GetTransform().GetLocalScale(), Vector3(1, 1.5f, 1));
    // A height of 768 grows by half, or 384. Moving up by half of that, 192, keeps the bottom edge
    // where it was.
    EXPECT_EQ(object.GetTransform().GetLocalPosition(), Vector3(0, 192, 0));
}

}  // namespace
}  // namespace Vexly::UI::Components
