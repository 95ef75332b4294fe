/*
 * Turns Hindi in Unicode into the glyph order of an old keyboard font and back. The tests move the
 * results down by the processor's offset, so that they can be compared as plain key strokes.
 */
#include "localisation_audio/localisation/HindiProcessor.h"

#include <gtest/gtest.h>

#include "engine/culture/Unicode.h"

namespace Vexly::Localization::Processors {
namespace {

/// As it is typed on the keys of the font, with "|" around what isn't in its glyphs.
std::string KeysOf(const std::string& text) {
    std::u32string keys;
    for (char32_t character : Engine::Unicode::Decode(HindiProcessor::Process(text))) {
        // Glyphs lie at the offset and above. What is below it was left as it was and gets its
        // bars here, so a blank shows as "| |".
        if (character >= HindiProcessor::Offset)
            keys += character - HindiProcessor::Offset;
        else
            keys += {U'|', character, U'|'};
    }
    return Engine::Unicode::Encode(keys);
}

TEST(HindiProcessorTest, TypesHindiAsAnOldFontDrawsIt) {
    struct {
        const char* text;
        const char* keys;
    } cases[] = {
        {"शेर", "'ksj"},
        {"हाथी", "gkFkh"},
        {"कि", "fd"},
        {"स्थिति कि", "fLFkfr| |fd"},
        {"गाड़ियाँ", "xkfM+;k¡"},
        {"गा\u095Cी", "xkM+h"},
        {"मूर्ति", "ewfrZ"},
        {"पार्क, वर्षा।", "ikdZ] o\"kkZA"},
        {"र्क पार्क", "j~d| |ikj~d"},
        {"क्षत्रिय", "{kf=;"},
        {"'क' \"ख\" '", "^d*| |Þ[kß| ||'|"},
        {"ि", "|ि|"},
        {"{0} शेर", "|{||0||}|| |'ksj"},
        {"", ""},
    };
    // In "कि" the vowel sign follows its consonant, but it is drawn before it, hence "fd" with "f"
    // for the sign. A sign without a consonant stays as it is, and so does a quote without a
    // partner.
    for (const auto& [text, keys] : cases) EXPECT_EQ(KeysOf(text), keys) << text;
}

TEST(HindiProcessorTest, BringsLettersBack) {
    for (const char* text : {"शेर और हाथी", "भालू, घर।", "{0} (५)"})
        EXPECT_EQ(HindiProcessor::Revert(HindiProcessor::Process(text)), text);
}

}  // namespace
}  // namespace Vexly::Localization::Processors
