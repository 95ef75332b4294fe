/*
 * Parses JSON by recursive descent, with one character of look-ahead choosing the reader for each
 * value. All readers share the cursor _at and return false on malformed input, which passes
 * straight up through the recursion and leaves the cursor near the trouble for GetPosition. Texts
 * without escapes are handed out as views into the source; others are built in _unescaped, which
 * the next such text overwrites. The source must therefore outlive the decoder's work, and a text
 * must be used before reading goes on.
 */
#include "core/json/JsonDecoder.h"

#include <algorithm>
#include <charconv>
#include <limits>

#include "engine/culture/Numbers.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Json {

using Engine::Value;
namespace Unicode = Engine::Unicode;

namespace {

bool IsDigit(char c) {
    return c >= '0' && c <= '9';
}
bool IsAscii(char c) {
    return static_cast<unsigned char>(c) < 0x80;
}
bool IsPartOfNumber(char c) {
    return IsDigit(c) || c == '+' || c == '-' || c == '.' || c == 'e' || c == 'E';
}
bool IsHighSurrogate(unsigned unit) {
    return unit >= 0xD800 && unit < 0xDC00;
}
bool IsLowSurrogate(unsigned unit) {
    return unit >= 0xDC00 && unit < 0xE000;
}

}  // namespace

bool JsonDecoder::Read(Value& value) {
    SkipBlanks();
    if (_at == _end) return false;
    switch (*_at) {
        case '{':
            return ReadObject(value);
        case '[':
            return ReadArray(value);
        case '"': {
            std::string_view text;
            if (!ReadText(text)) return false;
            value = text;
            return true;
        }
        case 't':
            return ReadWord("true", true, value);
        case 'f':
            return ReadWord("false", false, value);
        case 'n':
            return ReadWord("null", {}, value);
        case 'N':
            return ReadWord("NaN", std::numeric_limits<double>::quiet_NaN(), value);
        case 'I':
            return ReadWord("Infinity", std::numeric_limits<double>::infinity(), value);
        default:
            return ReadNumber(value);
    }
}

void JsonDecoder::SkipBlanks() {
    while (_at != _end && (*_at == ' ' || *_at == '\n' || *_at == '\t' || *_at == '\r')) ++_at;
}

void JsonDecoder::SkipBlanksAndCommas() {
    SkipBlanks();
    while (_at != _end && *_at == ',') {
        ++_at;
        SkipBlanks();
    }
}

// Compares only the word itself and moves the cursor only on a match, so a caller can try
// something else at the same place.
bool JsonDecoder::ReadWord(std::string_view word, Value meaning, Value& value) {
    if (!std::string_view(_at, _end).starts_with(word)) return false;
    _at += word.size();
    value = std::move(meaning);
    return true;
}

bool JsonDecoder::ReadObject(Value& value) {
    // The count goes down again only after success, because a failure ends the whole reading. 256
    // levels pass, the 257th fails.
    if (++_nesting > MaximumNesting) return false;
    ++_at;
    auto table = Engine::MakeTable();
    // Commas are skipped before each member and before the end, so {"a":1,,"b":2,} reads like
    // {"a":1 "b":2}. Anything but a quotation mark ends the loop and must then be the closing
    // brace.
    for (SkipBlanksAndCommas(); _at != _end && *_at == '"'; SkipBlanksAndCommas()) {
        std::string_view name;
        if (!ReadText(name)) return false;
        SkipBlanks();
        if (_at == _end || *_at != ':') return false;
        ++_at;
        // The name may lie in _unescaped, which reading the value can overwrite. The look-up is
        // done with it before Read starts.
        if (!Read((*table)[name])) return false;
    }
    if (_at == _end || *_at != '}') return false;
    ++_at;
    --_nesting;
    value = std::move(table);
    return true;
}

bool JsonDecoder::ReadArray(Value& value) {
    if (++_nesting > MaximumNesting) return false;
    ++_at;
    auto list = Engine::MakeList();
    for (SkipBlanksAndCommas(); _at != _end && *_at != ']'; SkipBlanksAndCommas()) {
        // The element is filled in place. Nested values go into lists and tables of their own, so
        // this list doesn't grow while the reference is in use.
        if (!Read(list->emplace_back())) return false;
    }
    if (_at == _end) return false;
    ++_at;
    --_nesting;
    value = std::move(list);
    return true;
}

bool JsonDecoder::ReadNumber(Value& value) {
    if (ReadWord("-Infinity", -std::numeric_limits<double>::infinity(), value)) return true;
    // Without this check from_chars would also accept ".5" or "inf". Read has already made sure
    // that there is a character.
    if (*_at != '-' && !IsDigit(*_at)) return false;
    double number = 0;
    auto [after, error] = std::from_chars(_at, _end, number);
    // A number must reach the end of its run of number characters. In "5-" from_chars stops before
    // the sign, and the whole run goes to ReadUnusualNumber, as does a result out of range.
    if (error == std::errc{} && (after == _end || !IsPartOfNumber(*after))) {
        _at = after;
        value = number;
        return true;
    }
    return ReadUnusualNumber(value);
}

bool JsonDecoder::ReadUnusualNumber(Value& value) {
    const char* after = std::find_if_not(_at, _end, IsPartOfNumber);
    auto number = Engine::Numbers::Parse<double>({_at, after}, Engine::NumberStyle::Any);
    if (!number) return false;
    _at = after;
    value = *number;
    return true;
}

// Begins at the opening quotation mark. A text that SkipPlainText crosses in one go needs no copy.
bool JsonDecoder::ReadText(std::string_view& text) {
    const char* start = ++_at;
    SkipPlainText();
    if (_at != _end && *_at != '"') return ReadTextWithEscapes(start, text);
    text = {start, _at};
    // Steps over the closing quotation mark; at the end of the source the text is unterminated and
    // fails.
    return _at != _end && *_at++ == '"';
}

bool JsonDecoder::ReadTextWithEscapes(const char* start, std::string_view& text) {
    _unescaped.assign(start, _at);
    while (_at != _end && *_at != '"') {
        if (*_at == '\\') {
            if (!ReadEscape()) return false;
        } else {
            // SkipPlainText stopped at a broken character, which becomes the replacement
            // character. One that stands in the source itself also stops there and comes out the
            // same.
            Unicode::Append(_unescaped, ReadCharacter());
        }
        const char* plain = _at;
        SkipPlainText();
        _unescaped.append(plain, _at);
    }
    text = _unescaped;
    return _at != _end && *_at++ == '"';
}

void JsonDecoder::SkipPlainText() {
    while (_at != _end && *_at != '"' && *_at != '\\') {
        const char* start = _at;
        if (IsAscii(*_at)) {
            ++_at;
        } else if (ReadCharacter() == Unicode::Replacement) {
            // Goes back to the start of the character, so that ReadTextWithEscapes meets it again
            // and appends the replacement.
            _at = start;
            return;
        }
    }
}

char32_t JsonDecoder::ReadCharacter() {
    std::size_t length = 0;
    char32_t character = Unicode::Next({_at, _end}, length);
    _at += length;
    return character;
}

bool JsonDecoder::ReadEscape() {
    constexpr std::string_view letters = "\"\\/bfnrt";
    // Parallel to the letters above: the index of a letter is the index of its meaning.
    constexpr std::string_view meanings = "\"\\/\b\f\n\r\t";
    if (_end - _at < 2) return false;
    if (_at[1] == 'u') return ReadCharacterCode();
    std::size_t index = letters.find(_at[1]);
    // An unknown escape such as "\q" adds nothing, and both of its characters are dropped.
    if (index != std::string_view::npos) _unescaped += meanings[index];
    ++_at;
    // Skips a whole character, since several bytes may follow the backslash.
    ReadCharacter();
    return true;
}

bool JsonDecoder::ReadCharacterCode() {
    unsigned unit = 0;
    if (!ReadUnit(unit)) return false;
    char32_t code = unit;
    if (IsHighSurrogate(unit)) {
        const char* afterFirst = _at;
        unsigned second = 0;
        if (ReadUnit(second) && IsLowSurrogate(second)) {
            code = 0x10000 + ((unit - 0xD800) << 10) + (second - 0xDC00);
        } else {
            code = Unicode::Replacement;
            _at = afterFirst;
        }
    } else if (IsLowSurrogate(unit)) {
        code = Unicode::Replacement;
    }
    Unicode::Append(_unescaped, code);
    return true;
}

bool JsonDecoder::ReadUnit(unsigned& unit) {
    constexpr int length = 6;
    if (_end - _at < length || _at[0] != '\\' || _at[1] != 'u') return false;
    if (std::from_chars(_at + 2, _at + length, unit, 16).ptr != _at + length) return false;
    _at += length;
    return true;
}

}  // namespace Vexly::Json
