/*
 * Compares, copies and writes JSON documents by their content. Comparing and copying both descend
 * through nested tables and lists: the public functions handle one container and hand its values
 * to AreEqual or Copy, which call them again for containers inside. Hash entries are left out of
 * comparisons but kept in copies.
 */
#include "core/configurations/JsonFileExtensions.h"

#include <algorithm>

#include "core/json/VexlyJson.h"
#include "engine/base/Errors.h"

namespace Vexly::Configurations::Extensions {

using Engine::ListPtr;
using Engine::Table;
using Engine::TablePtr;
using Engine::Value;
using Vexly::Json::JsonFile;
using Vexly::Json::JsonFilePtr;

namespace {

bool AreEqual(const Value& a, const Value& b) {
    // Comes before the check of kinds, so that a whole number 1 and a 1.0 count as equal.
    if (a.IsNumber() && b.IsNumber()) return a.AsNumber() == b.AsNumber();
    // From here both values are of one kind, so what a turns out to be can be taken from b as
    // well.
    if (a.GetKind() != b.GetKind()) return false;
    if (auto table = a.As<TablePtr>()) return IsEqualByValue(*table, *b.As<TablePtr>());
    if (auto list = a.As<ListPtr>()) return IsEqualByValue(*list, *b.As<ListPtr>());
    return a == b;
}

std::size_t CountWithoutHash(const Table& table) {
    // Contains counts as 1 or 0: a table of three entries with a hash and one of two without it
    // both give 2.
    return table.Count() - table.Contains(JsonFile::HashKey);
}

Value Copy(const Value& value) {
    if (auto table = value.As<TablePtr>()) return Clone(*table);
    if (auto list = value.As<ListPtr>()) return Clone(*list);
    return value;
}

}  // namespace

bool IsEqualByValue(const JsonFilePtr& a, const JsonFilePtr& b) {
    return a == b || (a && b && IsEqualByValue(a->GetValues(), b->GetValues()));
}

bool IsEqualByValue(const TablePtr& a, const TablePtr& b) {
    if (a == b) return true;
    if (!a || !b || CountWithoutHash(*a) != CountWithoutHash(*b)) return false;
    // Looking up the keys of one side is enough. The counts are equal, so b can have no extra key
    // once each key of a is found there. The order of keys does not matter.
    return std::ranges::all_of(*a, [&](const Table::Entry& entry) {
        if (entry.key == JsonFile::HashKey) return true;
        const Value* counterpart = b->Find(entry.key);
        return counterpart && AreEqual(entry.value, *counterpart);
    });
}

bool IsEqualByValue(const ListPtr& a, const ListPtr& b) {
    // Unlike tables, lists have to agree in order and length.
    return a == b || (a && b && std::ranges::equal(*a, *b, AreEqual));
}

JsonFilePtr Clone(const JsonFilePtr& document) {
    // A missing document is an error here, whereas a missing table or list below is copied as
    // none.
    if (!document) throw Engine::ArgumentNullError("document");
    auto copy = std::make_shared<JsonFile>();
    copy->SetFileKey(document->GetFileKey());
    copy->SetValues(Clone(document->GetValues()));
    return copy;
}

TablePtr Clone(const TablePtr& table) {
    if (!table) return nullptr;
    auto copy = Engine::MakeTable();
    for (const auto& [key, value] : *table) copy->Set(key, Copy(value));
    return copy;
}

ListPtr Clone(const ListPtr& list) {
    if (!list) return nullptr;
    auto copy = Engine::MakeList();
    std::ranges::transform(*list, std::back_inserter(*copy), Copy);
    return copy;
}

void WriteFile(const JsonFilePtr& document, const Engine::Path& path) {
    if (!document) throw Engine::ArgumentNullError("document");
    std::string json = document->ToJson();
    // Returns before the folder is created, so nothing is left on disk when there is nothing to
    // write.
    if (path.empty() || json.empty()) return;
    Engine::Files::CreateFolder(path.parent_path());
    Engine::Files::Replace(path, Vexly::Json::VexlyJson::JSONFormat(json));
}

}  // namespace Vexly::Configurations::Extensions
