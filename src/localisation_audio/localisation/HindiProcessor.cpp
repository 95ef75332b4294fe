#include "localisation_audio/localisation/HindiProcessor.h"

#include <algorithm>
#include <functional>
#include <regex>
#include <vector>

#include "engine/culture/Unicode.h"
#include "localisation_audio/localisation/KrutiDev.h"
#include "localisation_audio/localisation/Texts.h"

namespace Vexly::Localization::Processors {

namespace Unicode = Engine::Unicode;

namespace {

struct Replacement {
    std::string unicode;
    std::string glyphs;
};

const std::vector<Replacement>& GetReplacements() {
    static const auto replacements = [] {
        std::vector<Replacement> made;
        for (const auto& [unicode, keys] : KrutiDev::Letters) {
            std::u32string glyphs = Unicode::Decode(keys);
            for (char32_t& glyph : glyphs) glyph += HindiProcessor::Offset;
            made.push_back({std::string(unicode), Unicode::Encode(glyphs)});
        }
        return made;
    }();
    return replacements;
}

constexpr wchar_t GlyphOf(char key) {
    return static_cast<wchar_t>(HindiProcessor::Offset) + key;
}

/// Consonants that grow together: all but the last have a virama.
const std::wstring Group = L"(?:[\u0915-\u0939]\u093C?\u094D)*[\u0915-\u0939]\u093C?";

/// The font draws in the order of the pen: the short i before the consonants that it follows in speech, the r
/// that begins a syllable behind it.
std::string OrderForPen(const std::string& text) {
    static const std::wregex shortI(L"(" + Group + L")\u093F");
    static const std::wregex reph(
        L"\u0930\u094D(" + Group +
        L"[\u093E\u0940\u0941\u0942\u0943\u0947\u0948\u094B\u094C\u0902:\u0901\u0945]*)");
    std::u32string characters = Unicode::Decode(text);
    std::wstring ordered(characters.begin(), characters.end());
    ordered = std::regex_replace(ordered, shortI, GlyphOf('f') + std::wstring(L"$1"));
    // A text that begins with this r spells letters out.
    if (!ordered.starts_with(L"\u0930\u094D"))
        ordered = std::regex_replace(ordered, reph, std::wstring(L"$1") + GlyphOf('Z'));
    return Unicode::Encode(std::u32string(ordered.begin(), ordered.end()));
}

}  // namespace

bool HindiProcessor::IsSupported(const Locales::Locale& locale) {
    return locale.GetLanguage().Alpha2 == "HI";
}

std::string HindiProcessor::Process(std::string_view value) {
    static const std::regex quoted("'([^']*)'");
    static const std::regex doublyQuoted("\"([^\"]*)\"");
    std::string text = std::regex_replace(std::string(value), quoted, "‘$1’");
    text = std::regex_replace(text, doublyQuoted, "“$1”");
    for (const auto& [composed, parts] : KrutiDev::Dotted) ReplaceAll(text, composed, parts);
    text = OrderForPen(text);
    for (const auto& [unicode, glyphs] : GetReplacements()) ReplaceAll(text, unicode, glyphs);
    return text;
}

std::string HindiProcessor::Revert(std::string_view value) {
    auto replacements = GetReplacements();
    // Whole letters often begin with the glyph of their half. Of those that look the same, the last one is
    // the most common.
    std::ranges::reverse(replacements);
    std::ranges::stable_sort(replacements, std::greater(), [](const auto& r) { return r.glyphs.size(); });
    std::string text;
    while (!value.empty()) {
        auto found =
            std::ranges::find_if(replacements, [&](const auto& r) { return value.starts_with(r.glyphs); });
        bool isGlyph = found != replacements.end();
        text += isGlyph ? found->unicode : value.substr(0, 1);
        value.remove_prefix(isGlyph ? found->glyphs.size() : 1);
    }
    return text;
}

}  // namespace Vexly::Localization::Processors
