/*
 * Renders an SVG file, or one group of it, through librsvg and cairo, and writes bitmaps as PNG.
 * For a group, the constructor loads the whole file, hides the rest with a stylesheet, and then
 * draws once at scale 1 to find the box of what can be seen. From then on the size, the corner and
 * Draw speak of that box, while _whole keeps the size of the entire drawing, which librsvg still
 * has to lay out. WritePng changes the colours of clear pixels in the bitmap it is given.
 */
#include "Drawing.h"

#include <librsvg/rsvg.h>
#include <png.h>

#include <algorithm>
#include <cmath>
#include <cstring>

namespace ContentBuild {

namespace {

/// The program shows no larger pictures.
constexpr int LargestSide = 8192;

/// Textures hold colours that aren't multiplied by their alpha.
void CopyRow(cairo_surface_t* surface, int y, Bitmap& bitmap) {
    // A row in memory may be longer than its pixels, so the step from row to row is the stride and
    // not 4 * width.
    const unsigned char* row =
        cairo_image_surface_get_data(surface) + y * cairo_image_surface_get_stride(surface);
    for (int x = 0; x < bitmap.width; ++x) {
        std::uint32_t argb;
        std::memcpy(&argb, row + 4 * x, 4);
        std::uint32_t alpha = argb >> 24;
        // Cairo stores colours multiplied by alpha; this divides again and rounds. With an alpha
        // of 128, a stored 64 becomes (64 * 255 + 64) / 128 = 128. A clear pixel has no colour to
        // win back and would divide by 0.
        auto channel = [&](int shift) {
            std::uint32_t value = argb >> shift & 255;
            return static_cast<std::uint8_t>(alpha == 0 ? 0
                                                        : std::min(255u, (value * 255 + alpha / 2) / alpha));
        };
        bitmap.At(x, y) = {channel(16), channel(8), channel(0), static_cast<std::uint8_t>(alpha)};
    }
}

/// Gives invisible pixels the colour of the nearest visible one. Smoothing between pixels, and pictures shown
/// smaller than they are, would else have edges of another colour.
void SpreadColours(Bitmap& bitmap) {
    // The pixels in the order they were reached, which is also the queue of the search.
    std::vector<std::pair<int, int>> reached;
    std::vector<bool> isReached(bitmap.pixels.size());
    auto reach = [&](int x, int y, Pixel colour) {
        if (x < 0 || y < 0 || x >= bitmap.width || y >= bitmap.height) return;
        auto place = static_cast<std::size_t>(y * bitmap.width + x);
        if (isReached[place]) return;
        isReached[place] = true;
        bitmap.At(x, y) = colour;
        reached.emplace_back(x, y);
    };
    // All visible pixels enter first, so the search grows from them at the same pace, and being
    // marked they keep their own colour and alpha.
    for (int y = 0; y < bitmap.height; ++y) {
        for (int x = 0; x < bitmap.width; ++x) {
            if (bitmap.At(x, y).a > 0) reach(x, y, bitmap.At(x, y));
        }
    }
    // In a row of red, clear, clear, blue, the second pixel becomes red and the third blue, both
    // with an alpha of 0. The loop counts by index and copies the entry because reach appends to
    // the same vector, which may move it. A bitmap without visible pixels stays as it is.
    for (std::size_t i = 0; i < reached.size(); ++i) {
        auto [x, y] = reached[i];
        Pixel colour = bitmap.At(x, y);
        colour.a = 0;
        reach(x - 1, y, colour);
        reach(x + 1, y, colour);
        reach(x, y - 1, colour);
        reach(x, y + 1, colour);
    }
}

}  // namespace

Drawing::Drawing(const Path& file) : _name(file.stem()) {
    GError* error = nullptr;
    // The deleter runs for a null handle too, hence the test. Copies of a Drawing share the
    // handle.
    _handle.reset(rsvg_handle_new_from_file(file.c_str(), &error), [](RsvgHandle* handle) {
        if (handle) g_object_unref(handle);
    });
    // Copied before the error that owns the text is freed.
    std::string problem = error ? error->message : "";
    g_clear_error(&error);
    if (!_handle) throw ContentError(file.string() + ": " + problem);
    if (!rsvg_handle_get_intrinsic_size_in_pixels(_handle.get(), &_width, &_height) || _width <= 0 ||
        _height <= 0)
        throw ContentError(file.string() + ": the drawing needs a width and a height in pixels");
    if (_width > LargestSide || _height > LargestSide)
        throw ContentError(file.string() + ": the drawing is larger than " + std::to_string(LargestSide) +
                           " pixels");
    _whole = {_width, _height};
}

// The group has to be chosen before Crop, which measures what is drawn. The pivot stays in places
// of the whole drawing, and GetPivot takes the corner off.
Drawing::Drawing(const Path& file, const std::string& group, std::optional<Point> pivot) : Drawing(file) {
    _name = group;
    _pivot = pivot;
    ShowOnly(group);
    Crop();
}

void Drawing::ShowOnly(const std::string& group) {
    std::string chosen = "[id=\"" + group + "\"]";
    // Groups are hidden by visibility and not by display, since a group can be visible inside a
    // hidden one but not inside one that isn't displayed. Groups with display "none" or an opacity
    // of 0 are brought back, so that they have a picture too. The rule for the chosen group weighs
    // the same as the one for "g[id]" and wins only because it comes later.
    std::string style =
        "g[id] {display: inline; visibility: hidden} g[id][opacity=\"0\"] {opacity: 1}"
        "svg {visibility: hidden} defs, g" +
        chosen + " {visibility: visible}";
    // What can't be seen would else be blurred for nothing, which takes most of the time.
    style += "g[id]:not(" + chosen + ") > g:not([id]) {filter: none}";
    auto bytes = reinterpret_cast<const guint8*>(style.data());
    if (!rsvg_handle_set_stylesheet(_handle.get(), bytes, style.size(), nullptr))
        throw ContentError("a group can't be called \"" + group + "\"");
}

void Drawing::Crop() {
    // Until here the box is the whole drawing with its corner at 0, so places in this bitmap are
    // places in the drawing.
    Bitmap bitmap = Draw(1);
    // Starts as an inverted box that the first visible pixel turns right. The right and lower
    // edges lie one past the last pixel: columns 10 to 19 give 10 and 20, a width of 10.
    int left = bitmap.width, top = bitmap.height, right = 0, bottom = 0;
    for (int y = 0; y < bitmap.height; ++y) {
        for (int x = 0; x < bitmap.width; ++x) {
            if (bitmap.At(x, y).a == 0) continue;
            left = std::min(left, x);
            top = std::min(top, y);
            right = std::max(right, x + 1);
            bottom = std::max(bottom, y + 1);
        }
    }
    if (left >= right) throw ContentError("nothing of the group \"" + _name + "\" lies in the drawing");
    _left = left;
    _top = top;
    _width = right - left;
    _height = bottom - top;
}

Bitmap Drawing::Draw(int scale) const {
    // Rounded up to keep a partly covered last pixel: a width of 100.5 gives 101 at scale 1.
    Bitmap bitmap(static_cast<int>(std::ceil(_width * scale)), static_cast<int>(std::ceil(_height * scale)));
    auto surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, bitmap.width, bitmap.height);
    cairo_t* context = cairo_create(surface);
    // Moves the whole drawing so that the box begins at 0: with a corner at (30, 40) and scale 2,
    // it starts at (-60, -80). What lies outside the bitmap is cut off.
    RsvgRectangle whole{-_left * scale, -_top * scale, _whole.first * scale, _whole.second * scale};
    bool isDrawn = rsvg_handle_render_document(_handle.get(), context, &whole, nullptr);
    // Cairo may hold back drawing until this call, so it has to come before the pixels are read.
    cairo_surface_flush(surface);
    for (int y = 0; y < bitmap.height; ++y) CopyRow(surface, y, bitmap);
    cairo_destroy(context);
    cairo_surface_destroy(surface);
    // Thrown only now, when the context and the surface are freed.
    if (!isDrawn) throw ContentError(_name + ": the drawing can't be drawn");
    return bitmap;
}

Point Drawing::GetPivot() const {
    // A pivot at (120, 80) in a layer with its corner at (100, 50) gives (20, 30).
    if (_pivot) return {_pivot->first - _left, _pivot->second - _top};
    RsvgRectangle whole{0, 0, _width, _height}, mark{};
    bool isMarked =
        rsvg_handle_has_sub(_handle.get(), "#pivot") &&
        rsvg_handle_get_geometry_for_layer(_handle.get(), "#pivot", &whole, &mark, nullptr, nullptr);
    if (!isMarked) mark = whole;
    return {mark.x + mark.width / 2, mark.y + mark.height / 2};
}

void WritePng(Bitmap& bitmap, const Path& file) {
    SpreadColours(bitmap);
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(bitmap.width);
    image.height = static_cast<png_uint_32>(bitmap.height);
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    // The first 0 keeps the 8 bits of a channel, the second says that rows follow each other
    // without gaps.
    if (!png_image_write_to_file(&image, file.c_str(), 0, bitmap.pixels.data(), 0, nullptr))
        throw ContentError(file.string() + ": " + image.message);
}

}  // namespace ContentBuild
