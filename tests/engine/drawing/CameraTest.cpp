#include "engine/Fixture.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Display.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/MeshRenderer.h"

namespace Engine {
namespace {

class CameraTest : public WorldTest {
protected:
    void SetUp() override {
        Display::Open({.title = "Test", .width = 64, .height = 64, .isHeadless = true});
        RegisterDrawing();
    }
};

TEST_F(CameraTest, ARunningCameraDrawsInEveryFrame) {
    Camera& camera = SceneObject::Create("Camera").Add<Camera>();
    camera.SetOrthographicSize(1);
    camera.SetBackground({0, 0, 1});
    SceneObject& square = SceneObject::Create("Square");
    square.GetTransform().SetLocalPosition({0, 0, 5});
    square.Add<MeshFilter>().SetSharedMesh(Mesh::Quad());
    auto material = std::make_shared<Material>(Shader::Find("Vexly/Unlit Transparent"));
    material->SetColor({1, 0, 0, 1});
    square.Add<MeshRenderer>().SetSharedMaterial(material);
    Play(1);
    EXPECT_EQ(Display::GetScreen().GetPixel(32, 32), Color32(255, 0, 0));
    EXPECT_EQ(Display::GetScreen().GetPixel(10, 32), Color32(0, 0, 255));
    EXPECT_TRUE(Logged.Problems.empty());
}

}  // namespace
}  // namespace Engine
