/*
 * Checks how LayOutText chooses fonts and glyphs, adds up widths, breaks lines and reads tags, and
 * how MakeGlyphMesh turns a layout into a mesh and a shared texture. LinesOf and WidthOf reduce a
 * layout to strings and a number that are easy to compare. At the default size the widths are in
 * ems, so a maxWidth of 4 means four times the font size.
 */
#include "engine/text/TextLayout.h"

#include <set>

#include "engine/Fixture.h"
#include "engine/culture/Unicode.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/text/FontFile.h"
#include "engine/text/GlyphMesh.h"

namespace Engine {
namespace {

const Path NotoSans = "/usr/share/fonts/truetype/noto/NotoSans-Regular.ttf";

// Cuts the text where the next line begins, so spaces, line ends and tags stay with the line
// before. It also checks that no line is wider than allowed; a maxWidth of 0 sets no limit.
std::vector<std::string> LinesOf(const std::string& text, TextStyle style) {
    std::vector<std::string> lines;
    TextLayout layout = LayOutText(text, style);
    for (std::size_t i = 0; i < layout.lines.size(); ++i) {
        std::size_t end = i + 1 < layout.lines.size() ? layout.lines[i + 1].begin : text.size();
        lines.push_back(text.substr(layout.lines[i].begin, end - layout.lines[i].begin));
        EXPECT_TRUE(style.maxWidth == 0 || layout.lines[i].width <= style.maxWidth + 0.001f) << lines.back();
    }
    return lines;
}

float WidthOf(const std::string& text) {
    return LayOutText(text, {}).size.x;
}

TEST(TextLayoutTest, OneTextMixesAllScripts) {
    TextLayout layout = LayOutText("Tiger Τίγρη Тигр बाघ เสือ 老虎 トラ 호랑이", {});
    std::set<const FontFile*> files;
    for (const PlacedGlyph& glyph : layout.glyphs) {
        // Index 0 is the glyph that fonts show for a missing character.
        EXPECT_NE(glyph.index, 0u) << "a character without a glyph";
        files.insert(glyph.file);
    }
    EXPECT_GE(files.size(), 3u);
}

TEST(TextLayoutTest, SharedCharactersTakeTheFormOfTheLanguage) {
    // The character is the same code point in all three languages, so the language alone can
    // change the glyph.
    auto boneIn = [](const char* language) {
        return LayOutText("骨", {.language = language}).glyphs.at(0).index;
    };
    EXPECT_NE(boneIn("ja"), boneIn("zh-Hans"));
    EXPECT_NE(boneIn("zh-Hant"), boneIn("zh-Hans"));
}

TEST(TextLayoutTest, AdvancesAddUp) {
    EXPECT_GT(WidthOf(" "), 0.1f);
    EXPECT_NEAR(WidthOf("a a") - 2 * WidthOf("a"), WidthOf(" "), 1e-4f);
    // Spaces at the end count towards the width.
    EXPECT_NEAR(WidthOf("a  "), WidthOf("a") + 2 * WidthOf(" "), 1e-4f);
    EXPECT_EQ(LayOutText("", {}).size.x, 0);
    // Eight times the default width at size 8 means that the default size is 1.
    EXPECT_NEAR(LayOutText("ab", {.size = 8}).size.x, 8 * WidthOf("ab"), 1e-3f);
}

TEST(TextLayoutTest, LinesBreakWhereTheLanguageAllowsIt) {
    using Lines = std::vector<std::string>;
    TextStyle plain{.maxWidth = 4};
    // A line end belongs to the line it closes, so the empty line is a "\n" of its own.
    EXPECT_EQ(LinesOf("one two\n\nthree four", plain), (Lines{"one two\n", "\n", "three ", "four"}));
    // A word too long for any line starts on a fresh one and is then cut between letters.
    EXPECT_EQ(LinesOf("a incomprehensible b", plain), (Lines{"a ", "incompr", "ehensibl", "e b"}));
    // Six of the seven full-width characters would fit, but the full stop may not begin a line, so
    // it takes the character before it along.
    EXPECT_EQ(LinesOf("老虎在森林里。", {.maxWidth = 6}), (Lines{"老虎在森林", "里。"}));
    // Thai puts no spaces between words, so the break has to be found from the words themselves.
    EXPECT_EQ(LinesOf("เสืออยู่ในป่า", {.maxWidth = 3.5f}), (Lines{"เสืออยู่ใน", "ป่า"}));
    // The first line begins at byte 3, behind the opening tag, while the closing tag lies within
    // it.
    EXPECT_EQ(LinesOf("<b>one</b> two three", {.isRich = true, .maxWidth = 4.5f}),
              (Lines{"one</b> two ", "three"}));
    // A text exactly as wide as the limit must not be broken by rounding.
    EXPECT_EQ(LinesOf("one two", {.maxWidth = WidthOf("one two")}), (Lines{"one two"}));
}

TEST(TextLayoutTest, TagsStyleTheTextAndOthersStayInIt) {
    TextLayout layout =
        LayOutText("a<color=#FF0000>b<i>c</i></color>d", {.color = {0, 0, 0, 128}, .isRich = true});
    ASSERT_EQ(layout.glyphs.size(), 4u);
    // The tag names no alpha, so the 128 of the style stays.
    EXPECT_EQ(layout.glyphs[1].color, Color32(255, 0, 0, 128));
    EXPECT_TRUE(layout.glyphs[2].isItalic);
    EXPECT_EQ(layout.glyphs[3].color, Color32(0, 0, 0, 128));
    EXPECT_FALSE(layout.glyphs[3].isItalic);
    // What is not a known, complete tag is shown as written: one glyph for each of these ASCII
    // characters.
    for (const char* text : {"1<2", "</b>", "<u>", "<color=beautiful>", "<"}) {
        TextStyle rich{.isRich = true};
        EXPECT_EQ(LayOutText(text, rich).glyphs.size(), std::string(text).size()) << text;
    }
}

TEST(TextLayoutTest, BrokenTextIsShownAsFarAsItGoes) {
    // Among these are stray and cut-off UTF-8 bytes, an accent with no letter below it, an encoded
    // surrogate and a lone line end.
    for (const char* text : {"\xFFsome\xC3", "a\r\tb", "\u200B\u0301", "\xED\xA0\x80", "\n"})
        EXPECT_GE(LayOutText(text, {.isRich = true, .maxWidth = 1}).lines.size(), 1u);
}

class FontTest : public WorldTest {
protected:
    TemporaryFolder Folder;
};

TEST_F(FontTest, TheNextFontServesForAMissingOrForeignOne) {
    Path foreign = Folder.Write("foreign.ttf", Bytes(1000, 'x'));
    auto font = std::make_shared<Font>("Odd", std::vector<Path>{"missing.ttf", foreign});
    // Neither file can be used, so the width must equal that of the default font.
    EXPECT_EQ(LayOutText("abc", {.font = font}).size.x, WidthOf("abc"));
    EXPECT_TRUE(Logged.HasProblem("missing.ttf"));
    EXPECT_TRUE(Logged.HasProblem("foreign.ttf"));
}

TEST_F(FontTest, DamagedFontsNeverCrash) {
    Bytes sound = Files::ReadBytes(NotoSans);
    Mesh mesh;
    for (unsigned seed = 1; seed <= 20; ++seed) {
        Bytes damaged = sound;
        // Every fourth font is also cut short, from 4/21 of its size for seed 4 to 20/21 for seed
        // 20.
        if (seed % 4 == 0) damaged.resize(damaged.size() * seed / 21);
        unsigned place = seed;
        for (int i = 0; i < 2000; ++i) {
            // Unsigned overflow wraps, so a seed gives the same damage on each run and a crash can
            // be repeated.
            place = place * 1664525 + 1013904223;
            damaged[place % damaged.size()] = static_cast<std::uint8_t>(place >> 24);
        }
        Path file = Folder.Write("damaged" + std::to_string(seed) + ".ttf", damaged);
        auto font = std::make_shared<Font>("Damaged", std::vector<Path>{file});
        // No result is expected, just an orderly return. Making the mesh as well reaches the
        // outlines, which layout alone may not need.
        MakeGlyphMesh(LayOutText("The quick brown fox, ÄÖÜ, Γειά, Привет", {.font = font}), {}, mesh);
    }
}

TEST(GlyphMeshTest, TextsKeepTheirGlyphsWhenATextureIsFull) {
    auto ideographs = [](char32_t first, int count) {
        std::u32string text;
        for (int i = 0; i < count; ++i) text += first + static_cast<char32_t>(i);
        return LayOutText(Unicode::Encode(text), {});
    };
    Mesh early;
    Mesh late;
    auto earlyTexture = MakeGlyphMesh(ideographs(0x4E00, 1), {}, early);
    Image before = earlyTexture->GetImage();
    auto lateTexture = earlyTexture;
    // Adds 400 new characters a round until another texture comes back. The bound ends the loop
    // after at most 21 rounds if none does.
    for (char32_t first = 0x5000; lateTexture == earlyTexture && first < 0x7000; first += 400)
        lateTexture = MakeGlyphMesh(ideographs(first, 400), {}, late);
    EXPECT_NE(lateTexture, earlyTexture);
    // Four corners for each of 400 glyphs: the text that found the texture full is whole in the
    // new one.
    EXPECT_EQ(late.GetVertexCount(), 1600u);
    // Corners 0 and 2 lie opposite each other, so their mean is the middle of the glyph. The width
    // scales both axes, which takes the image to be square.
    Vector2 middle = (early.GetUvs()[0] + early.GetUvs()[2]) / 2 * static_cast<float>(before.width);
    for (int x = -20; x < 20; ++x) {
        auto column = static_cast<int>(middle.x) + x;
        EXPECT_EQ(*before.At(column, static_cast<int>(middle.y)),
                  *earlyTexture->GetImage().At(column, static_cast<int>(middle.y)));
    }
}

}  // namespace
}  // namespace Engine
