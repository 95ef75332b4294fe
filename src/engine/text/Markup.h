#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"

namespace Engine {

/// A stretch of text in one style.
struct MarkupSpan {
    std::size_t begin = 0;
    /// Where it begins in the text with its tags.
    std::size_t sourceBegin = 0;
    bool isBold = false;
    bool isItalic = false;
    std::optional<Color32> color;
};

/// A text without its tags <b>, <i> and <color=#RRGGBB>, and the styles that they gave it. Whatever is no
/// such tag stays in the text.
struct Markup {
    std::string text;
    /// At least one; each reaches to the next.
    std::vector<MarkupSpan> spans;

    static Markup Plain(std::string_view text) { return {std::string(text), {MarkupSpan{}}}; }
    static Markup Parse(std::string_view source);

    std::size_t SourceIndex(std::size_t index) const;
};

}  // namespace Engine
