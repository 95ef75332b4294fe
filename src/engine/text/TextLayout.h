#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Vector.h"
#include "engine/text/Font.h"

namespace Engine {

enum class TextAlignment { Left, Center, Right };

/// The one that the program's texts are in, as in "zh-Hant". Languages that share characters write some of
/// them each in its own way.
inline std::string TextLanguage;

struct TextStyle {
    /// None stands for the default font.
    std::shared_ptr<Font> font = nullptr;
    /// Length of an em. All lengths of the layout are in the same unit.
    float size = 1;
    Color32 color{255, 255, 255};
    /// With the tags <b>, <i> and <color=…>.
    bool isRich = false;
    bool isBold = false;
    bool isItalic = false;
    TextAlignment alignment = TextAlignment::Left;
    /// Factor on the font's own distance of lines.
    float lineSpacing = 1;
    /// Lines break to stay within; 0 is as wide as it comes.
    float maxWidth = 0;
    std::string language = TextLanguage;

    bool operator==(const TextStyle&) const = default;
};

struct PlacedGlyph {
    const FontFile* file;
    std::uint32_t index;
    /// Where the pen stands on the line.
    Vector2 position;
    float size;
    Color32 color;
    bool isItalic;
};

struct TextLine {
    /// Index of its first character in the text, tags included.
    std::size_t begin;
    /// The sum of its characters' advances; blanks at which it was broken don't count.
    float width;
};

/// Glyphs at their places in a box that hangs down from (0, 0) and begins there at its left.
struct TextLayout {
    std::vector<PlacedGlyph> glyphs;
    std::vector<TextLine> lines;
    Vector2 size;
};

TextLayout LayOutText(std::string_view text, const TextStyle& style);

}  // namespace Engine
