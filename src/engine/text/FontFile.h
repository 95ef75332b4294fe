#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/text/DistanceField.h"

struct FT_FaceRec_;
struct hb_blob_t;
struct hb_font_t;

namespace Engine {

/// A glyph at its place in a run; lengths are in ems.
struct ShapedGlyph {
    std::uint32_t index;
    /// Where its characters begin in the text.
    std::size_t character;
    float advance;
    float offsetX;
    float offsetY;
};

/// One face of a font file. Files stay open as long as the program.
class FontFile {
public:
    /// None, with an error logged the first time, when the file is missing or damaged.
    static FontFile* Open(const Path& file);

    /// The bold one beside it, or itself.
    FontFile& GetBold();
    bool Has(char32_t codePoint) const;
    float GetAscent() const { return _ascent; }
    float GetLineHeight() const { return _lineHeight; }

    /// Turns characters of one script into glyphs, from left to right. The text around them is seen, too.
    std::vector<ShapedGlyph> Shape(std::string_view text, std::size_t begin, std::size_t end,
                                   std::uint32_t script, const std::string& language) const;
    /// With curves as short straight edges, from where the pen stands. Empty for blanks and damaged glyphs.
    std::vector<OutlineEdge> GetOutline(std::uint32_t glyph, float size) const;

    FontFile(const FontFile&) = delete;
    FontFile& operator=(const FontFile&) = delete;

private:
    explicit FontFile(const Path& file);

    Path _path;
    /// The face reads it for as long as it lives, and the shaper may drop a damaged one.
    hb_blob_t* _data = nullptr;
    FT_FaceRec_* _face = nullptr;
    hb_font_t* _shaper = nullptr;
    FontFile* _bold = nullptr;
    float _ascent = 1;
    float _lineHeight = 1.25f;
};

}  // namespace Engine
