#pragma once

#include <algorithm>
#include <cmath>
#include <functional>

#include "engine/drawing/MeshRenderer.h"
#include "toolkit/painting/TouchableCanvas.h"
#include "toolkit/touch/TouchFixture.h"

namespace Vexly::Gameplay::Drawing {

/// A round, soft brush as a crayon has it; without softness it covers everything under it.
inline std::shared_ptr<Engine::Texture> MakeBrush(int size = 64, bool isSoft = true) {
    auto brush = std::make_shared<Engine::Texture>(size, size);
    float middle = static_cast<float>(size - 1) / 2;
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            float distance =
                std::hypot(static_cast<float>(x) - middle, static_cast<float>(y) - middle) / middle;
            float pressure = isSoft ? std::min((1 - distance) * 3, 0.75f) : 1.0f;
            brush->SetPixel(x, y, Engine::Color32(Engine::Color{1, 1, 1, distance > 1 ? 0 : pressure}));
        }
    }
    return brush;
}

/// The world's units are the screen's pixels and the canvases' texels, all with the same middle.
class PaintingTest : public TouchInput::TouchWorldTest {
protected:
    PaintingTest() { CanvasCamera::AddShaders(); }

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
