/*
 * Builds a colouring game from JSON documents and lets a test paint it with a simulated finger.
 * The constructor writes what the animals share: configuration, pictures, materials, canvas quad
 * and sprite atlas. CreateAnimal writes the animal and its canvas constructor, instantiates both
 * and gives the canvases a brush. TakeCrayon and Draw then act on those canvases, and IsPainted
 * and FillOf read the outcome from their textures. The helpers that go through Constructor need a
 * game set up first.
 */
#pragma once

#include <fmt/format.h>

#include "core/configurations/ConfigurationManager.h"
#include "engine/physics/Collider2D.h"
#include "minigames/coloring/ColoringTouchController.h"
#include "minigames/common/MinigameFixture.h"
#include "toolkit/painting/Brush.h"

namespace Vexly::Gameplay {

/// An animal to colour, of squares with 60 units that begin at the origin and stand in a row. Each is a group
/// of its own, nearer than the one before.
class ColoringTest : public MinigameTest {
protected:
    ColoringTest() {
        Write("Configs/Configurations.json", R"({"ColoringCanvasCompletionRatio": 2})");
        // The document has to be on disk before the manager reads it.
        Configurations::ConfigurationManager::GetInstance().LoadConfiguration();
        Engine::Image square(60, 60);
        // With all bytes at 255 the square is white and opaque from edge to edge.
        std::ranges::fill(square.bytes, 255);
        for (const char* picture : {"Square.png", "Textures/Minigames/Coloring/Animals/Lion/Masks/Part.png"})
            Write(picture, std::string(Engine::ByteView(EncodePng(square)).AsText()));
        Write("Page.json", R"({"shader": "Sprites/Blend Alpha", "_MainTex": "Square"})");
        Write("Paper.json", R"({"shader": "Vexly/Drawing Canvases/Masked"})");
        Write("Prefabs/Minigames/Coloring/ColoringCanvasQuad.json",
              R"({"name": "Quad", "components": [{"type": "MeshFilter", "mesh": "Quad"},
                  {"type": "MeshRenderer", "material": "Paper"}]})");
        // The corners lie 30 units to each side of a part's own position, so a part at x = 70
        // covers 40 to 100.
        Write("Atlas.json", R"({"name": "Atlas", "components": [{"type": "VexlySpriteAtlasData",
            "_sprites": ["Part"], "_resolutions": [{"_scale": 1, "_sprites": [{"Name": "Part",
                "Vertices": [[-30, -30], [30, -30], [-30, 30], [30, 30]], "Material": "Page"}]}]}]})");
    }

    // With the default distance, parts stand at x = 0, 70, 140 and leave gaps of 10 units. A
    // distance below 60 makes neighbours overlap. Depth runs -1, -2, -3.
    void WriteAnimal(const std::string& file, int parts, int distance = 70) {
        std::string names, groups, children;
        for (int i = 0; i < parts; ++i) {
            // The separator goes before each entry but the first, since JSON allows no trailing
            // comma.
            const char* comma = i ? ", " : "";
            names += fmt::format("{}\"P{}\"", comma, i);
            groups += fmt::format("{}{{\"m_CanvasIds\": [\"P{}\"]}}", comma, i);
            children += fmt::format(R"({}{{"name": "P{}", "transform": {{"position": [{}, 0, {}]}},
                "components": [{{"type": "VexlySprite", "_atlasData": "Atlas", "_currentSprite": "Part"}}]}})",
                                    comma, i, distance * i, -1 - i);
        }
        // Doubled braces come out of the formatter as single ones; the lone pairs are the places
        // for the three lists.
        Write(file, fmt::format(R"({{"name": "Lion", "components": [{{"type": "ColoringAnimal",
            "m_Type": "LION", "m_CanvasTargets": [{}], "m_CanvasGroups": [{}]}}], "children": [{}]}})",
                                names, groups, children));
    }
    void CreateAnimal(int parts, int distance = 70) {
        WriteAnimal("Lion.json", parts, distance);
        Write("Constructor.json", R"({"name": "Constructor", "components": [
            {"type": "ColoringCanvasConstructor"}, {"type": "BoxCollider2D", "size": [1000, 700]},
            {"type": "ColoringTouchController", "m_ColoringCanvasConstructor": "#Constructor"}]})");
        Constructor = Instantiate(*Engine::Resources::Load<ColoringCanvasConstructor>("Constructor"));
        Constructor->Initialize(Instantiate(*Engine::Resources::Load<ColoringAnimal>("Lion")));
        // The canvases are fetched after Initialize has been given the animal they belong to.
        for (const auto& canvas : Constructor->GetCanvases())
            canvas->SetBrushTexture(Drawing::MakeBrush(16, false));
        Play(2);
    }
    // The colour goes to all canvases, so it doesn't matter which part the next stroke meets.
    void TakeCrayon(const std::string& color) {
        for (const auto& canvas : Constructor->GetCanvases()) canvas->PointID = color;
    }
    // Tests speak in world units, but the input expects screen positions.
    static Engine::Vector2 OnScreen(Engine::Vector2 place) {
        return Cameras::CameraManager::GetInstance().GetMainCamera()->WorldToScreen(place).XY();
    }
    /// From place to place in the world, a frame for each.
    static void Draw(std::initializer_list<Engine::Vector2> way) {
        // The finger comes down where the first move goes too, so a way of three places takes four
        // frames: one for each place and one after the release. The way must not be empty.
        Engine::Input::Press(0, OnScreen(*way.begin()));
        for (Engine::Vector2 place : way) {
            Engine::Input::Move(0, OnScreen(place));
            Play(1);
        }
        Engine::Input::Release(0, OnScreen(*std::prev(way.end())));
        Play(1);
    }
    ColoringCanvasGroup& Group(std::size_t i) { return *Constructor->GetGroupedCanvas()[i]; }
    // A single pixel with some opacity is enough, so this tells whether a stroke touched the part,
    // not how much it covered.
    bool IsPainted(std::size_t part) {
        auto pixels = Constructor->GetCanvases()[part]->GetCanvasTexture()->GetPixels();
        return std::ranges::any_of(pixels, [](Engine::Color32 pixel) { return pixel.a > 0; });
    }
    // The corner pixel stands for the whole fill.
    Engine::Color32 FillOf(std::size_t part) {
        return Constructor->GetCanvases()[part]->AutofillRenderer->GetMaterial()->GetMainTexture()->GetPixel(
            0, 0);
    }

    Engine::Ref<ColoringCanvasConstructor> Constructor;
};

}  // namespace Vexly::Gameplay
