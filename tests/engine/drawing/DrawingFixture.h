/*
 * Gives drawing tests a small headless screen and the helpers to fill it and read it back. A test
 * adds a camera and squares, lets frames pass and compares single pixels with plain colours. As
 * one unit is one pixel, the expected places can be worked out by hand.
 */
#pragma once

#include "engine/Fixture.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Display.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/MeshRenderer.h"

namespace Engine {

constexpr Color32 Red{255, 0, 0};
constexpr Color32 Green{0, 255, 0};
constexpr Color32 Blue{0, 0, 255};
constexpr Color32 Black{0, 0, 0};

/// A world on a screen of 64 x 64 pixels.
class DrawingTest : public WorldTest {
protected:
    void SetUp() override {
        Display::Open({.title = "Test", .width = 64, .height = 64, .isHeadless = true});
        RegisterDrawing();
    }

    /// Sees one unit as one pixel, with the origin in the middle of the screen.
    static Camera& AddCamera(std::string name = "Camera") {
        Camera& camera = SceneObject::Create(std::move(name)).Add<Camera>();
        // The size is half the height of the view: 32 up and 32 down make 64 pixels. World (0, 0)
        // is the lower left corner of pixel (32, 32).
        camera.SetOrthographicSize(32);
        camera.GetTransform().SetLocalPosition({0, 0, -10});
        return camera;
    }
    static MeshRenderer& AddSquare(Vector3 position, float size, Color32 color,
                                   std::string_view shader = "Vexly/Unlit Transparent") {
        SceneObject& square = SceneObject::Create("Square");
        square.GetTransform().SetLocalPosition(position);
        square.GetTransform().SetLocalScale({size, size, 1});
        square.Add<MeshFilter>().SetSharedMesh(Mesh::Quad());
        MeshRenderer& renderer = square.Add<MeshRenderer>();
        // A new material for each square lets a test change one without recolouring the others.
        auto material = std::make_shared<Material>(Shader::Find(shader));
        material->SetColor(Color(color));
        renderer.SetSharedMaterial(material);
        return renderer;
    }
    static Color32 ScreenAt(int x, int y) { return Display::GetScreen().GetPixel(x, y); }
};

}  // namespace Engine
