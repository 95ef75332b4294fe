/*
 * Turns a value into JSON by walking it recursively and appending to _text. Write chooses by kind,
 * and lists and tables call it again for what they hold. A false result stops the walk at once and
 * leaves half a document in _text, along with a raised _nesting, so an encoder that has failed
 * can't be used for another value. Characters outside printable ASCII leave as escapes, which
 * JsonDecoder turns back.
 */
#include "core/json/JsonEncoder.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <functional>

#include "core/json/JsonDecoder.h"
#include "engine/culture/Numbers.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Json {

using Engine::List;
using Engine::ListPtr;
using Engine::Table;
using Engine::TablePtr;
using Engine::Value;

namespace {

bool IsPlain(char c) {
    // Bytes of 0x80 and above fail whether char is signed or not: they are either negative or
    // greater than 126.
    return c >= 32 && c <= 126 && c != '"' && c != '\\';
}

void AppendUnit(std::string& text, unsigned unit) {
    text += "\\u";
    // Takes four bits at a time from the top, so 0xE9 gives "00e9" with its leading zeros.
    for (int shift = 12; shift >= 0; shift -= 4) text += "0123456789abcdef"[unit >> shift & 0xF];
}

void AppendEscape(std::string& text, char32_t character) {
    // Parallel to the letters below, character by character.
    constexpr std::u32string_view escaped = U"\"\\\b\t\n\f\r";
    constexpr std::string_view letters = "\"\\btnfr";
    std::size_t index = escaped.find(character);
    if (index != std::u32string_view::npos) {
        text += '\\';
        text += letters[index];
    } else if (character < 0x10000) {
        AppendUnit(text, character);
    } else {
        AppendUnit(text, 0xD800 + ((character - 0x10000) >> 10));
        AppendUnit(text, 0xDC00 + ((character - 0x10000) & 0x3FF));
    }
}

// Sorts references, so the table keeps its own order and must outlive the result. The order
// follows the current culture, and keys which that culture finds equal stay as the table had them.
std::vector<std::reference_wrapper<const Table::Entry>> SortedEntries(const Table& table) {
    std::vector<std::reference_wrapper<const Table::Entry>> entries(table.begin(), table.end());
    const Engine::Culture& culture = Engine::Culture::GetCurrent();
    std::ranges::stable_sort(entries, [&](const Table::Entry& a, const Table::Entry& b) {
        return culture.Compare(a.key, b.key) < 0;
    });
    return entries;
}

}  // namespace

bool JsonEncoder::Write(const Value& value) {
    switch (value.GetKind()) {
        case Value::Kind::None:
            _text += "null";
            return true;
        case Value::Kind::Bool:
            _text += value.Get<bool>() ? "true" : "false";
            return true;
        case Value::Kind::Text:
            WriteText(value.Get<std::string>());
            return true;
        case Value::Kind::List:
            return WriteList(*value.Get<ListPtr>());
        case Value::Kind::Table:
            return WriteTable(*value.Get<TablePtr>());
        case Value::Kind::Object:
            return false;
        default:
            // The numeric kinds all pass through double, which holds whole numbers exactly up to
            // 2^53.
            WriteNumber(value.AsNumber());
            return true;
    }
}

bool JsonEncoder::WriteList(const List& list) {
    // The limit is the decoder's, and it also ends the walk through a list or table that contains
    // itself.
    if (++_nesting > MaximumNesting) return false;
    _text += '[';
    for (const Value& element : list) {
        // Comparing addresses finds the first element, the only one without a separator.
        if (&element != &list.front()) _text += ", ";
        if (!Write(element)) return false;
    }
    _text += ']';
    --_nesting;
    return true;
}

bool JsonEncoder::WriteTable(const Table& table) {
    if (++_nesting > MaximumNesting) return false;
    _text += '{';
    const char* separator = "";
    auto writeMember = [&](const Table::Entry& entry) {
        _text += separator;
        separator = ", ";
        WriteText(entry.key);
        _text += ':';
        return Write(entry.value);
    };
    // all_of stops at the first member that can't be written. The brace still follows, but the
    // result is false.
    bool isComplete = _sortKeys ? std::ranges::all_of(SortedEntries(table), writeMember)
                                : std::ranges::all_of(table, writeMember);
    _text += '}';
    --_nesting;
    return isComplete;
}

void JsonEncoder::WriteText(std::string_view text) {
    _text += '"';
    for (std::size_t at = 0; at < text.size();) {
        std::size_t start = at;
        while (at < text.size() && IsPlain(text[at])) ++at;
        _text += text.substr(start, at - start);
        // Next moves `at` behind the character, so one of several bytes becomes a single escape or
        // pair.
        if (at < text.size()) AppendEscape(_text, Engine::Unicode::Next(text, at));
    }
    _text += '"';
}

void JsonEncoder::WriteNumber(double number) {
    constexpr double exactIntegers = 1e15;
    char digits[32];
    // Below 1e15 a whole number fits both double and int64 exactly: 5.0 becomes "5", and -0.0
    // becomes "0". NaN and the infinities fail the first comparison and go to RoundTrip.
    if (std::abs(number) < exactIntegers && number == std::trunc(number)) {
        auto end = std::to_chars(std::begin(digits), std::end(digits), static_cast<std::int64_t>(number)).ptr;
        _text.append(digits, end);
    } else {
        _text += Engine::Numbers::RoundTrip(number);
    }
}

}  // namespace Vexly::Json
