#pragma once

#include <cstdint>
#include <memory>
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

/// An SVG file.
class Drawing {
public:
    explicit Drawing(const Path& file);

    const std::string& GetName() const { return _name; }
    Bitmap Draw(int scale) const;
    /// From the top left corner of the drawing.
    std::pair<double, double> GetPivot() const;

private:
    std::string _name;
    std::shared_ptr<_RsvgHandle> _handle;
    double _width = 0;
    double _height = 0;
};

void WritePng(Bitmap& bitmap, const Path& file);

}  // namespace ContentBuild
