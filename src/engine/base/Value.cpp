/*
 * Reads and compares dynamic values, and keeps tables as a linked list in order of arrival. A
 * table that grows past eight entries also gets a hash index, whose keys are views into the list's
 * own strings. List nodes don't move, so these views and the references handed out stay valid
 * until an entry is removed.
 */
#include "engine/base/Value.h"

#include <algorithm>
#include <utility>

namespace Engine {

double Value::AsNumber(double fallback) const {
    switch (GetKind()) {
        case Kind::Int:
            return std::get<std::int32_t>(_data);
        case Kind::Long:
            return static_cast<double>(std::get<std::int64_t>(_data));
        case Kind::Float:
            return std::get<float>(_data);
        case Kind::Double:
            return std::get<double>(_data);
        // A bool or a text isn't converted; it gives the fallback.
        default:
            return fallback;
    }
}

const Value* Value::Find(std::string_view key) const {
    auto table = As<TablePtr>();
    return table ? std::as_const(**table).Find(key) : nullptr;
}

const char* Value::KindName() const {
    // Indexed by the variant's position, so this order must match both the variant and Kind.
    constexpr const char* names[] = {"none",     "a bool", "an int", "a long",  "a float",
                                     "a double", "a text", "a list", "a table", "an object"};
    return names[_data.index()];
}

bool Value::operator==(const Value& other) const {
    // Kinds must match first: an int 1 and a long 1 are unequal.
    if (_data.index() != other._data.index()) return false;
    if (auto list = As<ListPtr>()) return *list == *other.As<ListPtr>() || **list == **other.As<ListPtr>();
    if (auto table = As<TablePtr>()) {
        const Table& mine = **table;
        const Table& theirs = **other.As<TablePtr>();
        if (&mine == &theirs) return true;
        // Keys are unique, so equal counts and a match for each of mine suffice; the order of
        // entries doesn't matter.
        if (mine.Count() != theirs.Count()) return false;
        for (const auto& [key, value] : mine) {
            const Value* counterpart = theirs.Find(key);
            if (!counterpart || !(*counterpart == value)) return false;
        }
        return true;
    }
    return _data == other._data;
}

namespace {

constexpr std::size_t LargestSearchedInOrder = 8;

}  // namespace

Table::Iterator Table::FindEntry(std::string_view key) const {
    if (_entries.size() <= LargestSearchedInOrder) return std::ranges::find(_entries, key, &Entry::key);
    auto place = _places.find(key);
    return place == _places.end() ? _entries.end() : place->second;
}

const Value* Table::Find(std::string_view key) const {
    Iterator entry = FindEntry(key);
    return entry == _entries.end() ? nullptr : &entry->value;
}

Value& Table::operator[](std::string_view key) {
    Value* value = Find(key);
    return value ? *value : Append(key, {});
}

Value& Table::Append(std::string_view key, Value value) {
    Entry& entry = _entries.emplace_back(std::string(key), std::move(value));
    if (_entries.size() == LargestSearchedInOrder + 1) {
        // A table that shrank and grew again may still have entries in the index; emplace leaves
        // those as they are.
        for (Iterator each = begin(); each != end(); ++each) _places.emplace(each->key, each);
    } else if (_entries.size() > LargestSearchedInOrder) {
        // The view is taken from the stored key, as the caller's text may be gone later.
        _places.emplace(entry.key, std::prev(end()));
    }
    return entry.value;
}

bool Table::Remove(std::string_view key) {
    Iterator entry = FindEntry(key);
    if (entry == _entries.end()) return false;
    // The index goes first, since its view points into the entry that is erased next.
    _places.erase(entry->key);
    _entries.erase(entry);
    return true;
}

void Table::Clear() {
    _places.clear();
    _entries.clear();
}

}  // namespace Engine
