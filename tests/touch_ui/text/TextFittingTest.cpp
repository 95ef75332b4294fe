/*
 * Checks the wrapping of text into lines and the choice of a character size that fits a box. Both
 * take the measuring as a function, so the tests pass plain arithmetic in place of a font, and the
 * expected values can be worked out by hand.
 */
#include "touch_ui/text/TextFitting.h"

#include <gtest/gtest.h>

#include "engine/base/Errors.h"
#include "engine/culture/Unicode.h"

namespace Vexly::UI::Components::Text {
namespace {

/// Every character is one unit wide.
float CountCharacters(std::string_view text) {
    // Counts code points, not bytes: 大象 is 2 wide, though it takes six bytes in UTF-8.
    return static_cast<float>(Engine::Unicode::Decode(text).size());
}

// Filled and taken apart by position, so the order of the fields has to match both the cases and
// the structured binding.
struct Wrapping {
    const char* Text;
    float Width;
    const char* Expected;
};

class WrappingTest : public testing::TestWithParam<Wrapping> {};

TEST_P(WrappingTest, BreaksBetweenWords) {
    const auto& [text, width, expected] = GetParam();
    EXPECT_EQ(LocalizedTextUtility::FormatMultiline(text, width, CountCharacters), expected);
}

// "aa bb" is 5 wide and stays together at 7 but not at 6, so a line needs more room than its bare
// width. A word too long for a line stands alone and unbroken, runs of spaces shrink to one, and
// an empty line is kept. The zero-width space is a place to break and vanishes there: that text
// counts 7 characters against a width of 6.
INSTANTIATE_TEST_SUITE_P(
    All, WrappingTest,
    testing::Values(Wrapping{"aa bb cc", 7, "aa bb\ncc"}, Wrapping{"aa bb cc", 6, "aa\nbb\ncc"},
                    Wrapping{"a hippopotamus b", 6, "a\nhippopotamus\nb"}, Wrapping{"  a   b ", 100, "a b"},
                    Wrapping{"aa\n\nbb cc", 7, "aa\n\nbb cc"},
                    Wrapping{"大象\u200B喝水 吧", 6, "大象\n喝水 吧"}, Wrapping{"", 5, ""}));

TEST(TextFittingTest, WrappingNeedsAWidth) {
    EXPECT_THROW(LocalizedTextUtility::FormatMultiline("a", -1, CountCharacters), Engine::ArgumentError);
    EXPECT_THROW(LocalizedTextUtility::FormatMultiline("a", 5, nullptr), Engine::ArgumentError);
}

/// Characters as wide and high as their size.
Engine::Vector2 Measure(std::string_view text, float size) {
    // One line is there from the start, so even an empty text is as high as its size. "aa bb"
    // above "cc" at size 1 comes out 5 wide and 2 high.
    Engine::Vector2 result{0, size};
    float width = 0;
    for (char32_t character : Engine::Unicode::Decode(text)) {
        width = character == '\n' ? 0 : width + size;
        if (character == '\n') result.y += size;
        result.x = std::max(result.x, width);
    }
    return result;
}

struct Fitting {
    const char* Text;
    float Size;
    TextBox Box;
    const char* ExpectedText;
    float ExpectedSize;
};

class FittingTest : public testing::TestWithParam<Fitting> {};

TEST_P(FittingTest, FillsTheBox) {
    const auto& [text, size, box, expectedText, expectedSize] = GetParam();
    FittedText fitted = FitText(text, size, box, Measure);
    EXPECT_EQ(fitted.Text, expectedText);
    EXPECT_FLOAT_EQ(fitted.CharacterSize, expectedSize);
}

// "twice as wide" has 13 characters and is 26 wide at size 2, so a box of 13 halves it. A minimum
// of 1.5 stops the shrinking although the text still sticks out, and a minimum above the first
// size doesn't enlarge anything. With IsMultiline the wrapping goes with the size: at 1 the text
// is 5 by 2 and fits into 7 by 2. A step of 5 exceeds the size of 2 and ends at 0.02, while a step
// of 0 wraps the text but leaves the size alone.
INSTANTIATE_TEST_SUITE_P(
    All, FittingTest,
    testing::Values(
        Fitting{"short", 1, {.Size = {100, 1}}, "short", 1},
        Fitting{"twice as wide", 2, {.Size = {13, 1}}, "twice as wide", 1},
        Fitting{"twice as wide", 2, {.Size = {13, 1}, .CharacterSizeMin = 1.5f}, "twice as wide", 1.5f},
        Fitting{"small", 1, {.Size = {1, 1}, .CharacterSizeMin = 3}, "small", 1},
        Fitting{"aa bb cc", 2, {.Size = {7, 2}, .IsMultiline = true}, "aa bb\ncc", 1},
        Fitting{
            "aa bb cc", 2, {.Size = {7, 1}, .IsMultiline = true, .CharacterSizeStep = 5}, "aa bb cc", 0.02f},
        Fitting{
            "aa bb cc", 2, {.Size = {7, 2}, .IsMultiline = true, .CharacterSizeStep = 0}, "aa\nbb\ncc", 2}));

}  // namespace
}  // namespace Vexly::UI::Components::Text
