/*
 * Reads, changes and writes UTF-8 texts with the help of ICU. Next and Append are the base: they
 * turn bytes into one code point and back, and the conversions, the case mapping and Trim are
 * loops over them. As both put the replacement character in place of what is broken, those loops
 * need no error handling. Split and EqualIgnoringCase work on bytes instead, and FindLineBreaks
 * leaves the reading to ICU.
 */
#include "engine/culture/Unicode.h"

#include <unicode/brkiter.h>
#include <unicode/uchar.h>
#include <unicode/utext.h>
#include <unicode/utf16.h>
#include <unicode/utf8.h>

#include <algorithm>
#include <memory>
#include <sstream>

namespace Engine::Unicode {

// `index` must lie before the end of the text. It moves by at least one byte even when the bytes
// are broken, so loops over it come to an end.
char32_t Next(std::string_view text, std::size_t& index) {
    auto place = static_cast<std::int64_t>(index);
    auto length = static_cast<std::int64_t>(text.size());
    UChar32 codePoint = 0;
    U8_NEXT_OR_FFFD(text.data(), place, length, codePoint);
    index = static_cast<std::size_t>(place);
    return static_cast<char32_t>(codePoint);
}

void Append(std::string& text, char32_t codePoint) {
    char units[U8_MAX_LENGTH];
    int count = 0;
    // The macro below checks nothing, and surrogates have no valid form in UTF-8.
    if (codePoint > 0x10FFFF || U_IS_SURROGATE(codePoint)) codePoint = Replacement;
    U8_APPEND_UNSAFE(units, count, codePoint);
    text.append(units, static_cast<std::size_t>(count));
}

std::u32string Decode(std::string_view text) {
    std::u32string codePoints;
    codePoints.reserve(text.size());
    for (std::size_t i = 0; i < text.size();) codePoints += Next(text, i);
    return codePoints;
}

std::string Encode(std::u32string_view codePoints) {
    std::string text;
    text.reserve(codePoints.size());
    for (char32_t codePoint : codePoints) Append(text, codePoint);
    return text;
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    // Enough for any text: one to three bytes give one unit, four bytes give two.
    units.reserve(text.size());
    for (std::size_t i = 0; i < text.size();) {
        char32_t codePoint = Next(text, i);
        if (codePoint < 0x10000) {
            units += static_cast<char16_t>(codePoint);
        } else {
            // Above U+FFFF a code point takes a pair: U+1F600 becomes D83D DE00.
            units += static_cast<char16_t>(U16_LEAD(codePoint));
            units += static_cast<char16_t>(U16_TRAIL(codePoint));
        }
    }
    return units;
}

char32_t ToUpper(char32_t codePoint) {
    // Maps one code point to one, so "ß", whose capital form is two letters, stays as it is.
    return static_cast<char32_t>(u_toupper(static_cast<UChar32>(codePoint)));
}
char32_t ToLower(char32_t codePoint) {
    return static_cast<char32_t>(u_tolower(static_cast<UChar32>(codePoint)));
}
bool IsLetter(char32_t codePoint) {
    return u_isalpha(static_cast<UChar32>(codePoint));
}
bool IsBlank(char32_t codePoint) {
    return u_isUWhiteSpace(static_cast<UChar32>(codePoint));
}

namespace {

std::string Mapped(std::string_view text, char32_t (*map)(char32_t)) {
    std::string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size();) Append(result, map(Next(text, i)));
    return result;
}

char FoldAscii(char c) {
    return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c;
}

}  // namespace

std::string ToUpper(std::string_view text) {
    // The parameter type of Mapped picks the overload for a single code point.
    return Mapped(text, ToUpper);
}
std::string ToLower(std::string_view text) {
    return Mapped(text, ToLower);
}

std::vector<std::string> Split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream stream(text);
    // "a,,b" gives an empty part in the middle, "a,b," gives two parts, and an empty text gives
    // none.
    for (std::string part; std::getline(stream, part, separator);) parts.push_back(part);
    return parts;
}

std::string_view Trim(std::string_view text) {
    // Begins with an impossible range, which remains when all is blank. Otherwise `begin` stays at
    // the first character that isn't blank and `end` moves behind the last: "  ab " gives 2 and 4.
    // The result points into the caller's text.
    std::size_t begin = text.size();
    std::size_t end = 0;
    for (std::size_t i = 0; i < text.size();) {
        std::size_t start = i;
        if (IsBlank(Next(text, i))) continue;
        begin = std::min(begin, start);
        end = i;
    }
    return begin < end ? text.substr(begin, end - begin) : std::string_view{};
}

std::vector<std::size_t> FindLineBreaks(std::string_view text) {
    std::vector<std::size_t> places;
    UErrorCode status = U_ZERO_ERROR;
    // Made once, as loading the rules is costly; each call works on a clone because setText
    // changes the iterator. When it can't be made, no places are returned.
    static const std::unique_ptr<icu::BreakIterator> prototype(
        icu::BreakIterator::createLineInstance(icu::Locale::getRoot(), status));
    if (!prototype) return places;
    std::unique_ptr<icu::BreakIterator> breaks(prototype->clone());
    UText* source = utext_openUTF8(nullptr, text.data(), static_cast<std::int64_t>(text.size()), &status);
    breaks->setText(source, status);
    // The places are byte offsets, since the iterator reads the UTF-8 directly. The start of the
    // text is not among them, but its end is.
    for (int place = breaks->next(); U_SUCCESS(status) && place != icu::BreakIterator::DONE;
         place = breaks->next())
        places.push_back(static_cast<std::size_t>(place));
    utext_close(source);
    return places;
}

bool EqualIgnoringCase(std::string_view a, std::string_view b) {
    // Bytes above 0x7F pass through FoldAscii unchanged, so other letters must match exactly.
    return std::ranges::equal(a, b, {}, FoldAscii, FoldAscii);
}

}  // namespace Engine::Unicode
