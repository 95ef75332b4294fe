/*
 * Paints lines on a canvas without any fingers and reads the texels back. The tests cover what
 * saved pictures depend on: where stamps fall, how colors and erasing combine, and when a fast
 * stroke is rounded into a curve. Whole pictures are compared by HashOf, single places by
 * GetPixel. Coordinates here are texels from the lower left corner, unlike those of the finger
 * tests, which start from the middle.
 */
#include "toolkit/painting/Canvas.h"

#include "toolkit/painting/PaintingFixture.h"

namespace Vexly::Gameplay::Drawing {
namespace {

using Engine::Color;
using Engine::Vector2;
using CanvasTest = PaintingTest;

// FNV-1a with 64 bits over the raw bytes of the picture; the multiplication is meant to wrap
// around. It tells that a texel differs, but not which one.
std::uint64_t HashOf(const Canvas& canvas) {
    std::uint64_t hash = 14695981039346656037u;
    for (std::uint8_t byte : canvas.GetCanvasTexture()->GetImage().bytes)
        hash = (hash ^ byte) * 1099511628211u;
    return hash;
}

/// Fast and slow, curved and straight, over the border and back.
void Scribble(Canvas& canvas) {
    Vector2 last{20, 30};
    for (int i = 1; i < 60; ++i) {
        float pace = i < 30 ? 0.6f : 0.15f;
        // The pace drops at i = 30, so the way falls from 29 * 0.6 = 17.4 back to 30 * 0.15 = 4.5
        // and one long line leads backwards across the picture.
        float way = static_cast<float>(i) * pace;
        // Without sines, whose last digits differ between machines.
        float wave = way - 4 * std::floor(way / 4) - 2;
        // The wave lies between -2 and 2, so y goes from 0 to 260 and can leave the 256 texels at
        // the top. Rounding y down keeps small differences out of it.
        Vector2 next{20 + 8 * way, std::floor(260 * (wave * wave / 4))};
        canvas.RenderSmoothLine(last, next);
        last = next;
    }
}

// Saved pictures and every test of the game rely on it, in every build.
TEST_F(CanvasTest, ARecordedStrokeGivesTheSamePixelsEverywhere) {
    auto& canvas = CreateCanvas<Canvas>();
    canvas.SetBrushTexture(MakeBrush());
    canvas.SetBrushScale(0.7f);
    Scribble(canvas);
    canvas.SetBrushColor({1, 1, 0, 1}, {0, 0.5f, 1, 0.8f}, {0, 0, 0.4f, 1});
    canvas.RenderLine({10, 200}, {240, 40});
    canvas.SwitchBrushMode(BrushMode::Erase);
    canvas.RenderLine({60, 10}, {90, 250});
    // Curves, a brush of three colors and erasing all enter this one number, so a change in any of
    // them that alters a texel shows up here.
    EXPECT_EQ(HashOf(canvas), 12899642938432403040u);
}

TEST_F(CanvasTest, PaceAndRepetitionLeaveNoTrace) {
    auto& canvas = CreateCanvas<Canvas>();
    canvas.SetBrushTexture(MakeBrush());
    canvas.RenderLine({40, 100}, {220, 100});
    std::uint64_t inOneGo = HashOf(canvas);
    // Each piece is as long as the distance between two stamps. It stamps once at its start, and
    // the 60 pieces press the same places as the whole line. Pressing them again must not thicken
    // the soft edge.
    for (float x = 40; x < 220; x += 3) canvas.RenderLine({x, 100}, {x + 3, 100});
    EXPECT_EQ(HashOf(canvas), inOneGo);
    canvas.Clear();
    for (float x = 40; x < 220; x += 3) canvas.RenderLine({x, 100}, {x + 3, 100});
    EXPECT_EQ(HashOf(canvas), inOneGo);
}

TEST_F(CanvasTest, StampsStandAtEqualDistancesAndNoneAtTheEnd) {
    auto& canvas = CreateCanvas<Canvas>();
    canvas.SetBrushTexture(MakeBrush(1, false));
    auto columns = [&] {
        std::vector<int> painted;
        for (int x = 0; x < 256; ++x) {
            if (canvas.GetCanvasTexture()->GetPixel(x, 10).a > 200) painted.push_back(x);
        }
        return painted;
    };
    canvas.RenderLine({10.5f, 10.5f}, {22.5f, 10.5f});
    // Stamps stand 3 texels apart from the start on. The one due at 22 is left to the next piece
    // of the stroke, which begins there; otherwise joints would be stamped twice.
    EXPECT_EQ(columns(), (std::vector{10, 13, 16, 19}));
    canvas.Clear();
    canvas.BrushPixelStep = -1;
    canvas.RenderLine({10.5f, 10.5f}, {13.5f, 10.5f});
    // A negative step acts as a step of one texel.
    EXPECT_EQ(columns(), (std::vector{10, 11, 12}));
}

TEST_F(CanvasTest, ANewColorCoversTheOldOneAndErasingTakesBothAway) {
    auto& canvas = CreateCanvas<Canvas>();
    // A line without length still leaves one dot, although a longer line puts no stamp on its end.
    canvas.RenderLine({50, 50}, {50, 50});
    EXPECT_EQ(canvas.GetCanvasTexture()->GetPixel(50, 50), Engine::Color32(255, 0, 0));
    canvas.SetBrushColor({0, 0, 1, 0.5f});
    canvas.RenderLine({50, 50}, {50, 50});
    // Half of the red remains under the half transparent blue, and the texel stays opaque.
    EXPECT_EQ(canvas.GetCanvasTexture()->GetPixel(50, 50), Engine::Color32(128, 0, 127));
    canvas.SetBrushColor(Color::White);
    canvas.SwitchBrushMode(BrushMode::Erase);
    canvas.RenderLine({50, 50}, {50, 50});
    EXPECT_EQ(CountPainted(canvas), 0);
}

TEST_F(CanvasTest, WhatOthersPutIntoThePictureStaysUnderNewPaint) {
    auto& canvas = CreateCanvas<Canvas>();
    canvas.RenderLine({50, 50}, {50, 50});
    canvas.GetCanvasTexture()->SetPixel(80, 50, {0, 255, 0});
    canvas.GetCanvasTexture()->SetPixel(50, 50, {0, 255, 0});
    // The brush is 16 texels wide and reaches about 67 to 83, which covers x = 80 but not x = 50.
    // There the green has to survive: the canvas must not bring back its own older red.
    canvas.RenderLine({75, 50}, {75, 50});
    EXPECT_EQ(canvas.GetCanvasTexture()->GetPixel(50, 50), Engine::Color32(0, 255, 0));
    EXPECT_EQ(canvas.GetCanvasTexture()->GetPixel(80, 50), Engine::Color32(255, 0, 0));
}

TEST_F(CanvasTest, AFastStrokeBendsOnlyBetweenStraightAndCorner) {
    struct Case {
        const char* what;
        Vector2 end;
        bool isCurve;
    };
    // After a first move of (40, 0) the second ones turn by about 6, 45 and 162 degrees. The slow
    // one turns by 34 degrees, but is only about 7 texels long and so stays straight.
    for (const Case& c : {Case{"nearly straight", {90, 5}, false}, Case{"a bend", {80, 40}, true},
                          Case{"a corner", {10, 10}, false}, Case{"slow", {46, 4}, false}}) {
        auto& canvas = CreateCanvas<Canvas>();
        StrokeDirections directions;
        canvas.RenderSmoothLine({0, 0}, {40, 0}, directions);
        // The directions of the first call are handed on, since a bend can only be judged against
        // the piece before it.
        canvas.RenderSmoothLine({40, 0}, c.end, directions);
        EXPECT_EQ(directions.curveEnd != directions.piece, c.isCurve) << c.what;
    }
}

TEST_F(CanvasTest, ACompanionHasTheSameSizeAndLooksButItsOwnPicture) {
    auto& source = CreateCanvas<Canvas>(128);
    auto& companion = CreateCanvas<Canvas>();
    source.Renderer->GetMaterial()->SetColor({0, 1, 0, 1});
    companion.ApplyCanvasProperties(source);
    EXPECT_EQ(companion.GetCanvasTexture()->GetWidth(), 128);
    EXPECT_EQ(companion.Renderer->GetBounds().Size(), source.Renderer->GetBounds().Size());
    EXPECT_EQ(companion.Renderer->GetMaterial()->GetColor(), Color(0, 1, 0, 1));
    // Painting on the source afterwards shows that the two do not share a texture.
    source.RenderLine({50, 50}, {50, 50});
    EXPECT_EQ(CountPainted(companion), 0);
}

}  // namespace
}  // namespace Vexly::Gameplay::Drawing
