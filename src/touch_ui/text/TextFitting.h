#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Vector.h"

namespace Vexly::UI::Components::Text {

/// Where a text may break, and how it fills a box. Everything here knows sizes only from its callbacks.
class LocalizedTextUtility {
public:
    static constexpr std::string_view Space = " ";
    static constexpr std::string_view ZeroWidthSpace = "\u200B";

    using WidthCalculator = std::function<float(std::string_view text)>;

    /// The player's text of this key; the default one without a text, or without a language.
    static std::string GetLocalizedText(std::string_view key, std::string defaultValue);

    /// Breaks the text so that each line is narrower than this, where no single word is too wide. Line feeds
    /// stay. A text with zero-width spaces breaks at them, too, and shows them as blanks.
    static std::string FormatMultiline(std::string_view text, float lineWidth,
                                       const WidthCalculator& widthCalculator);
    /// The lines of one paragraph.
    static std::vector<std::string> SplitLines(std::string_view text, float lineWidth,
                                               const WidthCalculator& widthCalculator);
    static std::string JoinLines(const std::vector<std::string>& value);
};

struct TextBox {
    Engine::Vector2 Size;
    bool IsMultiline = false;
    float CharacterSizeMin = 0.02f;
    /// By which a text of several lines shrinks until it fits.
    float CharacterSizeStep = 0.5f;
};

struct FittedText {
    std::string Text;
    float CharacterSize;
};

using TextMeasure = std::function<Engine::Vector2(std::string_view text, float characterSize)>;

/// Breaks and shrinks the text until it fits the box. It never grows.
FittedText FitText(std::string_view text, float characterSize, const TextBox& box,
                   const TextMeasure& measure);

}  // namespace Vexly::UI::Components::Text
