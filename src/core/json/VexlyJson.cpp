/*
 * Offers decoding, encoding and formatting as static calls, each with a JsonDecoder or JsonEncoder
 * of its own where one is needed. JSONDecode leaves its input and the place of an error in static
 * members, so the next decode overwrites them and they must be read before it.
 */
#include "core/json/VexlyJson.h"

#include <algorithm>

#include "core/json/JsonDecoder.h"
#include "core/json/JsonEncoder.h"

namespace Vexly::Json {

using Engine::Table;
using Engine::TablePtr;
using Engine::Value;

namespace {

/// Every byte that begins a character counts once, the longest characters twice.
int CountUnits(std::string_view text) {
    auto units = [](char c) {
        auto byte = static_cast<unsigned char>(c);
        // Bytes of the form 10xxxxxx continue a character and count nothing. Four-byte characters
        // need a surrogate pair in UTF-16: "é" has two bytes and counts 1, U+1F600 has four and
        // counts 2.
        return (byte & 0xC0) == 0x80 ? 0 : byte >= 0xF0 ? 2 : 1;
    };
    int count = 0;
    for (char c : text) count += units(c);
    return count;
}

void BreakLine(std::string& text, int depth) {
    constexpr int indentation = 4;
    text += '\n';
    // Surplus closing brackets can make the depth negative, which would turn into a huge size.
    text.append(static_cast<std::size_t>(std::max(depth, 0) * indentation), ' ');
}

/// The index after the closing quotation mark of the text that begins here.
std::size_t EndOfText(std::string_view json, std::size_t start) {
    std::size_t at = start + 1;
    while (at < json.size() && json[at] != '"') at += json[at] == '\\' ? 2 : 1;
    // A backslash at the very end carries `at` past the text, and an unterminated text has no mark
    // to step over; both end at the size.
    return std::min(at + 1, json.size());
}

}  // namespace

Value VexlyJson::JSONDecode(std::string_view json) {
    LastDecode = json;
    JsonDecoder decoder(json);
    Value value;
    bool isValid = decoder.Read(value);
    LastErrorIndex = isValid ? -1 : CountUnits(json.substr(0, decoder.GetPosition()));
    // A failed read may have left part of a value behind, which is dropped here.
    return isValid ? value : Value();
}

std::string VexlyJson::JSONEncode(const Value& json, bool humanReadable, bool sortKeysAlphabetically) {
    JsonEncoder encoder(sortKeysAlphabetically);
    // Drops the half-written text of a failed encoding.
    if (!encoder.Write(json)) return {};
    std::string compact = encoder.TakeText();
    return humanReadable ? JSONFormat(compact) : compact;
}

std::string VexlyJson::JSONFormat(std::string_view json) {
    std::string text;
    int depth = 0;
    for (std::size_t i = 0, end = 0; i < json.size(); i = end) {
        const char c = json[i];
        // Texts are copied whole, so brackets, commas and blanks inside them change nothing.
        end = c == '"' ? EndOfText(json, i) : i + 1;
        // A closing bracket goes on a new line at the outer depth, while an opening one is
        // followed by a line at the inner depth. Thus "[]" takes three lines, the middle one
        // holding only the indentation.
        if (c == '}' || c == ']') BreakLine(text, --depth);
        // The encoder's blanks after commas are dropped, as line breaks take their place.
        if (c != ' ') text += json.substr(i, end - i);
        if (c == ':') text += ' ';
        if (c == '{' || c == '[') BreakLine(text, ++depth);
        if (c == ',') BreakLine(text, depth);
    }
    return text;
}

TablePtr VexlyJsonExtensions::HashtableFromJson(std::string_view json) {
    Value document = VexlyJson::JSONDecode(json);
    auto table = document.As<TablePtr>();
    // Null and malformed documents end up here too; only VexlyJson::LastErrorIndex still tells
    // them apart.
    return table ? *table : Engine::MakeTable();
}

std::string VexlyJsonExtensions::ToJson(const TablePtr& table, bool sortKeysAlphabetically) {
    return VexlyJson::JSONEncode(table, false, sortKeysAlphabetically);
}

std::string VexlyJsonExtensions::ToJson(const std::map<std::string, std::string>& texts) {
    auto table = Engine::MakeTable();
    for (const auto& [key, text] : texts) table->Set(key, text);
    return ToJson(table);
}

}  // namespace Vexly::Json
