#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Vexly::UI::Components::Text {

/// A word of a flowing text, or an object that stands among the words.
struct FlowItem {
    enum class Kind { Word, Bold, Object, LineBreak };

    Kind Type = Kind::Word;
    std::string Word;
    int ObjectIndex = 0;
    /// From here on its line is moved to the right.
    bool IsIndented = false;

    bool operator==(const FlowItem&) const = default;
};

/// Cuts a text at its blanks and line feeds. A word that begins with "/" ends the line, "^" indents, "@" is
/// bold, and "#3" is the object of that index. A "#" without a digit is a FormatError.
std::vector<FlowItem> ParseFlow(std::string_view text);

struct FlowStyle {
    float Width = 0;
    /// The gap behind every word.
    float WordSpacing = 1;
    /// By which bold words stand further to the right.
    float BoldOffset = 0;
    /// Of lines that begin because the one before was full.
    float LineBreakIndentation = 0;
    bool IsCentered = false;
};

struct PlacedItem {
    const FlowItem* Item;
    /// Counts from 0, downwards.
    int Line;
    /// Where the item begins, from the left edge on.
    float X;
};

struct FlowLayout {
    std::vector<PlacedItem> Items;
    int LineCount = 1;
};

/// Words that don't fit on their line go to the next one; objects stay.
FlowLayout LayOutFlow(const std::vector<FlowItem>& items, const FlowStyle& style,
                      const std::function<float(const FlowItem&)>& getWidth);

}  // namespace Vexly::UI::Components::Text
