/*
 * Turns a closed outline into an image of signed distances. The constructor lays a grid around the
 * outline with a margin of `reach`; then each edge lowers the squared distances of the pixels near
 * it. When all edges are done, FillRow walks along each row, counts the crossings to tell inside
 * from outside, and turns distance and side into a byte. Distances stay squared until then, so
 * each pixel needs one root.
 */
#include "engine/text/DistanceField.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

class FieldMaker {
public:
    // The outline is kept by reference and has to outlive the maker. It must not be empty, which
    // MakeDistanceField makes sure of.
    FieldMaker(const std::vector<OutlineEdge>& outline, int reach) : _outline(outline), _reach(reach) {
        Vector2 low = outline[0].from;
        Vector2 high = low;
        for (const OutlineEdge& edge : outline) {
            // Looking at the ends is enough, because in a closed outline each start is the end of
            // another edge.
            low = {std::min(low.x, edge.to.x), std::min(low.y, edge.to.y)};
            high = {std::max(high.x, edge.to.x), std::max(high.y, edge.to.y)};
        }
        // With x from 2.3 to 9.1 and a reach of 4, the left is -2 and the width 10 + 4 + 2 = 16.
        _left = static_cast<int>(std::floor(low.x)) - reach;
        _bottom = static_cast<int>(std::floor(low.y)) - reach;
        _width = static_cast<int>(std::ceil(high.x)) + reach - _left;
        _height = static_cast<int>(std::ceil(high.y)) + reach - _bottom;
        // This is the largest distance that can be stored; pixels that no edge lowers stay at it
        // and become 0 or 255.
        _squares.assign(static_cast<std::size_t>(_width * _height), static_cast<float>(reach * reach));
    }

    DistanceField Make() {
        for (const OutlineEdge& edge : _outline) MeasureAround(edge);
        DistanceField field{Image(_width, _height, 1), _left, _bottom};
        for (int y = 0; y < _height; ++y) FillRow(y, field.image.At(0, y));
        return field;
    }

private:
    Vector2 CenterOf(int x, int y) const {
        return {static_cast<float>(_left + x) + 0.5f, static_cast<float>(_bottom + y) + 0.5f};
    }
    float& SquareAt(int x, int y) { return _squares[static_cast<std::size_t>(y * _width + x)]; }

    /// The pixels between two places and all within reach of them.
    struct Range {
        int begin;
        int end;
    };
    // Gives grid places, the end excluded, cut off at the grid's borders. From 3.2 to 5.5 with a
    // start of -2 and a reach of 4, it is 1 to 12.
    Range Around(float a, float b, int start, int count) const {
        int first = static_cast<int>(std::floor(std::min(a, b))) - start - _reach;
        int last = static_cast<int>(std::ceil(std::max(a, b))) - start + _reach;
        return {std::max(0, first), std::min(count, last)};
    }

    /// Only pixels near an edge can have it as their nearest.
    void MeasureAround(const OutlineEdge& edge) {
        Range columns = Around(edge.from.x, edge.to.x, _left, _width);
        Range rows = Around(edge.from.y, edge.to.y, _bottom, _height);
        Vector2 along = edge.to - edge.from;
        // Its dot product with a pixel's offset is the share of the edge passed at the nearest
        // point. The lower limit lets an edge without length count as a point instead of dividing
        // by zero.
        Vector2 shareOfAlong = along / std::max(along.SquaredLength(), 1e-12f);
        for (int y = rows.begin; y < rows.end; ++y) {
            for (int x = columns.begin; x < columns.end; ++x) {
                Vector2 away = CenterOf(x, y) - edge.from;
                // Clamping keeps the nearest point on the edge. For an edge from (0, 0) to (4, 0)
                // and a pixel at (5.5, 0.5), the share 1.375 becomes 1, and the square is 2.25 +
                // 0.25 = 2.5.
                float distance = (away - along * Clamp01(Dot(away, shareOfAlong))).SquaredLength();
                float& square = SquareAt(x, y);
                square = std::min(square, distance);
            }
        }
    }

    /// Places on a row's middle where the outline is crossed, upwards or downwards.
    struct Crossing {
        float x;
        int direction;
    };
    void FindCrossings(float y) {
        _crossings.clear();
        for (const auto& [from, to] : _outline) {
            // A point exactly on the row counts as below it. So a corner where the outline passes
            // through the row counts once, and level edges, which would divide by zero, are
            // skipped.
            if ((from.y <= y) == (to.y <= y)) continue;
            float x = from.x + (to.x - from.x) * (y - from.y) / (to.y - from.y);
            _crossings.push_back({x, from.y < to.y ? 1 : -1});
        }
        std::ranges::sort(_crossings, {}, &Crossing::x);
    }

    void FillRow(int y, std::uint8_t* row) {
        FindCrossings(CenterOf(0, y).y);
        auto next = _crossings.begin();
        int turns = 0;
        for (int x = 0; x < _width; ++x) {
            // The crossings are sorted, so one pass serves the whole row. Overlapping shapes may
            // add up to 2 and are still inside; a hole that runs the other way brings the sum back
            // to 0.
            for (; next != _crossings.end() && next->x < CenterOf(x, y).x; ++next) turns += next->direction;
            float inwards = std::sqrt(SquareAt(x, y)) / static_cast<float>(_reach) * (turns ? 1.0f : -1.0f);
            // With a reach of 4, one pixel inside gives 1.25 * 127.5 + 0.5, stored as 159; one
            // pixel outside gives 96, and the outline itself 128.
            row[x] = static_cast<std::uint8_t>((inwards + 1) * 127.5f + 0.5f);
        }
    }

    const std::vector<OutlineEdge>& _outline;
    int _reach;
    int _left = 0;
    int _bottom = 0;
    int _width = 0;
    int _height = 0;
    std::vector<float> _squares;
    std::vector<Crossing> _crossings;
};

}  // namespace

DistanceField MakeDistanceField(const std::vector<OutlineEdge>& outline, int reach) {
    return outline.empty() ? DistanceField{} : FieldMaker(outline, reach).Make();
}

}  // namespace Engine
