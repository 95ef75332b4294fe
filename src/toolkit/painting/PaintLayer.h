#pragma once

#include <limits>

#include "toolkit/painting/BrushStamps.h"
#include "toolkit/painting/Paper.h"

namespace Vexly::Gameplay::Drawing {

/// What a brush leaves on the paper. Colours are premultiplied.
struct Ink {
    Engine::Color32 base;
    /// Glitter and rim of a highlighted colour.
    Engine::Color32 highlight = base;
    Engine::Color32 outline = base;
    bool erases = false;
    /// It stays where the green of these zones is `zone`; none for everywhere.
    std::shared_ptr<const Engine::Texture> zones;
    std::uint8_t zone = 0;

    bool operator==(const Ink&) const = default;
};

/// One kind of ink on top of a canvas. However often it crosses a place, it gets no thicker there, so single
/// stamps, joints and the speed of the finger leave no trace.
class PaintLayer {
public:
    /// What was painted is dry when the ink is another one, or when somebody else has changed the canvas.
    void Take(const Ink& ink, const Engine::Texture& canvas);
    void Press(const Stamp& stamp, Engine::Vector2 place);
    /// Brings what was pressed into the canvas.
    void Show(Engine::Texture& canvas);

private:
    /// A range of texels in one row: `from` belongs to it, `to` doesn't.
    struct Row {
        int from = std::numeric_limits<int>::max();
        int to = 0;
    };

    void ShowRow(Engine::Image& picture, int y, int from, int to) const;

    const Paper& _paper = Paper::Get();
    Ink _ink;
    /// The canvas without this layer.
    Engine::Image _below;
    Engine::Image _pressure;
    Engine::PixelRect _covered;
    Engine::PixelRect _unshown;
    /// A slanting stroke covers much less than the rectangle around it.
    std::vector<Row> _unshownRows;
    std::uint64_t _shownVersion = 0;
};

}  // namespace Vexly::Gameplay::Drawing
