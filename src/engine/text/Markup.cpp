/*
 * Splits a tagged string into bare text and style spans that remember their place in the source.
 * Parse walks the source once and hands what stands between angle brackets to MarkupParser, which
 * changes its current style or refuses. An accepted tag begins a span, a refused one is copied as
 * text. The first span begins at 0 and later ones follow in ascending order, which SourceIndex
 * needs to find its way back.
 */
#include "engine/text/Markup.h"

#include <algorithm>
#include <array>
#include <charconv>

#include "engine/culture/Unicode.h"

namespace Engine {

namespace {

struct NamedColor {
    std::string_view name;
    Color32 color;
};

constexpr auto NamedColors = std::to_array<NamedColor>({
    {"black", {0, 0, 0}},
    {"white", {255, 255, 255}},
    {"grey", {128, 128, 128}},
    {"red", {255, 0, 0}},
    {"green", {0, 128, 0}},
    {"blue", {0, 0, 255}},
    {"yellow", {255, 255, 0}},
    {"orange", {255, 165, 0}},
});

/// "#RRGGBB", "#RRGGBBAA" or a name, with or without quotation marks.
std::optional<Color32> ParseColor(std::string_view text) {
    if (text.size() >= 2 && text.front() == '"' && text.back() == '"') text = text.substr(1, text.size() - 2);
    if (!text.starts_with('#')) {
        for (const NamedColor& known : NamedColors) {
            if (Unicode::EqualIgnoringCase(text, known.name)) return known.color;
        }
        return {};
    }
    text.remove_prefix(1);
    std::uint32_t bits = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), bits, 16);
    // Digits must fill the whole rest, so an empty rest or a stray letter is refused, as is a
    // number beyond 32 bits.
    if (error != std::errc{} || end != text.data() + text.size()) return {};
    // Six digits get full opacity as their lowest byte: FF8000 becomes FF8000FF, which splits into
    // 255, 128, 0 and 255.
    if (text.size() == 6)
        bits = bits << 8 | 0xFF;
    else if (text.size() != 8)
        return {};
    auto byte = [=](int shift) { return static_cast<std::uint8_t>(bits >> shift); };
    return Color32(byte(24), byte(16), byte(8), byte(0));
}

/// Follows the tags of a text. An end tag takes back what its opening tag changed.
class MarkupParser {
public:
    bool Apply(std::string_view tag) {
        if (tag.starts_with('/')) return Close(tag.substr(1));
        std::size_t equals = tag.find('=');
        std::string_view name = tag.substr(0, equals);
        // Changes go to a copy, so that a refused tag leaves the current style as it was.
        MarkupSpan next = style;
        if (equals != std::string_view::npos) {
            next.color = ParseColor(tag.substr(equals + 1));
            if (!Unicode::EqualIgnoringCase(name, "color") || !next.color) return false;
        } else if (Unicode::EqualIgnoringCase(name, "b")) {
            next.isBold = true;
        } else if (Unicode::EqualIgnoringCase(name, "i")) {
            next.isItalic = true;
        } else {
            return false;
        }
        _open.push_back({std::string(name), style});
        style = next;
        return true;
    }

    MarkupSpan style;

private:
    struct OpenTag {
        std::string name;
        MarkupSpan before;
    };

    // Closes the innermost open tag and no other: with b and then i open, an end tag for b is
    // refused. This strict nesting lets the saved style be put back whole.
    bool Close(std::string_view name) {
        if (_open.empty() || !Unicode::EqualIgnoringCase(_open.back().name, name)) return false;
        style = _open.back().before;
        _open.pop_back();
        return true;
    }

    std::vector<OpenTag> _open;
};

}  // namespace

Markup Markup::Parse(std::string_view source) {
    Markup markup = Plain("");
    MarkupParser parser;
    for (std::size_t i = 0; i < source.size();) {
        std::size_t end = source[i] == '<' ? source.find('>', i) : std::string_view::npos;
        if (end != std::string_view::npos && parser.Apply(source.substr(i + 1, end - i - 1))) {
            i = end + 1;
            MarkupSpan span = parser.style;
            span.begin = markup.text.size();
            span.sourceBegin = i;
            // Of tags in a row, the last one's span replaces those before it, as they would hold
            // no text.
            if (markup.spans.back().begin == span.begin) markup.spans.pop_back();
            markup.spans.push_back(span);
        } else {
            // Moves on by one byte, so that a tag right after a stray bracket is still found.
            markup.text += source[i++];
        }
    }
    return markup;
}

std::size_t Markup::SourceIndex(std::size_t index) const {
    // The span before the first one that begins later holds the index. If it begins at 3, and at 6
    // in the source, index 5 gives 6 + 5 - 3 = 8.
    auto next = std::ranges::upper_bound(spans, index, {}, &MarkupSpan::begin);
    const MarkupSpan& span = *(next - 1);
    return span.sourceBegin + index - span.begin;
}

}  // namespace Engine
