/*
 * Replaces numeric character references by the characters they stand for, in one pass from left to
 * right for each notation. Decode tries a reference at the current index, joined with its
 * neighbour where the two form a surrogate pair, and otherwise copies up to the next '&'. Where
 * both notations count, the decimal pass comes first and the hexadecimal one reads its result, so
 * "&#38;#x41;" turns into "&#x41;" and then into "A".
 */
#include "core/json/CharacterReferences.h"

#include <charconv>
#include <optional>

#include "engine/culture/Unicode.h"

namespace Vexly::Json {

namespace {

enum class Form { Plain, Json };

/// The number of the reference at `at`, which moves behind it; none when there is no well-formed one.
std::optional<char32_t> ReadReference(std::string_view source, std::size_t& at, bool hexadecimal) {
    const std::string_view marker = hexadecimal ? "&#x" : "&#";
    if (!source.substr(at).starts_with(marker)) return {};
    const char* end = source.data() + source.size();
    std::uint32_t number = 0;
    auto [after, error] =
        std::from_chars(source.data() + at + marker.size(), end, number, hexadecimal ? 16 : 10);
    // No digits, a number beyond 32 bits or a missing semicolon leave `at` alone, and the caller
    // copies the characters as they stand.
    if (error != std::errc{} || after == end || *after != ';') return {};
    at = static_cast<std::size_t>(after + 1 - source.data());
    return number;
}

/// Characters outside the basic plane may come as two neighbouring references, one for each UTF-16 unit.
char32_t JoinWithNext(char32_t code, std::string_view source, std::size_t& at, bool hexadecimal) {
    if (code < 0xD800 || code > 0xDBFF) return code;
    std::size_t afterNext = at;
    auto next = ReadReference(source, afterNext, hexadecimal);
    if (!next || *next < 0xDC00 || *next > 0xDFFF) return code;
    at = afterNext;
    // The units 0xD83D and 0xDE00 (55357 and 56832) give 0x10000 + 0xF400 + 0x200 = 0x1F600.
    return 0x10000 + ((code - 0xD800) << 10) + (*next - 0xDC00);
}

std::string Decode(std::string_view source, bool hexadecimal, Form form) {
    std::string text;
    std::size_t at = 0;
    while (at < source.size()) {
        if (auto code = ReadReference(source, at, hexadecimal)) {
            code = JoinWithNext(*code, source, at, hexadecimal);
            if (form == Form::Json && (*code == '"' || *code == '\\')) text += '\\';
            Engine::Unicode::Append(text, *code);
        } else {
            // The search starts behind `at`, so an '&' that begins no reference is copied and the
            // loop still advances.
            std::size_t next = std::min(source.find('&', at + 1), source.size());
            text += source.substr(at, next - at);
            at = next;
        }
    }
    return text;
}

}  // namespace

std::string DecodeHtmlChars(std::string_view source, bool hexadecimal) {
    return Decode(source, hexadecimal, Form::Plain);
}

std::string DecodeChars(std::string_view source) {
    return DecodeHtmlChars(DecodeHtmlChars(source, false), true);
}

std::string DecodeCharsAsJson(std::string_view source) {
    return Decode(Decode(source, false, Form::Json), true, Form::Json);
}

}  // namespace Vexly::Json
