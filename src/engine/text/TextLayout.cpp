/*
 * Turns a string and a style into placed glyphs in one pass through four stages. Markup gives bare
 * text and style spans, RunFinder cuts the text into runs, Shape turns the runs into glyphs, and
 * LineBreaker divides the glyphs into lines, which PlaceLine then puts into the box. Glyphs point
 * to runs and runs to spans, so the markup and the runs must stay alive and unmoved until the last
 * line is placed. Widths are in ems until LayOutText multiplies them by the size.
 */
#include "engine/text/TextLayout.h"

#include <hb.h>

#include <algorithm>

#include "engine/culture/Unicode.h"
#include "engine/text/FontFile.h"
#include "engine/text/Markup.h"

namespace Engine {

namespace {

/// Characters that are shaped together: of one script, from one font file, in one style.
struct Run {
    std::size_t begin;
    std::size_t end;
    hb_script_t script;
    const FontFile* file;
    const MarkupSpan* style;
};

class RunFinder {
public:
    RunFinder(const Markup& markup, const TextStyle& style, const Font& font)
        : _markup(markup), _style(style), _font(font) {}

    std::vector<Run> Find() {
        const std::string& text = _markup.text;
        const MarkupSpan* span = _markup.spans.data();
        const MarkupSpan* lastSpan = &_markup.spans.back();
        for (std::size_t i = 0; i < text.size();) {
            while (span != lastSpan && span[1].begin <= i) ++span;
            std::size_t begin = i;
            char32_t character = Unicode::Next(text, i);
            Add(character, begin, i, *span);
        }
        return std::move(_runs);
    }

private:
    void Add(char32_t character, std::size_t begin, std::size_t end, const MarkupSpan& span) {
        hb_script_t script = hb_unicode_script(hb_unicode_funcs_get_default(), character);
        // Blanks, digits, punctuation and marks go with what stands before them.
        bool isShared = script == HB_SCRIPT_COMMON || script == HB_SCRIPT_INHERITED;
        // Spans are compared by address, so a run never reaches across two of them, even if they
        // look the same.
        Run* last = _runs.empty() || _runs.back().style != &span ? nullptr : &_runs.back();
        // A mark stays with its letter even if the file lacks it, since the two must be shaped
        // together. Other shared characters stay only if the file has them.
        if (last && isShared && (last->file->Has(character) || script == HB_SCRIPT_INHERITED)) {
            last->end = end;
            return;
        }
        const FontFile* file = FindFile(character, span);
        if (!file) return;
        // A run that began with shared characters takes the script of its first letter: in "(a"
        // the bracket opens a common run, which the letter makes Latin.
        bool isSameScript = last && (isShared || last->script == script || last->script == HB_SCRIPT_COMMON);
        if (isSameScript && last->file == file) {
            last->end = end;
            if (!isShared) last->script = script;
        } else {
            _runs.push_back({begin, end, script, file, &span});
        }
    }
    // A character that no file has goes to the main file, so it still gets a place in a run.
    const FontFile* FindFile(char32_t character, const MarkupSpan& span) const {
        FontFile* file = _font.FindFile(character);
        if (!file) file = _font.GetMainFile();
        return file && (span.isBold || _style.isBold) ? &file->GetBold() : file;
    }

    const Markup& _markup;
    const TextStyle& _style;
    const Font& _font;
    std::vector<Run> _runs;
};

struct Glyph {
    ShapedGlyph shape;
    const Run* run;
};

std::vector<Glyph> Shape(const std::string& text, const std::vector<Run>& runs, const std::string& language) {
    std::vector<Glyph> glyphs;
    for (const Run& run : runs) {
        for (const ShapedGlyph& shape : run.file->Shape(text, run.begin, run.end, run.script, language)) {
            // Line feeds are kept because LineBreaker ends lines at them; other control
            // characters, tabs included, take no room. Without the cast, bytes of UTF-8 sequences
            // could be negative and pass for control characters.
            bool isControl =
                static_cast<unsigned char>(text[shape.character]) < ' ' && text[shape.character] != '\n';
            if (!isControl) glyphs.push_back({shape, &run});
        }
    }
    return glyphs;
}

/// Part of the glyphs. Those from `visibleEnd` on are the blanks at which the line was broken.
struct GlyphLine {
    std::size_t begin;
    std::size_t visibleEnd;
    std::size_t firstCharacter;
    float width;
};

// Fills lines greedily, with widths in ems. A maximum of 0 or less leaves line feeds as the only
// breaks.
class LineBreaker {
public:
    LineBreaker(const std::string& text, const std::vector<Glyph>& glyphs, float maxWidth)
        : _text(text), _glyphs(glyphs), _maxWidth(maxWidth) {
        if (maxWidth > 0) _places = Unicode::FindLineBreaks(text);
    }

    std::vector<GlyphLine> Break() {
        for (std::size_t i = 0; i < _glyphs.size(); ++i) {
            std::size_t character = _glyphs[i].shape.character;
            if (_text[character] == '\n') {
                // The line feed belongs to neither line. Blanks before it still count towards the
                // width, unlike those at a break made for lack of room.
                EndLine(i, i + 1, character + 1);
                continue;
            }
            // Glyphs of one character stay on one line, so a break may come only before the first
            // of them.
            bool beginsCharacter = i == 0 || _glyphs[i - 1].shape.character != character;
            if (beginsCharacter && std::ranges::binary_search(_places, character)) _lastPlace = i;
            // Blanks may hang over the edge. The check against the line's begin leaves at least
            // one glyph on it, so this ends even if the glyph alone is too wide. A second turn is
            // needed when the part carried over still leaves no room.
            while (beginsCharacter && !IsBlank(i) && i > _begin && IsTooWideWith(i)) {
                // A word wider than the line is broken where it leaves it.
                BreakAt(_lastPlace > _begin ? _lastPlace : i);
                // Glyphs since the break move to the new line. At 1 em each and a maximum of 5,
                // "aaa bbbb" breaks at the second b: the first line is 3 wide, and the new one
                // starts with the width 1 of the first b.
                for (std::size_t moved = _begin; moved < i; ++moved) _width += _glyphs[moved].shape.advance;
            }
            _width += _glyphs[i].shape.advance;
        }
        // Runs even without glyphs or after a final line feed, so there is at least one line.
        EndLine(_glyphs.size(), _glyphs.size(), _text.size());
        return std::move(_lines);
    }

private:
    bool IsBlank(std::size_t glyph) const { return _text[_glyphs[glyph].shape.character] == ' '; }

    bool IsTooWideWith(std::size_t glyph) const {
        // Keeps a text in one line when its own measured width is given as the maximum.
        constexpr float roundingError = 1e-4f;
        return _maxWidth > 0 && _width + _glyphs[glyph].shape.advance > _maxWidth + roundingError;
    }
    void BreakAt(std::size_t next) {
        std::size_t visibleEnd = next;
        while (visibleEnd > _begin && IsBlank(visibleEnd - 1)) --visibleEnd;
        EndLine(visibleEnd, next, _glyphs[next].shape.character);
    }
    void EndLine(std::size_t visibleEnd, std::size_t next, std::size_t nextCharacter) {
        float width = 0;
        // Summed anew, because the running width includes the blanks at the break.
        for (std::size_t i = _begin; i < visibleEnd; ++i) width += _glyphs[i].shape.advance;
        _lines.push_back({_begin, visibleEnd, _firstCharacter, width});
        _begin = _lastPlace = next;
        _firstCharacter = nextCharacter;
        _width = 0;
    }

    const std::string& _text;
    const std::vector<Glyph>& _glyphs;
    float _maxWidth;
    std::vector<std::size_t> _places;
    std::vector<GlyphLine> _lines;
    std::size_t _begin = 0;
    std::size_t _lastPlace = 0;
    std::size_t _firstCharacter = 0;
    float _width = 0;
};

// The share of a line's spare room that goes to its left: a centred line of 6 in a box of 10
// starts at 2.
float ShareBefore(TextAlignment alignment) {
    return alignment == TextAlignment::Left ? 0 : alignment == TextAlignment::Center ? 0.5f : 1;
}

/// A text that fades takes its coloured parts along.
Color32 ColorOf(const MarkupSpan& span, const TextStyle& style) {
    if (!span.color) return style.color;
    Color32 color = *span.color;
    color.a = static_cast<std::uint8_t>(color.a * style.color.a / 255);
    return color;
}

/// The pen stands where the line begins.
void PlaceLine(const GlyphLine& line, const std::vector<Glyph>& glyphs, Vector2 pen, const TextStyle& style,
               TextLayout& layout) {
    for (std::size_t i = line.begin; i < line.visibleEnd; ++i) {
        const auto& [shape, run] = glyphs[i];
        Vector2 offset{shape.offsetX, shape.offsetY};
        layout.glyphs.push_back({run->file, shape.index, pen + offset * style.size, style.size,
                                 ColorOf(*run->style, style), style.isItalic || run->style->isItalic});
        // Only the advance moves the pen; the offset shifts this glyph alone.
        pen.x += shape.advance * style.size;
    }
}

}  // namespace

TextLayout LayOutText(std::string_view text, const TextStyle& style) {
    TextLayout layout;
    const Font& font = style.font ? *style.font : *Font::GetDefault();
    const FontFile* mainFile = font.GetMainFile();
    // Written this way round, the test also turns away a size that is not a number. The size is a
    // divisor below.
    if (text.empty() || !mainFile || !(style.size > 0)) return layout;

    Markup markup = style.isRich ? Markup::Parse(text) : Markup::Plain(text);
    std::vector<Run> runs = RunFinder(markup, style, font).Find();
    std::vector<Glyph> glyphs = Shape(markup.text, runs, style.language);
    std::vector<GlyphLine> lines = LineBreaker(markup.text, glyphs, style.maxWidth / style.size).Break();

    float pitch = mainFile->GetLineHeight() * style.lineSpacing * style.size;
    // The box must know its widest line before any line can be aligned in it.
    for (const GlyphLine& line : lines) {
        layout.lines.push_back({markup.SourceIndex(line.firstCharacter), line.width * style.size});
        layout.size.x = std::max(layout.size.x, line.width * style.size);
    }
    // Line spacing counts between lines only: three lines of height 2.5 at spacing 2 make 2.5 + 2
    // * 5 = 12.5.
    layout.size.y = mainFile->GetLineHeight() * style.size + pitch * static_cast<float>(lines.size() - 1);

    for (std::size_t i = 0; i < lines.size(); ++i) {
        // Heights are negative because the box hangs down from 0; the first baseline lies one
        // ascent below its top.
        Vector2 pen{(layout.size.x - layout.lines[i].width) * ShareBefore(style.alignment),
                    -mainFile->GetAscent() * style.size - pitch * static_cast<float>(i)};
        PlaceLine(lines[i], glyphs, pen, style, layout);
    }
    return layout;
}

}  // namespace Engine
