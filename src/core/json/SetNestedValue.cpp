/*
 * Changes values deep inside a table along a path of names joined by dots. Set takes one segment
 * at a time and goes down through tables, and through all the tables of a list; SetLast then
 * replaces what the last segment names, according to its present kind. Segments that lead nowhere
 * end their branch silently. The tables are changed in place, so everyone who shares them sees the
 * new values.
 */
#include <ranges>
#include <regex>
#include <span>

#include "core/debugging/Devevid.h"
#include "core/extensions/Convert.h"
#include "core/json/JsonFile.h"
#include "engine/base/Errors.h"

namespace Vexly::Json {

using Engine::List;
using Engine::ListPtr;
using Engine::Table;
using Engine::TablePtr;
using Engine::Value;

namespace {

using Segments = std::span<const std::string>;

// Empty parts are kept and blanks aren't trimmed: "a,, b" gives "a", "" and " b". An empty text
// gives no parts at all.
std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    for (auto part : std::views::split(text, separator)) parts.emplace_back(part.begin(), part.end());
    return parts;
}

/// The element of a list that a segment such as "rows[2]" names.
Value* FindElement(Table& table, const std::string& segment) {
    // At most nine digits, so that stoul can't overflow.
    static const std::regex brackets("\\[(\\d{1,9})\\]");
    std::smatch match;
    if (!std::regex_search(segment, match, brackets)) return nullptr;
    // Without its brackets "rows[2]" names the list "rows". The index counts from 0, and one past
    // the end finds nothing.
    const auto* list = table.FindAs<ListPtr>(std::regex_replace(segment, brackets, ""));
    std::size_t index = std::stoul(match[1]);
    return list && index < (*list)->size() ? &(**list)[index] : nullptr;
}

Value* FindCurrent(Table& table, const std::string& segment) {
    // A key that is literally called "rows[2]" goes before the element of "rows".
    Value* value = table.Find(segment);
    return value ? value : FindElement(table, segment);
}

template <class T>
Value As(const Value& value) {
    if (auto converted = Extensions::Convert<T>(value)) return *converted;
    // Turns a failed conversion into an exception, so ReplaceValue handles it together with those
    // that the conversion itself throws.
    throw Engine::FormatError("It is not in the correct format");
}

// Keeps the old kind: the text "5" becomes the double 5 where a double stood. SetLast lets neither
// none nor lists, tables and objects come here.
Value ToKindOf(const Value& current, const Value& value) {
    switch (current.GetKind()) {
        case Value::Kind::Bool:
            return As<bool>(value);
        case Value::Kind::Int:
            return As<std::int32_t>(value);
        case Value::Kind::Long:
            return As<std::int64_t>(value);
        case Value::Kind::Float:
            return As<float>(value);
        case Value::Kind::Double:
            return As<double>(value);
        default:
            return As<std::string>(value);
    }
}

void ReplaceList(Table& table, const std::string& segment, const Value& value) {
    static const std::regex reference("ArrayList\\[\\d+\\]");
    auto text = value.As<std::string>();
    // Only a text can replace a list. One that contains something like "ArrayList[3]" leaves the
    // list as it is.
    if (!text || std::regex_search(*text, reference)) return;
    auto parts = Split(*text, ',');
    // "1,2,3" gives three texts, whatever kind the old elements had.
    table.Set(segment, std::make_shared<List>(parts.begin(), parts.end()));
}

void ReplaceValue(Table& table, const std::string& segment, const Value& value) {
    // SetLast has already found the value, so the pointer isn't null.
    Value& current = *FindCurrent(table, segment);
    try {
        // The conversion is finished before the assignment, so a failure leaves the old value in
        // place.
        current = ToKindOf(current, value);
    } catch (const Engine::Error& error) {
        // A failure on a direct member is only logged. For an element named by its index the error
        // goes on to the caller of SetNestedValue and ends the whole walk.
        if (!table.Contains(segment)) throw;
        Debugging::Devevid::LogWarningFormat(JsonFile::DevevidTag,
                                             "Unable to convert \"{0}\" to \"{1}\". {2}",
                                             {value, current.KindName(), error.what()});
    }
}

void SetLast(Table& table, const std::string& segment, const Value& value) {
    const Value* current = FindCurrent(table, segment);
    // None has no kind that the new value could take, so it stays.
    if (!current || current->IsNone()) return;
    if (current->As<ListPtr>())
        ReplaceList(table, segment, value);
    else if (current->GetKind() < Value::Kind::List)
        ReplaceValue(table, segment, value);
    else {
        Debugging::Devevid::LogWarningFormat(
            JsonFile::DevevidTag,
            "Type \"{0}\" is unsupported. Supported types: ArrayList, String, ValueType.",
            {current->KindName()});
    }
}

// Needs at least one segment. For "rows.price" every table in "rows" gets the rest of the path,
// "price"; for "rows[2].price" FindCurrent has already picked the third.
void Set(Table& table, Segments path, const Value& value) {
    if (path.size() == 1) return SetLast(table, path.front(), value);
    const Value* current = FindCurrent(table, path.front());
    if (!current) return;
    auto descend = [&](const Value& next) {
        // Elements that are no tables are passed over, lists within lists among them.
        if (auto inner = next.As<TablePtr>()) Set(**inner, path.subspan(1), value);
    };
    if (auto list = current->As<ListPtr>())
        std::ranges::for_each(**list, descend);
    else
        descend(*current);
}

}  // namespace

void JsonFile::SetNestedValue(std::string_view keyPath, const TablePtr& dictionary, const Value& value) {
    // A path that isn't empty splits into at least one segment, as Set needs. The segments live
    // until the call is over.
    if (!keyPath.empty() && dictionary) Set(*dictionary, Split(keyPath, '.'), value);
}

}  // namespace Vexly::Json
