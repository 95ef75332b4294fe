/*
 * Pins down how numbers, money and text are written, read, ordered and repaired, first without a
 * culture and then for cultures picked by id. Numbers are tested in both directions, and what one
 * culture writes the same culture must read back. Text that is no number gives an empty optional,
 * whereas a broken format text throws FormatError. Calls that name no culture write a decimal
 * point and group with commas.
 */
#include "engine/culture/Culture.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/culture/Format.h"
#include "engine/culture/Numbers.h"
#include "engine/culture/Unicode.h"

namespace Engine {
namespace {

const Culture& French() {
    return Culture::Get("fr-CA");
}
const Culture& German() {
    return Culture::Get("de-DE");
}

TEST(NumbersTest, TheShortestTextThatReadsBackIsWritten) {
    // A third gets 17 digits because 15 wouldn't read back as the same double. 0.1f shows its
    // widened value, as the nearest float isn't the nearest double. Exponents are used below
    // 0.0001 and from 1E+15 on, and a negative zero loses its sign.
    const std::pair<double, const char*> cases[] = {{0, "0"},
                                                    {-0.0, "0"},
                                                    {3, "3"},
                                                    {0.1, "0.1"},
                                                    {0.1f, "0.10000000149011612"},
                                                    {0.0001, "0.0001"},
                                                    {0.00001, "1E-05"},
                                                    {1e20, "1E+20"},
                                                    {1.0 / 3, "0.33333333333333331"},
                                                    {-123456789012345.0, "-123456789012345"},
                                                    {1e15, "1E+15"},
                                                    {NAN, "NaN"},
                                                    {-INFINITY, "-Infinity"}};
    for (auto [number, text] : cases) EXPECT_EQ(Numbers::RoundTrip(number), text);
}

TEST(NumbersTest, TheOtherFormsRoundAndGroup) {
    // General rounds a double to 15 digits and a float to 7, so the argument's type decides:
    // 16777216.0f becomes 1.677722E+07.
    EXPECT_EQ(Numbers::General(1.0 / 3), "0.333333333333333");
    EXPECT_EQ(Numbers::General(0.1f), "0.1");
    EXPECT_EQ(Numbers::General(16777216.0f), "1.677722E+07");
    // The value rounds to zero at two places, and a zero carries no minus.
    EXPECT_EQ(Numbers::Fixed(-0.001, 2), "0.00");
    EXPECT_EQ(Numbers::Grouped(-1234567.5, 6), "-1,234,567.500000");
    EXPECT_EQ(Numbers::Grouped(-123, 0), "-123");
    EXPECT_EQ(Numbers::Grouped(1234.5, 2, German()), "1.234,50");
    EXPECT_EQ(Numbers::General(1.5, French()), "1,5");
    // The three digits are counted without the sign.
    EXPECT_EQ(Numbers::Padded(-7, 3), "-007");
}

TEST(NumbersTest, EveryStyleReadsWhatItMay) {
    // What each style must give for a text, where an empty value means that it is refused.
    struct Case {
        const char* text;
        std::optional<double> any, decimal, whole;
    };
    // Whole takes blanks around the number, a leading sign and digits. Decimal adds the point,
    // grouping commas and an exponent, and Any also takes a minus behind, brackets for a negative
    // number and the currency sign. A value too large for a double is refused, while one too small
    // becomes 0; -Infinity passes in all three styles.
    const Case cases[] = {{" 42\t", 42, 42, 42},
                          {"+7", 7, 7, 7},
                          {"-7", -7, -7, -7},
                          {"1,234.5", 1234.5, 1234.5, {}},
                          {"-1.5e3", -1500, -1500, {}},
                          {".5", .5, .5, {}},
                          {"5.", 5, 5, {}},
                          {"12-", -12, {}, {}},
                          {"(3.5)", -3.5, {}, {}},
                          {"¤ 2", 2, {}, {}},
                          {"", {}, {}, {}},
                          {"-", {}, {}, {}},
                          {"1-2", {}, {}, {}},
                          {".", {}, {}, {}},
                          {"1e", {}, {}, {}},
                          {"(3", {}, {}, {}},
                          {"3)", {}, {}, {}},
                          {"--3", {}, {}, {}},
                          {"-3-", {}, {}, {}},
                          {"0x10", {}, {}, {}},
                          {"1e999", {}, {}, {}},
                          {"1e-999", 0, 0, {}},
                          {"nan", {}, {}, {}},
                          {"-Infinity", -INFINITY, -INFINITY, -INFINITY}};
    for (const Case& c : cases) {
        EXPECT_EQ(Numbers::Parse<double>(c.text, NumberStyle::Any), c.any) << c.text;
        EXPECT_EQ(Numbers::Parse<double>(c.text, NumberStyle::Decimal), c.decimal) << c.text;
        EXPECT_EQ(Numbers::Parse<double>(c.text, NumberStyle::Whole), c.whole) << c.text;
    }
}

TEST(NumbersTest, WholeNumbersKeepWithinTheirType) {
    auto any = [](const char* text) { return Numbers::Parse<std::int32_t>(text, NumberStyle::Any); };
    // For an integer type the value counts and not its spelling: 7.00 and 1E3 are whole, 7.5
    // isn't.
    EXPECT_EQ(any("7.00"), 7);
    EXPECT_EQ(any("1E3"), 1000);
    EXPECT_EQ(any("7.5"), std::nullopt);
    EXPECT_EQ(any("-2147483648"), INT32_MIN);
    // One above the largest value is refused in either spelling, rather than wrapped or cut to the
    // limit.
    EXPECT_EQ(any("2147483648"), std::nullopt);
    EXPECT_EQ(any("2147483648.0"), std::nullopt);
    EXPECT_EQ(any("Infinity"), std::nullopt);
    // No double holds this number exactly; the nearest is one higher and out of range. It would be
    // lost if the digits were read by way of a double.
    EXPECT_EQ(Numbers::Parse<std::int64_t>("9223372036854775807", NumberStyle::Whole), INT64_MAX);
    // The style is stricter than the type: Whole refuses the point even before a zero.
    EXPECT_EQ(Numbers::Parse<std::int32_t>("7.0", NumberStyle::Whole), std::nullopt);
    // This fits a double but lies above the largest float, about 3.4e38.
    EXPECT_EQ(Numbers::Parse<float>("1e39", NumberStyle::Any), std::nullopt);
}

TEST(NumbersTest, ACultureReadsWhatItWrites) {
    for (const char* id : {"fr-CA", "fr-FR", "de-DE", "en-IN", "ar-EG", "th-TH", "sv-SE"}) {
        const Culture& culture = Culture::Get(id);
        // The values bring in a minus, groups, a fraction and an exponent. Grouped needs its seven
        // places for 1e-7, as with six it would write zero and the text wouldn't read back.
        for (double number : {-1234567.25, 0.5, 1e-7}) {
            for (const std::string& text :
                 {Numbers::RoundTrip(number, culture), Numbers::Grouped(number, 7, culture)})
                EXPECT_EQ(Numbers::Parse<double>(text, NumberStyle::Decimal, culture), number)
                    << id << " " << text;
        }
    }
    EXPECT_EQ(Numbers::Parse<double>("1 234,5", NumberStyle::Decimal, French()), 1234.5);
    // The point isn't taken for a decimal sign where the comma is one, which would otherwise hide
    // a mix-up of cultures.
    EXPECT_EQ(Numbers::Parse<double>("1.5", NumberStyle::Decimal, French()), std::nullopt);
}

TEST(CultureTest, AnUnknownPlaceWritesAsMachinesDo) {
    EXPECT_EQ(Culture::Get("no such place").GetDecimalSeparator(), ".");
}

TEST(CultureTest, TextsStandInTheOrderOfADictionary) {
    const Culture& invariant = Culture::Invariant();
    // Letters weigh before accents and capitals: a stands before B although its code is higher,
    // and été before etude because e comes before u in the third place. Between equal letters the
    // small one is first.
    for (auto [first, second] :
         {std::pair{"a", "B"}, {"a", "A"}, {"été", "etude"}, {"", "a"}, {"icon0009", "icon0010"}}) {
        // Both directions are asked, since sorting breaks if two texts each claim to come first.
        EXPECT_LT(invariant.Compare(first, second), 0) << first << " " << second;
        EXPECT_GT(invariant.Compare(second, first), 0) << first << " " << second;
    }
    EXPECT_EQ(invariant.Compare("same", "same"), 0);
    // U+200D is a joiner without width that the Unicode order passes over, so more than that order
    // has to tell the two apart.
    EXPECT_NE(invariant.Compare("ab", "a\u200Db"), 0) << "two keys must not melt into one";
    // German sorts ö beside o, while in Swedish it is a letter of its own after z.
    EXPECT_LT(German().Compare("ö", "z"), 0);
    EXPECT_GT(Culture::Get("sv-SE").Compare("ö", "z"), 0);
}

TEST(CultureTest, MoneyIsWrittenAsInTheRegion) {
    EXPECT_EQ(Culture::Get("en-US").FormatCurrency(1234.5), "$1,234.50");
    // The gaps are no-break spaces, U+00A0; plain ones would fail here.
    EXPECT_EQ(French().FormatCurrency(1234.5), "1\u00A0234,50\u00A0$");
    EXPECT_EQ(Culture::Get("de").FormatCurrency(2), "2,00\u00A0€");
    // The yen is written without decimals, and its sign is the wide one, U+FFE5.
    EXPECT_EQ(Culture::Get("ja-JP").FormatCurrency(1234), "￥1,234");
    EXPECT_EQ(Culture::Invariant().FormatCurrency(1234.5), "¤1,234.50");
}

TEST(FormatTest, ValuesFillTheirPlaces) {
    // Doubled braces stand for one, so {{{0}}} is a brace, the place {0} and a brace. The null
    // writes nothing, which is why the result ends with True.
    EXPECT_EQ(Format("{1} {0} {{{0}}} {2}{3}", {1, "a", true, nullptr}), "a 1 {1} True");
    EXPECT_EQ(Format("Row{0:00} {0:D3} {1:N6} {1:F2} {0:X2}", {7, 1234.5}),
              "Row07 007 1,234.500000 1234.50 07");
    EXPECT_EQ(Format("{0} {0:R}", {0.5}, German()), "0,5 0,5");
    // One value is given, so {1} asks for one too many. Q is no known form, and the last text is
    // refused for its number of digits.
    for (const char* broken : {"{", "}", "{0", "{}", "{1}", "{-1}", "{x}", "{0:Q}", "{0:F999999999}"})
        EXPECT_THROW(Format(broken, {1}), FormatError) << broken;
}

TEST(UnicodeTest, BrokenTextReadsAsTheReplacementCharacter) {
    EXPECT_EQ(Unicode::Decode("aé€😀"), U"aé€😀");
    // C3 opens a pair that the text cuts short, 80 continues a sequence that never began, and FF
    // doesn't occur in UTF-8. Each gives one replacement character, and reading goes on behind it.
    EXPECT_EQ(Unicode::Decode("a\xC3"), U"a\uFFFD");
    EXPECT_EQ(Unicode::Decode("\x80z\xFF"), U"\uFFFDz\uFFFD");
    EXPECT_EQ(Unicode::ToUtf16("€😀"), u"€😀");
    // Unicode ends at 10FFFF, so this number has no encoding.
    EXPECT_EQ(Unicode::Encode(std::u32string(1, char32_t{0x110000})), "\uFFFD");
}

TEST(UnicodeTest, CaseAndBlanksAreTheSameEverywhere) {
    // The capital of ß is usually two letters, SS, so a change of one letter for one leaves it
    // alone.
    EXPECT_EQ(Unicode::ToUpper("éa1ß"), "ÉA1ß");
    EXPECT_EQ(Unicode::ToLower("ÀI"), "ài");
    EXPECT_EQ(Unicode::Trim(" \u00A0é b\n"), "é b");
    EXPECT_EQ(Unicode::Trim(" \t"), "");
    EXPECT_TRUE(Unicode::EqualIgnoringCase("TRUE", "true"));
    // Unlike ToUpper and ToLower, this comparison doesn't bring É and é together.
    EXPECT_FALSE(Unicode::EqualIgnoringCase("É", "é"));
}

}  // namespace
}  // namespace Engine
