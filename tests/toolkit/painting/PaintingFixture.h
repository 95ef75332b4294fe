/*
 * Gives the painting tests a world in which canvases can be created at any size and their texels
 * inspected. CreateCanvas assembles an object with collider, mesh, renderer and canvas and
 * activates it at the end; IsPainted and CountPainted then look at the alpha of its texture. The
 * shaders are added in the constructor, before a test can create its first canvas.
 */
#pragma once

#include <algorithm>
#include <functional>

#include "engine/drawing/MeshRenderer.h"
#include "toolkit/painting/Brush.h"
#include "toolkit/painting/TouchableCanvas.h"
#include "toolkit/touch/TouchFixture.h"

namespace Vexly::Gameplay::Drawing {

/// The world's units are the screen's pixels and the canvases' texels, all with the same middle.
class PaintingTest : public TouchInput::TouchWorldTest {
protected:
    PaintingTest() { CanvasCamera::AddShaders(); }

    // The object is inactive while it is put together, so the canvas starts with its renderer,
    // size and brush in place. The scale equals the size in texels, which makes one texel one unit
    // wide. The default brush is hard and 16 texels wide, so tests can tell exactly where paint
    // ends.
    template <class T>
    T& CreateCanvas(int size = 256, const std::function<void(T&)>& prepare = {}) {
        Engine::SceneObject& object = Engine::SceneObject::Create("Canvas");
        object.SetActive(false);
        object.GetTransform().SetLocalScale({static_cast<float>(size), static_cast<float>(size), 1});
        object.Add<Engine::BoxCollider2D>();
        object.Add<Engine::MeshFilter>().SetSharedMesh(Engine::Mesh::Quad());
        auto& renderer = object.Add<Engine::MeshRenderer>();
        renderer.SetSharedMaterial(
            std::make_shared<Engine::Material>(Engine::Shader::Find("Sprites/Premultiplied Alpha")));
        T& canvas = object.Add<T>();
        canvas.Renderer = renderer;
        canvas.CanvasSize = size;
        canvas.SetCanvasColor(Engine::Color::Clear);
        canvas.SetBrushTexture(MakeBrush(16, false));
        // Runs last before activation: it can replace the defaults above and set what the canvas
        // needs from its start.
        if (prepare) prepare(canvas);
        object.SetActive(true);
        return canvas;
    }

    /// Counted from the middle of the canvas, as the fixture's fingers are.
    static bool IsPainted(const Canvas& canvas, Engine::Vector2 place) {
        const Engine::Texture& texture = *canvas.GetCanvasTexture();
        return texture
                   .GetPixel(texture.GetWidth() / 2 + static_cast<int>(place.x),
                             texture.GetHeight() / 2 + static_cast<int>(place.y))
                   .a > 0;
    }
    static long CountPainted(const Canvas& canvas) {
        return std::ranges::count_if(canvas.GetCanvasTexture()->GetPixels(),
                                     [](Engine::Color32 pixel) { return pixel.a > 0; });
    }
};

}  // namespace Vexly::Gameplay::Drawing
