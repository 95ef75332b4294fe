/*
 * Reads fonts with two libraries over the same mapped bytes: HarfBuzz looks up characters and
 * shapes text, FreeType delivers the outlines. Open is the way in, and keeps one object for each
 * path. Shape gives glyph numbers with measures in ems, and GetOutline turns such a number into
 * straight edges at a given size. Shape reuses one buffer, and GetOutline the face's single glyph
 * slot, so calls must not overlap.
 */
#include "engine/text/FontFile.h"

#include <ft2build.h>
#include <hb.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>

#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

namespace Engine {

namespace {

FT_Library GetLibrary() {
    // Made by the first call. If that throws, the next call tries again.
    static FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made)) throw InvalidOperationError("The font library doesn't start");
        return made;
    }();
    return library;
}

}  // namespace

FontFile::FontFile(const Path& file) : _path(file) {
    if (!Files::Exists(file)) throw FileNotFoundError("There is no font " + file.string());
    // The file is mapped, not read: large fonts cost only the glyphs that are used.
    hb_blob_t* blob = hb_blob_create_from_file_or_fail(file.c_str());
    unsigned length = 0;
    const char* data = blob ? hb_blob_get_data(blob, &length) : nullptr;
    auto bytes = reinterpret_cast<const FT_Byte*>(data);
    // The order matters: the face can be looked at only after the bytes exist and FreeType has
    // accepted them. Ems of zero units would later be divided by.
    if (!data || FT_New_Memory_Face(GetLibrary(), bytes, length, 0, &_face) || !FT_IS_SCALABLE(_face) ||
        _face->units_per_EM == 0) {
        // The destructor doesn't run when a constructor throws, so everything is released by hand,
        // the face before the bytes it reads from.
        if (_face) FT_Done_Face(_face);
        hb_blob_destroy(blob);
        throw FormatError("Not a font that can be used: " + file.string());
    }
    // FreeType doesn't copy the bytes, so they must be kept as long as the face.
    _data = blob;
    hb_face_t* face = hb_face_create(blob, 0);
    _shaper = hb_font_create(face);
    // The shaper holds its own reference to the face; this gives up only the local one.
    hb_face_destroy(face);
    if (_face->height > 0) {
        // In ems: an ascender of 1069 in a font with 1000 units becomes 1.069.
        _ascent = static_cast<float>(_face->ascender) / _face->units_per_EM;
        _lineHeight = static_cast<float>(_face->height) / _face->units_per_EM;
    }
}

FontFile* FontFile::Open(const Path& file) {
    // Never destroyed, so the pointers given out stay valid until the program ends.
    static auto& known = *new std::map<Path, std::unique_ptr<FontFile>>;
    // The entry is empty at first and stays so when loading fails. A bad file is thus logged once,
    // and later calls get null without trying again.
    auto [place, isNew] = known.try_emplace(file);
    if (isNew) {
        try {
            place->second.reset(new FontFile(file));
        } catch (const Error& error) {
            Log::Error(error.what());
        }
    }
    return place->second.get();
}

FontFile& FontFile::GetBold() {
    if (_bold) return *_bold;
    std::string name = _path.filename();
    std::size_t weight = name.find("-Regular.");
    if (weight != std::string::npos) {
        // The 9 is the length of "-Regular.", so NotoSans-Regular.ttf leads to NotoSans-Bold.ttf
        // beside it.
        Path bold = _path.parent_path() / name.replace(weight, 9, "-Bold.");
        if (Files::Exists(bold)) _bold = Open(bold);
    }
    // Without a usable bold file the font stands in for itself, which also spares later calls the
    // search.
    if (!_bold) _bold = this;
    return *_bold;
}

bool FontFile::Has(char32_t codePoint) const {
    hb_codepoint_t glyph = 0;
    return hb_font_get_nominal_glyph(_shaper, codePoint, &glyph);
}

std::vector<ShapedGlyph> FontFile::Shape(std::string_view text, std::size_t begin, std::size_t end,
                                         std::uint32_t script, const std::string& language) const {
    static hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_clear_contents(buffer);
    // The whole text is passed, though only the part is shaped: letters at its borders can then
    // join according to their neighbours. The clusters are byte places in the whole text, too.
    hb_buffer_add_utf8(buffer, text.data(), static_cast<int>(text.size()), static_cast<unsigned>(begin),
                       static_cast<int>(end - begin));
    hb_buffer_set_script(buffer, static_cast<hb_script_t>(script));
    hb_buffer_set_language(buffer, hb_language_from_string(language.c_str(), -1));
    // Fills in what is still unset, above all the direction, which follows from the script. So it
    // has to come after the script is set.
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(_shaper, buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    int unitsPerEm = 1;
    // The scale is the font's units per em unless it is changed, so an advance of 600 of 1000
    // units is 0.6 em.
    hb_font_get_scale(_shaper, &unitsPerEm, nullptr);
    auto inEms = [&](hb_position_t units) {
        return static_cast<float>(units) / static_cast<float>(std::max(unitsPerEm, 1));
    };
    std::vector<ShapedGlyph> glyphs(count);
    for (unsigned i = 0; i < count; ++i) {
        // After shaping, `codepoint` holds the glyph's number in this font and no longer a
        // character.
        glyphs[i] = {infos[i].codepoint, infos[i].cluster, inEms(places[i].x_advance),
                     inEms(places[i].x_offset), inEms(places[i].y_offset)};
    }
    return glyphs;
}

namespace {

/// Cuts the curves of an outline into edges that stray from them by no more than a fiftieth of a unit.
class EdgeCollector {
public:
    explicit EdgeCollector(float scale) : _scale(scale) {}

    // FreeType walks through the outline and calls one of these steps for each piece, with this
    // object as the user pointer. A step returns 0 to go on.
    std::vector<OutlineEdge> Collect(FT_Outline& outline) {
        FT_Outline_Funcs steps{};
        steps.move_to = [](const FT_Vector* to, void* self) { return Get(self).MoveTo(*to); };
        steps.line_to = [](const FT_Vector* to, void* self) {
            return Get(self).LineTo(Get(self).Scaled(*to));
        };
        steps.conic_to = [](const FT_Vector* a, const FT_Vector* to, void* self) {
            // A curve with one control point equals a cubic one whose handles reach two thirds of
            // the way to that point.
            return Get(self).CurveTo(*a, *a, *to, 2.0f / 3);
        };
        steps.cubic_to = [](const FT_Vector* a, const FT_Vector* b, const FT_Vector* to, void* self) {
            return Get(self).CurveTo(*a, *b, *to, 1);
        };
        if (FT_Outline_Decompose(&outline, &steps, this)) return {};
        // Closes the last contour, as MoveTo does for those before it. Nothing is added when the
        // pen is already at the start.
        LineTo(_start);
        return std::move(_edges);
    }

private:
    static EdgeCollector& Get(void* self) { return *static_cast<EdgeCollector*>(self); }
    Vector2 Scaled(const FT_Vector& v) const {
        return Vector2{static_cast<float>(v.x), static_cast<float>(v.y)} * _scale;
    }

    int MoveTo(const FT_Vector& to) {
        LineTo(_start);
        _pen = _start = Scaled(to);
        return 0;
    }
    int LineTo(Vector2 to) {
        if (to.x != _pen.x || to.y != _pen.y) _edges.push_back({_pen, to});
        _pen = to;
        return 0;
    }
    /// `pull` is how far the curve's handles reach towards the given points.
    int CurveTo(const FT_Vector& first, const FT_Vector& second, const FT_Vector& last, float pull) {
        Vector2 from = _pen;
        Vector2 to = Scaled(last);
        Vector2 a = Mix(from, Scaled(first), pull);
        Vector2 b = Mix(to, Scaled(second), pull);
        float bend = std::max((from - a * 2 + b).Length(), (a - b * 2 + to).Length());
        // Cut into n pieces, a cubic strays from them by at most 0.75 * bend / n². A bend of 1
        // gives the root of 37.5, about 6.1, so 7 pieces that stray by 0.015. A straight curve has
        // no bend and stays one piece.
        int count = std::clamp(static_cast<int>(std::sqrt(bend * 0.75f * 50)) + 1, 1, 64);
        for (int i = 1; i < count; ++i) {
            float t = static_cast<float>(i) / static_cast<float>(count);
            float s = 1 - t;
            LineTo(from * (s * s * s) + a * (3 * s * s * t) + b * (3 * s * t * t) + to * (t * t * t));
        }
        // Ends on the given point itself, not on a computed one, so that rounding leaves no gap
        // before the next piece.
        return LineTo(to);
    }

    float _scale;
    Vector2 _start;
    Vector2 _pen;
    std::vector<OutlineEdge> _edges;
};

}  // namespace

std::vector<OutlineEdge> FontFile::GetOutline(std::uint32_t glyph, float size) const {
    // Without scaling, the coordinates are whole font units, which the limit below and the scale
    // at the end count on.
    if (FT_Load_Glyph(_face, glyph, FT_LOAD_NO_SCALE)) return {};
    FT_GlyphSlot slot = _face->glyph;
    if (slot->format != FT_GLYPH_FORMAT_OUTLINE) return {};
    FT_BBox box;
    // This box also takes in the handles of the curves, so it is quick to find and never smaller
    // than the outline.
    FT_Outline_Get_CBox(&slot->outline, &box);
    // Only a damaged glyph is larger than this.
    FT_Pos largest = 8 * _face->units_per_EM;
    // Bounds the size of images made from the outline: at size 32 no coordinate lies farther than
    // 256 from the origin.
    if (std::max({-box.xMin, box.xMax, -box.yMin, box.yMax}) > largest) return {};
    return EdgeCollector(size / static_cast<float>(_face->units_per_EM)).Collect(slot->outline);
}

}  // namespace Engine
