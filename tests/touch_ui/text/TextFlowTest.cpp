/*
 * Checks how marked text is split into items and set out on lines. LayOut runs ParseFlow and
 * LayOutFlow one after the other with simple widths and writes the outcome as one string, so a
 * case shows order, place and line together. A separate test covers marks that can't be read.
 */
#include "touch_ui/text/TextFlow.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "engine/base/Errors.h"

namespace Vexly::UI::Components::Text {
namespace {

/// Characters are 1 wide, objects 4.
float GetWidth(const FlowItem& item) {
    // Counts bytes, which are the same as characters only while the cases keep to ASCII.
    return item.Type == FlowItem::Kind::Object ? 4 : static_cast<float>(item.Word.size());
}

/// "word@place" for each, with "|" between lines.
std::string LayOut(const std::string& text, FlowStyle style) {
    std::vector<FlowItem> items = ParseFlow(text);
    FlowLayout layout = LayOutFlow(items, style, GetWidth);
    std::string result;
    int line = 0;
    for (const PlacedItem& placed : layout.Items) {
        // Writes one bar for each line passed, so lines left empty show up as well.
        for (; line < placed.Line; ++line) result += "| ";
        bool isObject = placed.Item->Type == FlowItem::Kind::Object;
        result += (isObject ? fmt::format("#{}", placed.Item->ObjectIndex) : placed.Item->Word) +
                  fmt::format("@{} ", placed.X);
    }
    // Empty lines after the last item get their bars here.
    for (; line < layout.LineCount - 1; ++line) result += "| ";
    return result;
}

struct Flow {
    const char* Text;
    FlowStyle Style;
    const char* Expected;
};

class TextFlowTest : public testing::TestWithParam<Flow> {};

TEST_P(TextFlowTest, FillsLines) {
    EXPECT_EQ(LayOut(GetParam().Text, GetParam().Style), GetParam().Expected);
}

// In "aa bb ccc" the last word would end at 9, exactly the width, and already moves down. A word
// too long for any line moves down too, leaving an empty line above. A leading caret indents by 4,
// and @ puts BoldOffset before its word; a caret after @ is plain text. A slash starts a line and
// hides the rest of its word. Centred in 15, "aa bb" begins at (15 - 5) / 2 = 5 and #0 at 5.5.
// Objects don't move down by themselves: #2 stands at 10 in a width of 6.
INSTANTIATE_TEST_SUITE_P(
    All, TextFlowTest,
    testing::Values(Flow{"", {.Width = 10}, "@0 "}, Flow{"aa bb\ncc", {.Width = 10}, "aa@0 bb@3 cc@6 "},
                    Flow{"aa bb ccc", {.Width = 9}, "aa@0 bb@3 | ccc@0 "},
                    Flow{"aa  bb", {.Width = 10}, "aa@0 @3 bb@4 "},
                    Flow{"enormous", {.Width = 5}, "| enormous@0 "},
                    Flow{"^Hi @you /unseen #0 again", {.Width = 20}, "Hi@4 you@7 | #0@0 again@5 "},
                    Flow{"^@a @^b", {.Width = 20}, "a@4 ^b@6 "},
                    Flow{"@a b", {.Width = 20, .BoldOffset = 2}, "a@2 b@4 "},
                    Flow{"^aa bb cc", {.Width = 10, .LineBreakIndentation = 1}, "aa@4 bb@7 | cc@1 "},
                    Flow{"aa bb / c / #0", {.Width = 15, .IsCentered = true}, "aa@5 bb@8 | c@7 | #0@5.5 "},
                    Flow{"aaaa #1 #2", {.Width = 6}, "aaaa@0 #1@5 #2@10 "}));

TEST(TextFlowMarksTest, AnObjectHasADigit) {
    // The digit after # is the object's index, so a letter or the end of the text in its place is
    // an error.
    EXPECT_THROW(ParseFlow("a #b"), Engine::FormatError);
    EXPECT_THROW(ParseFlow("#"), Engine::FormatError);
}

}  // namespace
}  // namespace Vexly::UI::Components::Text
