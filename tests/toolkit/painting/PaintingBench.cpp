/*
 * Measures two costs of painting, each beside a plain loop that does comparable work in memory: a
 * quick stroke of the crayon brush, and the coloring of a whole picture by PaintLayer. The stroke
 * benchmarks open a headless display first, because they include the way to the graphics card. The
 * picture benchmarks open none and share the same stamp and the same ink, so that their times can
 * be compared.
 */
#include <benchmark/benchmark.h>

#include "engine/drawing/Display.h"
#include "engine/drawing/Gl.h"
#include "toolkit/painting/Brush.h"
#include "toolkit/painting/CanvasCamera.h"
#include "toolkit/painting/PaintLayer.h"

namespace Vexly::Gameplay::Drawing {
namespace {

using Engine::Vector2;

// From Start to End it is 212 * 1.414, about 300 texels, so 100 stamps stand 3 texels apart.
constexpr int Stamps = 100;
constexpr Vector2 Start{300, 300};
constexpr Vector2 End{512, 512};

// Lays the brush over the picture: each channel keeps the share of the old value that the brush's
// alpha leaves. Nothing is clipped, so the whole brush must lie within the picture at the given
// place.
void StampPlainly(const Engine::Image& brush, Engine::Image& picture, int left, int bottom) {
    for (int y = 0; y < brush.height; ++y) {
        const std::uint8_t* from = brush.At(0, y);
        std::uint8_t* to = picture.At(left, bottom + y);
        for (int x = 0; x < brush.width; ++x) {
            int rest = 255 - from[4 * x + 3];
            for (int i = 4 * x; i < 4 * x + 4; ++i)
                to[i] = static_cast<std::uint8_t>(from[i] + to[i] * rest / 255);
        }
    }
}

/// What a fast finger costs in one frame: 300 texels with a brush of 64 on a canvas of 1024 x 1024, in the
/// pieces of a curve, until the graphics card can show them. A frame has 16 ms for everything; this may take
/// 0.5.
void CrayonMove(benchmark::State& state) {
    Engine::Display::Open({.title = "Benchmark", .isHeadless = true});
    CanvasCamera::AddShaders();
    CanvasCamera canvas(nullptr);
    canvas.GetBrushMaterial().SetMainTexture(MakeBrush());
    canvas.SetTexture(std::make_shared<Engine::Texture>(1024, 1024));
    canvas.Clear(Engine::Color::White);
    // Binding once before the loop keeps whatever happens only at the first use of the texture out
    // of the measurement.
    canvas.GetTexture()->Bind(0);
    // Thirty pieces need 31 points, each about 10 texels from the next.
    constexpr int pieces = 30;
    std::vector<Vector2> curve;
    for (int i = 0; i <= pieces; ++i)
        curve.push_back(Engine::Mix(Start, End, static_cast<float>(i) / pieces));
    for (auto _ : state) {
        canvas.RenderLine(curve, 3);
        canvas.GetTexture()->Bind(0);
        // OpenGL may return before its work is done; without waiting, only the handing over of the
        // commands would be measured.
        glFinish();
    }
}

/// The same stamps by a plain loop in memory, until the graphics card can show them.
void CrayonMoveReference(benchmark::State& state) {
    Engine::Display::Open({.title = "Benchmark", .isHeadless = true});
    const Engine::Image brush = MakeBrush()->GetImage();
    Engine::Texture canvas(1024, 1024);
    canvas.Bind(0);
    for (auto _ : state) {
        auto [left, bottom] = Start;
        // The part has to cover every stamp. The last one begins just below 512 and is 64 wide, so
        // it ends before 576, well inside the 1024 texels.
        Engine::Image& picture =
            canvas.EditPart({static_cast<int>(left), static_cast<int>(bottom),
                             static_cast<int>(End.x) + brush.width, static_cast<int>(End.y) + brush.height});
        for (int i = 0; i < Stamps; ++i) {
            Vector2 place = Engine::Mix(Start, End, static_cast<float>(i) / Stamps);
            StampPlainly(brush, picture, static_cast<int>(place.x), static_cast<int>(place.y));
        }
        canvas.Bind(0);
        glFinish();
    }
}

const Ink Wax{.base = {200, 40, 20}, .highlight = {255, 255, 255}, .outline = {120, 20, 10}, .zones = {}};

// One byte of pressure for each texel, equal along a row and rising from row to row. The cast
// wraps after 255, so row 300 has 300 - 256 = 44 and every pressure occurs in four rows.
Stamp MakeWholePicture() {
    Stamp stamp{.pressure = Engine::Image(1024, 1024, 1)};
    for (std::size_t i = 0; i < stamp.pressure.bytes.size(); ++i)
        stamp.pressure.bytes[i] = static_cast<std::uint8_t>(i / 1024);
    return stamp;
}

void WholePicture(benchmark::State& state) {
    Stamp stamp = MakeWholePicture();
    Engine::Texture canvas(1024, 1024);
    PaintLayer layer;
    layer.Take(Wax, canvas);
    for (auto _ : state) {
        layer.Press(stamp, {});
        layer.Show(canvas);
    }
}

/// The same colours from a loop as anybody would write it first.
void BlendPlainly(const Engine::Image& pressure, const Engine::Image& below, Engine::Image& result) {
    for (int y = 0; y < below.height; ++y) {
        for (int x = 0; x < below.width; ++x) {
            int pressed = *pressure.At(x, y);
            // The heights of the paper repeat in x after Paper::Size texels.
            int height = Paper::Get().GetHeights(y)[x % Paper::Size];
            // Pressure and height together decide the cover. Pressed 200 on height 128 gives 600 +
            // 256 - 510 = 346, cut to the limit 255 - 127 * 55 / 256 = 228. Pressed 100 on height
            // 100 gives -10 and thus 0. The limit never falls below 1, so the bounds of clamp stay
            // in order.
            int cover =
                std::clamp(3 * pressed + 2 * height - 510, 0, 255 - (255 - height) * (255 - pressed) / 256);
            // Light pressure takes the outline color even on high grain, because it is asked
            // first.
            Engine::Color32 ink = pressed < 140 ? Wax.outline : height > 235 ? Wax.highlight : Wax.base;
            const std::uint8_t inks[] = {ink.r, ink.g, ink.b, ink.a};
            int rest = 255 - ink.a * cover / 255;
            for (int i = 0; i < 4; ++i)
                result.At(x, y)[i] =
                    static_cast<std::uint8_t>((inks[i] * cover + below.At(x, y)[i] * rest) / 255);
        }
    }
}

void WholePictureReference(benchmark::State& state) {
    Stamp stamp = MakeWholePicture();
    Engine::Image below(1024, 1024);
    Engine::Image result(1024, 1024);
    for (auto _ : state) {
        BlendPlainly(stamp.pressure, below, result);
        // Nobody reads the result, so the compiler could drop the whole loop. These two calls make
        // it treat the bytes as used and written to memory in every round.
        benchmark::DoNotOptimize(result.bytes.data());
        benchmark::ClobberMemory();
    }
}

// The times are only reported and nothing fails when they grow. The limit of 0.5 ms for a stroke
// reads as 500 in this unit.
BENCHMARK(CrayonMove)->Unit(benchmark::kMicrosecond);
BENCHMARK(CrayonMoveReference)->Unit(benchmark::kMicrosecond);
BENCHMARK(WholePicture)->Unit(benchmark::kMicrosecond);
BENCHMARK(WholePictureReference)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Vexly::Gameplay::Drawing
