/*
 * Measures a frame in which a list of 1000 rows moves while few of them are in view, beside a
 * reference that draws just those few by hand. The gap between the times is what objects, cameras
 * and the many rows out of view cost. Both wait with glFinish, so the drawing itself is counted
 * and not only the handing over of commands.
 */
#include <benchmark/benchmark.h>

#include "engine/drawing/Camera.h"
#include "engine/drawing/CameraDrawing.h"
#include "engine/drawing/Display.h"
#include "engine/drawing/Gl.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/objects/Lifecycle.h"
#include "engine/objects/Scene.h"

namespace Engine {
namespace {

constexpr int Rows = 1000;
constexpr int RowsInView = 8;
constexpr Vector3 RowSize{600, 90, 1};
constexpr float RowDistance = 96;

std::shared_ptr<Material> MakeMaterial() {
    return std::make_shared<Material>(Shader::Find("Sprites/Blend Alpha"));
}

/// A finger moves a long list, of which a few rows are in view.
void MovingList(benchmark::State& state) {
    Display::Open({.title = "Benchmark", .isHeadless = true});
    SceneObject::Create("Camera").Add<Camera>().GetTransform().SetLocalPosition({0, 0, -10});
    SceneObject& list = SceneObject::Create("List");
    auto material = MakeMaterial();
    for (int i = 0; i < Rows; ++i) {
        // The rows are children of the list, so one change to its position moves them all.
        SceneObject& row = SceneObject::Create("Row", &list);
        row.GetTransform().SetLocalPosition({0, static_cast<float>(-i) * RowDistance, 0});
        row.GetTransform().SetLocalScale(RowSize);
        row.Add<MeshFilter>().SetSharedMesh(Mesh::Quad());
        row.Add<MeshRenderer>().SetSharedMaterial(material);
    }
    float place = 0;
    for (auto _ : state) {
        // The list has to move in each round, because a still scene isn't drawn again.
        list.GetTransform().SetLocalPosition({0, place += 3, 0});
        DrawCameras();
        glFinish();
    }
    // The objects would otherwise still be there when this function or another benchmark runs
    // next.
    Lifecycle::DestroyEverything();
}

/// The rows in view, drawn by hand.
void MovingListReference(benchmark::State& state) {
    Display::Open({.title = "Benchmark", .isHeadless = true});
    RenderTexture& screen = Display::GetScreen();
    auto material = MakeMaterial();
    for (auto _ : state) {
        screen.Clear(Color::Black);
        RenderTexture::Use use(screen);
        for (int i = 0; i < RowsInView; ++i) {
            // Heights go from 1 at the upper edge down by a quarter per row, 96 / 384. Row 7
            // stands at -0.75, so eight rows fill the range from 1 to -1 that OpenGL shows.
            float height = 1 - static_cast<float>(i) * RowDistance / 384;
            Matrix world = Matrix::FromPlacement({0, height, 0}, {}, {RowSize.x / 512, RowSize.y / 384, 1});
            if (Shader::Bind(*material, {.world = world})) Mesh::Quad()->Draw();
        }
        glFinish();
    }
}

BENCHMARK(MovingList)->Unit(benchmark::kMicrosecond);
BENCHMARK(MovingListReference)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
