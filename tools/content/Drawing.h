#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "Build.h"

struct _RsvgHandle;

namespace ContentBuild {

struct Pixel {
    std::uint8_t r = 0, g = 0, b = 0, a = 0;
};

/// Rows from the top.
struct Bitmap {
    Bitmap(int width, int height)
        : width(width),
          height(height),
          pixels(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)) {}
    Pixel& At(int x, int y) { return pixels[static_cast<std::size_t>(y * width + x)]; }

    int width;
    int height;
    std::vector<Pixel> pixels;
};

/// In a drawing, from its top left corner.
using Point = std::pair<double, double>;

/// An SVG file, or one layer of it.
class Drawing {
public:
    explicit Drawing(const Path& file);
    /// The group with this id, without the groups in it that have ids too, cropped to what there is to see.
    /// The pivot is a place in the whole drawing; by default it is the layer's middle.
    Drawing(const Path& file, const std::string& group, std::optional<Point> pivot);

    const std::string& GetName() const { return _name; }
    Bitmap Draw(int scale) const;
    /// From the layer's own corner.
    Point GetPivot() const;
    /// The layer's place in the whole drawing.
    Point GetCorner() const { return {_left, _top}; }
    Point GetSize() const { return {_width, _height}; }

private:
    void ShowOnly(const std::string& group);
    void Crop();

    std::string _name;
    std::shared_ptr<_RsvgHandle> _handle;
    Point _whole;
    double _left = 0;
    double _top = 0;
    double _width = 0;
    double _height = 0;
    std::optional<Point> _pivot;
};

void WritePng(Bitmap& bitmap, const Path& file);

}  // namespace ContentBuild
